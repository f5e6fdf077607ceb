import type { Clock } from '../clock';

/** What can go wrong between one player and the service. */
export interface LineTrouble {
  /** Drops the connections and lets none through for this long; 0 mends the line. */
  cut: (forMs: number) => void;
  /** Holds back every event for this long. */
  delay: (ms: number) => void;
  /** Delivers every event twice. */
  double: (on: boolean) => void;
  /** Lets events overtake each other. */
  reorder: (on: boolean) => void;
}

/** How far an event may fall behind the next ones on a line that reorders. */
const REORDER_MS = 60;

/** One player's line. It decides when and how often an event arrives; who sends it does not notice. */
export class Line implements LineTrouble {
  private cutUntil = 0;
  private delayMs = 0;
  private doubles = false;
  private reorders = false;

  constructor(
    private readonly clock: Clock,
    private readonly random: () => number,
    private readonly dropConnections: () => void,
  ) {}

  cut(forMs: number): void {
    this.cutUntil = this.clock.now() + forMs;
    if (forMs > 0) this.dropConnections();
  }

  delay(ms: number): void {
    this.delayMs = ms;
  }

  double(on: boolean): void {
    this.doubles = on;
  }

  reorder(on: boolean): void {
    this.reorders = on;
  }

  isCut(): boolean {
    return this.clock.now() < this.cutUntil;
  }

  /** For a request, which can only be late. */
  pass(): Promise<void> {
    return new Promise((resolve) => {
      if (this.delayMs > 0) this.clock.setTimer(resolve, this.delayMs);
      else resolve();
    });
  }

  deliver(arrive: () => void): void {
    const copies = this.doubles ? 2 : 1;
    for (let copy = 0; copy < copies; copy += 1) {
      const delay = this.delayMs + (this.reorders ? this.random() * REORDER_MS : 0);
      if (delay > 0) this.clock.setTimer(arrive, delay);
      else arrive();
    }
  }
}
