import { isDuoTable } from '../../rules/tableMode';
import type { GameState } from '../../rules/types';
import { tableInterval } from '../tableGuards';
import type { GameTable } from '../gameTable';
import type { TableClock } from './tableClock';
import { activeReserveMs, turnClockCapMs } from './timeReserve';

/** Smaller corrections would only make the clock jump. */
export const TURN_CLOCK_JITTER_MS = 1500;
const TICK_MS = 250;
/** No state is under way for longer: one that seems older tells that the device's clock was set. */
const LONGEST_DELAY_MS = 10_000;
/** A new turn that seems to start with less than this started late for this device only. */
const SHORTEST_NEW_TURN_MS = 2000;

const secondsUntil = (endsAt: number): number => Math.max(0, Math.ceil((endsAt - Date.now()) / 1000));

const turnKeyOf = ({ roundNumber, currentPlayerIndex, turnCount, turnClockPhase = 'turn' }: GameState) =>
  [roundNumber, currentPlayerIndex, turnCount, turnClockPhase].join(':');

/** Of all states the one that came fastest knows best how the two clocks differ. */
function noteSkew(clock: TableClock, { turnStartedAt }: GameState, serverNow: number | undefined): void {
  const sentAt = serverNow ?? turnStartedAt;
  if (sentAt === undefined) return;
  const skewMs = sentAt - Date.now();
  const slowerMs = (clock.skewMs ?? -Infinity) - skewMs;
  if (slowerMs <= 0 || (serverNow !== undefined && slowerMs > LONGEST_DELAY_MS)) clock.skewMs = skewMs;
}

function remainingMs({ skewMs, turnMs }: TableClock, { turnStartedAt, turnDeadlineAt }: GameState): number {
  const endsAt = turnDeadlineAt ?? (turnStartedAt === undefined ? undefined : turnStartedAt + turnMs);
  return endsAt === undefined ? turnMs : Math.max(0, endsAt - (skewMs ?? 0) - Date.now());
}

function capMs({ turnMs }: TableClock, game: GameState): number {
  if (game.turnClockPhase !== 'reserve') return turnClockCapMs(game, turnMs);
  const reserveMs = activeReserveMs(game.players, game.currentPlayerIndex, isDuoTable(game));
  return Math.max(turnMs, reserveMs ?? 0);
}

export function stopTurnClock({ clock }: GameTable): void {
  clearInterval(clock.tick);
  clock.tick = undefined;
}

/** Starts the clock of the turn, or lets it run on when the server's time differs by no more than the way here. */
export function startTurnClock(table: GameTable, game: GameState, serverNow: number | undefined): void {
  const { clock, state } = table;
  const key = turnKeyOf(game);
  const isNewTurn = key !== clock.turnKey;
  const { turnEndsAt } = state.getState();
  noteSkew(clock, game, serverNow);
  const left = remainingMs(clock, game);
  const isSteady =
    !isNewTurn &&
    turnEndsAt !== null &&
    serverNow !== undefined &&
    game.turnDeadlineAt !== undefined &&
    Math.abs(left - (turnEndsAt - Date.now())) < TURN_CLOCK_JITTER_MS;
  if (isSteady) return;

  stopTurnClock(table);
  clock.turnKey = key;
  clock.phase = game.turnClockPhase ?? 'turn';
  const cap = capMs(clock, game);
  const startsLate = isNewTurn && clock.phase === 'turn' && left < SHORTEST_NEW_TURN_MS;
  const endsAt = Date.now() + Math.min(startsLate ? cap : left, cap);
  const tell = () => {
    const turnSeconds = secondsUntil(endsAt);
    state.setState({ turnSeconds });
    if (turnSeconds === 0) stopTurnClock(table);
  };
  state.setState({ turnEndsAt: endsAt });
  clock.tick = tableInterval(tell, TICK_MS);
  tell();
}
