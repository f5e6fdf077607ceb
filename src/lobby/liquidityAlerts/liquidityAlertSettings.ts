import { deviceTimeOf } from '../../store/serverTime';
import { isSameStake } from '../../utils/isSameStake';
import { asList, asRecord } from '../../utils/readFields';
import type { LobbyRoom } from '../lobbyRooms';
import { stakeOf } from '../model/stakes';

/** When the server is to call the player because somebody wants to play. */
export interface LiquidityAlertSettings {
  /** Device time, epoch ms; null while no call is wanted. */
  endsAt: number | null;
  /** Reais; kept when the calls end. */
  stakes: readonly number[];
  /** The server can reach the player while the app is closed. */
  pushActive: boolean;
}

export type AlertMinutes = 30 | 60 | 120;

/** What the player sets in the editor. */
export interface AlertChoice {
  stakes: readonly number[];
  minutes: AlertMinutes;
}

const MINUTE_MS = 60_000;
const USUAL_STAKES: readonly number[] = [0, 2, 5, 20];

export const NO_ALERTS: LiquidityAlertSettings = { endsAt: null, stakes: [], pushActive: false };

/** An end that cannot be read counts as none. */
export function readLiquidityAlertSettings(reply: unknown): LiquidityAlertSettings {
  const { enabled, stakes, availableUntil, pushActive } = asRecord(reply);
  const endsAt = typeof availableUntil === 'string' ? deviceTimeOf(Date.parse(availableUntil)) : NaN;
  return {
    endsAt: enabled === true && Number.isFinite(endsAt) ? endsAt : null,
    stakes: asList(stakes).map(Number).filter(Number.isFinite),
    pushActive: pushActive === true,
  };
}

/** 0 when no call is wanted, or the time is over. */
export const alertMinutesLeft = (endsAt: number | null, now: number): number =>
  endsAt === null ? 0 : Math.max(0, Math.ceil((endsAt - now) / MINUTE_MS));

/** The stakes of the rooms, in their order, that are among the given ones. */
export const stakesAmong = (rooms: readonly LobbyRoom[], stakes: readonly number[]): number[] =>
  rooms.map(stakeOf).filter((stake) => stakes.some((other) => isSameStake(other, stake)));

/** What the editor opens with. */
export function initialAlertChoice(
  rooms: readonly LobbyRoom[],
  { stakes }: LiquidityAlertSettings,
  minutesLeft: number,
): AlertChoice {
  if (minutesLeft > 0)
    return {
      stakes: stakesAmong(rooms, stakes),
      minutes: minutesLeft > 90 ? 120 : minutesLeft > 45 ? 60 : 30,
    };
  const usual = stakesAmong(rooms, USUAL_STAKES);
  return { stakes: usual.length > 0 ? usual : rooms.map(stakeOf), minutes: 60 };
}
