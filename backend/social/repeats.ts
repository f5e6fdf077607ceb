/** Nobody repeats a request after so many others. */
const KEPT = 50;

/** Requests by their players' keys: one that comes again is the same action. A refused one leaves no trace. */
export class Repeats {
  private readonly answers = new Map<string, Map<string, unknown>>();

  once<Answer>(playerId: string, key: string, act: () => Answer): Answer {
    const own = this.answers.get(playerId) ?? new Map<string, unknown>();
    this.answers.set(playerId, own);
    if (own.has(key)) return own.get(key) as Answer;
    const answer = act();
    own.set(key, answer);
    if (answer instanceof Promise) answer.catch(() => own.delete(key));
    if (own.size > KEPT) own.delete(own.keys().next().value!);
    return answer;
  }
}
