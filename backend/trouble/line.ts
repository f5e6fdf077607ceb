import type { Clock } from '../clock';

/** What can go wrong between one player and the service, in both directions. */
export interface LineTrouble {
  /** Loses what is under way, drops the connections and lets nothing through for this long; 0 mends the line. */
  cut: (forMs: number) => void;
  /** Holds back every event, request and reply for this long. */
  delay: (ms: number) => void;
  /** Delivers every event and every acknowledgement twice. */
  double: (on: boolean) => void;
  /** Lets one overtake the other. */
  reorder: (on: boolean) => void;
}

/** How far something may fall behind what was sent after it. */
const REORDER_MS = 60;

interface Parcel {
  arrivesAt: number;
  arrive: () => void;
  lose: () => void;
}

/** One player's line. It decides when, how often and whether something arrives; who sends it does not notice. */
export class Line implements LineTrouble {
  delayMs = 0;
  doubles = false;
  reorders = false;

  private cutUntil = 0;
  /** What arrives first comes first. */
  private underWay: Parcel[] = [];
  private timer: unknown = null;

  constructor(
    private readonly clock: Clock,
    private readonly random: () => number,
    private readonly dropConnections: () => void,
  ) {}

  cut(forMs: number): void {
    this.cutUntil = this.clock.now() + forMs;
    if (forMs <= 0) return;
    const lost = this.underWay;
    this.underWay = [];
    this.release();
    lost.forEach(({ lose }) => lose());
    this.dropConnections();
  }

  delay(ms: number): void {
    this.delayMs = ms;
    const latest = this.clock.now() + ms;
    for (const parcel of this.underWay) parcel.arrivesAt = Math.min(parcel.arrivesAt, latest);
    this.release();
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

  /** Carries an event or an acknowledgement. */
  deliver(arrive: () => void): void {
    this.carry(arrive);
    if (this.doubles) this.carry(arrive);
  }

  /** Carries something that comes once or not at all: a request, its reply, a handshake. */
  carry(arrive: () => void, lose: () => void = () => undefined): void {
    if (this.isCut()) return lose();
    const now = this.clock.now();
    const last = this.underWay.at(-1)?.arrivesAt ?? now;
    const arrivesAt = this.reorders
      ? now + this.delayMs + this.random() * REORDER_MS
      : Math.max(now + this.delayMs, last);
    if (this.underWay.length === 0 && arrivesAt <= now) return arrive();
    const place = this.underWay.findIndex((parcel) => parcel.arrivesAt > arrivesAt);
    this.underWay.splice(place < 0 ? this.underWay.length : place, 0, { arrivesAt, arrive, lose });
    this.release();
  }

  private release(): void {
    while (this.underWay[0] && this.underWay[0].arrivesAt <= this.clock.now())
      this.underWay.shift()?.arrive();
    this.clock.clearTimer(this.timer);
    const [next] = this.underWay;
    if (next) this.timer = this.clock.setTimer(() => this.release(), next.arrivesAt - this.clock.now());
  }
}
