import type { Clock } from '../clock';

/** How often something may be tried within a window of time, counted for each key. */
export class AttemptLimit {
  private readonly attempts = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly rule: { limit: number; windowMs: number },
  ) {}

  isReached(key: string): boolean {
    const since = this.clock.now() - this.rule.windowMs;
    const recent = (this.attempts.get(key) ?? []).filter((at) => at > since);
    this.attempts.set(key, recent);
    return recent.length >= this.rule.limit;
  }

  note(key: string): void {
    this.attempts.set(key, [...(this.attempts.get(key) ?? []), this.clock.now()]);
  }

  clear(key: string): void {
    this.attempts.delete(key);
  }
}
