export interface PlannedReply {
  status: number;
  body?: unknown;
  headers?: Record<string, string>;
}

interface Plan {
  path: string;
  reply: PlannedReply;
  left: number;
}

/** Answers that were ordered in place of the real ones. */
export class PlannedReplies {
  private readonly plans: Plan[] = [];

  /**
   * For the next requests whose address contains the path. With "/socket.io" the next connections are refused,
   * for the `code` in the body.
   */
  add(path: string, reply: PlannedReply, times = 1): void {
    this.plans.push({ path, reply, left: times });
  }

  take(url: string): PlannedReply | null {
    const plan = this.plans.find(({ path, left }) => left > 0 && url.includes(path));
    if (!plan) return null;
    plan.left -= 1;
    return plan.reply;
  }
}
