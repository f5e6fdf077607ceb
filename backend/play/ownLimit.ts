import type { Clock } from '../clock';

interface ComingLimit {
  /** Null takes the limit away. */
  cents: number | null;
  /** Epoch ms. */
  from: number;
}

/** What players set for themselves. The first one and a lower one hold at once; a higher one, or none, only later. */
export class OwnLimit {
  private held: number | null = null;
  private next: ComingLimit | null = null;

  constructor(private readonly clock: Clock) {}

  get cents(): number | null {
    if (this.next && this.next.from <= this.clock.now()) {
      this.held = this.next.cents;
      this.next = null;
    }
    return this.held;
  }

  get coming(): ComingLimit | null {
    return this.cents === undefined ? null : this.next;
  }

  /** Of two limits the lower one holds; a rise that was to come has to be asked for again. */
  join(other: OwnLimit): void {
    const [held, others] = [this.cents, other.cents];
    if (others === null) return;
    this.held = Math.min(held ?? Infinity, others);
    this.next = held === null ? other.next : null;
  }

  /** The last word counts: it also takes back what is still to come. */
  change(cents: number | null, risesAt: number): void {
    const held = this.cents;
    const holdsAtOnce = held === null || (cents !== null && cents <= held);
    if (holdsAtOnce) this.held = cents;
    this.next = holdsAtOnce ? null : { cents, from: risesAt };
  }
}
