import type { Clock } from '../clock';

/** How often something may be tried within a window of time, counted for each key. */
export class AttemptLimit {
  private readonly attempts = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly rule: { limit: number; windowMs: number },
  ) {}

  /** Counts before the outcome is known, or many tries at once would slip through. False when none is left. */
  take(key: string): boolean {
    const now = this.clock.now();
    const recent = (this.attempts.get(key) ?? []).filter((at) => at > now - this.rule.windowMs);
    const isFree = recent.length < this.rule.limit;
    this.attempts.set(key, isFree ? [...recent, now] : recent);
    return isFree;
  }

  clear(key: string): void {
    this.attempts.delete(key);
  }
}
