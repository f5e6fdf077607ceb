import { getLastActiveGameSnapshot } from '../../../services/activeGamePoll';
import { markGameLocallyFinished } from '../../../store/finishedGames';
import type { GameTable } from '../gameTable';
import { entryWaitEndsAt, matchCancelledEntryPresenceNotice } from '../presence/entryWait';
import { tournamentOfTable } from '../tournamentOfTable';

type EntryEvent = Partial<Record<'gameId' | 'deadlineAt' | 'reason' | 'refunded' | 'code', unknown>>;

/** How much later than the deadline the server's word may come. */
const WORD_ON_ITS_WAY_MS = 8000;

/** Only where money or a tournament is at stake. What the server has not told yet may be such a table. */
function waitsForPlayers(table: GameTable): boolean {
  const game = getLastActiveGameSnapshot()?.game;
  return game?.id !== table.gameId || Number(game.betAmount) > 0 || tournamentOfTable(table) !== null;
}

/** No state comes before all players have entered: nothing is wrong with the line. */
function awaitPlayers(table: GameTable, deadlineAt?: unknown): void {
  const { link, state } = table;
  if (link.hasSeenState || !waitsForPlayers(table)) return;
  const endsAt = entryWaitEndsAt(deadlineAt, Date.now());
  link.disconnectTimer.cancel();
  link.fullSync?.clearWatch();
  state.setState({ entryWaitEndsAt: endsAt, awaitingState: false, connectionLost: false, error: null });
  // A tournament's match is never off: who is there has won it, and only the word of that is missing.
  const silence = tournamentOfTable(table)
    ? { connectionLost: true }
    : { cancelNotice: matchCancelledEntryPresenceNotice({ reason: 'entry_no_show' }) };
  link.joinTimer.arm(
    () => state.setState({ entryWaitEndsAt: null, ...silence }),
    endsAt - Date.now() + WORD_ON_ITS_WAY_MS,
  );
}

export function onWaitingForPlayers(table: GameTable, { gameId, deadlineAt }: EntryEvent): void {
  if (String(gameId) === table.gameId) awaitPlayers(table, deadlineAt);
}

/** Some joins are answered as if they were a search. */
export function onQueuePresenceHint(table: GameTable, { code }: EntryEvent): void {
  if (code === 'WAITING_FOR_PLAYERS') awaitPlayers(table);
}

/** Comes before the word that the match is off. */
export function onQueueJoinedAfterNoShow(
  { state }: GameTable,
  { afterEntryNoShow }: { afterEntryNoShow?: unknown },
): void {
  if (afterEntryNoShow === true) state.setState({ isRequeued: true });
}

export function onMatchCancelled(table: GameTable, { gameId, reason, refunded }: EntryEvent): void {
  const { link, state } = table;
  const requeued = state.getState().isRequeued;
  const cancelNotice = matchCancelledEntryPresenceNotice({ reason, refunded, requeued });
  if (String(gameId) !== table.gameId || !cancelNotice) return;
  markGameLocallyFinished(table.gameId);
  link.joinTimer.cancel();
  link.disconnectTimer.cancel();
  link.fullSync?.clearWatch();
  state.setState({
    entryWaitEndsAt: null,
    awaitingState: false,
    connectionLost: false,
    error: null,
    cancelNotice,
  });
}
