/*
 * Remembers for each player the stakes to be called for and until when. Nothing removes an alert
 * when its time is up; each reading compares the end with the clock instead.
 */
import { iso } from '../calendar';
import type { Service } from '../service';

interface Alerts {
  /** Reais. */
  stakes: readonly number[];
  /**
   * Epoch ms, with 0 for switched off, since the current time is always later.
   */
  until: number;
}

const NONE: Alerts = { stakes: [], until: 0 };

/** Who wants to be called when somebody searches a game at certain stakes. */
export class LiquidityAlerts {
  private readonly byPlayer = new Map<string, Alerts>();

  constructor(private readonly service: Pick<Service, 'clock' | 'push'>) {}

  of(playerId: string) {
    const { stakes, until } = this.byPlayer.get(playerId) ?? NONE;
    const { clock, push } = this.service;
    const enabled = until > clock.now();
    return {
      enabled,
      stakes,
      availableUntil: enabled ? iso(until) : null,
      pushActive: push.reaches(playerId),
    };
  }

  turnOn(playerId: string, stakes: readonly number[], durationMs: number): void {
    // Replaces the earlier stakes, and the duration counts from now without adding what was left.
    this.byPlayer.set(playerId, { stakes, until: this.service.clock.now() + durationMs });
  }

  /** The stakes are kept for the next time. */
  turnOff(playerId: string): void {
    const { stakes } = this.byPlayer.get(playerId) ?? NONE;
    this.byPlayer.set(playerId, { stakes, until: 0 });
  }

  playersAwaiting(stake: number): string[] {
    const now = this.service.clock.now();
    // An empty list drops the player from the result. At the very moment of the end an alert no
    // longer counts.
    return [...this.byPlayer].flatMap(([id, { stakes, until }]) =>
      until > now && stakes.includes(stake) ? id : [],
    );
  }
}
