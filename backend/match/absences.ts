import type { Clock } from '../clock';

interface Absence {
  /** Epoch ms. */
  deadlineAt: number;
  timer: unknown;
}

/** Who has lost the connection, and until when each may come back. */
export class Absences {
  private readonly absences = new Map<string, Absence>();

  constructor(
    private readonly clock: Clock,
    readonly graceMs: number,
    private readonly onGivenUp: (playerId: string) => void,
  ) {}

  /** Gives the deadline. */
  begin(playerId: string): number {
    this.end(playerId);
    const deadlineAt = this.clock.now() + this.graceMs;
    const timer = this.clock.setTimer(() => this.onGivenUp(playerId), this.graceMs);
    this.absences.set(playerId, { deadlineAt, timer });
    return deadlineAt;
  }

  /** False for one who was not away. */
  end(playerId: string): boolean {
    this.clock.clearTimer(this.absences.get(playerId)?.timer);
    return this.absences.delete(playerId);
  }

  clear(): void {
    for (const playerId of this.absences.keys()) this.end(playerId);
  }

  has(playerId: string): boolean {
    return this.absences.has(playerId);
  }

  deadlines(): Record<string, number> {
    return Object.fromEntries([...this.absences].map(([playerId, { deadlineAt }]) => [playerId, deadlineAt]));
  }
}
