import type { GamePlayer, GameState, TurnClockPhase } from '../../rules/types';

const URGENT_FROM_SECONDS = 20;

type ClockedTable = Pick<GameState, 'matchTimeClock'>;

const wholeSeconds = (ms: number): number => Math.max(0, Math.ceil(ms / 1_000));

function smallestReserveMs(players: readonly GamePlayer[]): number | null {
  const reserves = players.flatMap(({ timeReserveMsRemaining }) => timeReserveMsRemaining ?? []);
  return reserves.length > 0 ? Math.min(...reserves) : null;
}

export function reserveSecondsForPlayer({ timeReserveMsRemaining }: GamePlayer): number | null {
  return timeReserveMsRemaining === undefined ? null : wholeSeconds(timeReserveMsRemaining);
}

/** The two hands of a duo player share one reserve. */
export function sharedOwnReserveSeconds(players: readonly GamePlayer[], ownUserId: string): number | null {
  const reserveMs = smallestReserveMs(players.filter(({ userId }) => userId === ownUserId));
  return reserveMs === null ? null : wholeSeconds(reserveMs);
}

/** The reserve of whoever is on turn. */
export function activeReserveMs(
  players: readonly GamePlayer[],
  currentPlayerIndex: number,
  isDuo: boolean,
): number | null {
  const active = players[currentPlayerIndex];
  if (!active) return null;
  return smallestReserveMs(isDuo ? players.filter(({ userId }) => userId === active.userId) : [active]);
}

export const configuredReserveSeconds = ({ matchTimeClock }: ClockedTable): number | null =>
  matchTimeClock?.timeReserveSecondsPerMatch ?? null;

export function turnClockCapMs({ matchTimeClock }: ClockedTable, fallbackMs: number): number {
  const seconds = matchTimeClock?.turnTimeoutSeconds ?? 0;
  return seconds > 0 ? seconds * 1_000 : fallbackMs;
}

export const shouldShowReserveUrgency = ({
  isMyTurn,
  turnClockPhase,
  myReserveSeconds,
  configuredReserveSeconds: configured,
}: {
  isMyTurn: boolean;
  turnClockPhase: TurnClockPhase | undefined;
  myReserveSeconds: number | null;
  configuredReserveSeconds: number | null;
}): boolean =>
  isMyTurn &&
  turnClockPhase === 'reserve' &&
  myReserveSeconds !== null &&
  configured !== null &&
  myReserveSeconds <= Math.min(URGENT_FROM_SECONDS, configured);

export const reserveUrgencyMessage = (): string => 'Seu tempo está acabando, jogue agora';
