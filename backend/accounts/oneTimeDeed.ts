import type { Clock } from '../clock';
import { settings } from '../settings';
import { fingerprint } from './fingerprint';

interface Done<Answer> {
  request: string;
  answer: Answer;
  repeatableUntil: number;
}

/**
 * What a proof permits once. A reply can get lost, and a finger can tap twice: the same request gives the same answer
 * for a while, until another one comes. A refused one leaves no trace.
 */
export class OneTimeDeed<Answer> {
  private done: Done<Answer> | null = null;

  constructor(
    private readonly clock: Clock,
    /** For whoever comes too late. */
    private readonly refusal: () => Error,
  ) {}

  get isDone(): boolean {
    return this.done !== null;
  }

  get isRepeatable(): boolean {
    return this.done !== null && this.clock.now() < this.done.repeatableUntil;
  }

  do(request: unknown, act: () => Answer, repeatableMs: number = settings.lostReplyMs): Answer {
    if (this.done) {
      if (this.done.request !== fingerprint(request)) this.done.repeatableUntil = 0;
      if (!this.isRepeatable) throw this.refusal();
      return this.done.answer;
    }
    const answer = act();
    const repeatableUntil = this.clock.now() + repeatableMs;
    this.done = { request: fingerprint(request), answer, repeatableUntil };
    if (answer instanceof Promise) answer.catch(() => (this.done = null));
    return answer;
  }
}
