import type { TurnClockPhase } from '../../src/table/rules/types';
import type { Clock } from '../clock';
import { settings } from '../settings';

interface Alarms {
  /** The turn's own time is up, and the player's reserve begins to run. */
  onReserve: (playerId: string) => void;
  onTimeUp: (playerId: string) => void;
}

/** The time of the turn, and after it the player's reserve, which has to last for the match. */
export class TurnClock {
  phase: TurnClockPhase = 'turn';
  startedAt = 0;
  deadlineAt = 0;

  private playerId: string | null = null;
  private timer: unknown = null;
  private readonly reserves = new Map<string, number>();

  constructor(
    private readonly clock: Clock,
    private readonly alarms: Alarms,
  ) {}

  start(playerId: string): void {
    this.stop();
    this.playerId = playerId;
    this.run('turn', settings.turnMs, () => {
      this.run('reserve', this.reserveMs(playerId), () => this.alarms.onTimeUp(playerId));
      this.alarms.onReserve(playerId);
    });
  }

  stop(): void {
    this.clock.clearTimer(this.timer);
    if (this.playerId) this.reserves.set(this.playerId, this.reserveMs(this.playerId));
    this.playerId = null;
  }

  reserveMs(playerId: string): number {
    const isSpending = playerId === this.playerId && this.phase === 'reserve';
    if (isSpending) return Math.max(0, this.deadlineAt - this.clock.now());
    return this.reserves.get(playerId) ?? settings.timeReserveMs;
  }

  private run(phase: TurnClockPhase, forMs: number, onEnd: () => void): void {
    this.phase = phase;
    this.startedAt = this.clock.now();
    this.deadlineAt = this.startedAt + forMs;
    this.timer = this.clock.setTimer(onEnd, forMs);
  }
}
