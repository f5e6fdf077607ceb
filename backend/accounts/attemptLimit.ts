import type { Clock } from '../clock';

/** Whoever comes with ever new ones could fill the memory before any time is up: the oldest are forgotten. */
const MOST_KEYS = 100_000;

/** How often something may be tried within a window of time, counted for each key. */
export class AttemptLimit {
  private readonly attempts = new Map<string, number[]>();
  private nextSweepAt = 0;

  constructor(
    private readonly clock: Clock,
    private readonly rule: { limit: number; windowMs: number },
  ) {}

  /** Counts before the outcome is known, or many tries at once would slip through. False when none is left. */
  take(key: string): boolean {
    this.forgetOld();
    const recent = this.recent(key);
    const isFree = recent.length < this.rule.limit;
    // Anew, and so the last to be forgotten.
    this.attempts.delete(key);
    this.attempts.set(key, isFree ? [...recent, this.clock.now()] : recent);
    if (this.attempts.size > MOST_KEYS) this.attempts.delete(this.attempts.keys().next().value!);
    return isFree;
  }

  /** The last try was none. */
  giveBack(key: string): void {
    this.attempts.set(key, this.recent(key).slice(0, -1));
  }

  /** Without counting. */
  isSpent(key: string): boolean {
    return this.recent(key).length >= this.rule.limit;
  }

  clear(key: string): void {
    this.attempts.delete(key);
  }

  private forgetOld(): void {
    const now = this.clock.now();
    if (now < this.nextSweepAt) return;
    this.nextSweepAt = now + this.rule.windowMs;
    for (const key of this.attempts.keys()) if (this.recent(key).length === 0) this.attempts.delete(key);
  }

  private recent(key: string): number[] {
    const since = this.clock.now() - this.rule.windowMs;
    return (this.attempts.get(key) ?? []).filter((at) => at > since);
  }
}
