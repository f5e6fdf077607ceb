import type { Clock } from '../clock';

interface Alerts {
  /** Reais. */
  stakes: readonly number[];
  until: number;
}

const NONE: Alerts = { stakes: [], until: 0 };

/** Who wants to be called when somebody searches a game at certain stakes. */
export class LiquidityAlerts {
  private readonly byPlayer = new Map<string, Alerts>();

  constructor(private readonly clock: Clock) {}

  of(playerId: string) {
    const { stakes, until } = this.byPlayer.get(playerId) ?? NONE;
    const enabled = until > this.clock.now();
    return {
      enabled,
      stakes,
      availableUntil: enabled ? new Date(until).toISOString() : null,
      // The service has no way yet to reach a closed app.
      pushActive: false,
    };
  }

  turnOn(playerId: string, stakes: readonly number[], durationMs: number): void {
    this.byPlayer.set(playerId, { stakes, until: this.clock.now() + durationMs });
  }

  /** The stakes are kept for the next time. */
  turnOff(playerId: string): void {
    const { stakes } = this.byPlayer.get(playerId) ?? NONE;
    this.byPlayer.set(playerId, { stakes, until: 0 });
  }

  playersAwaiting(stake: number): string[] {
    const now = this.clock.now();
    return [...this.byPlayer].flatMap(([id, { stakes, until }]) =>
      until > now && stakes.includes(stake) ? id : [],
    );
  }
}
