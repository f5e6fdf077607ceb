/*
 * Applies one state from the server to the table, after deciding whether it may be applied at all.
 * A snapshot passes the checks on game, round and sequence, is normalized against the last state,
 * and is turned away if it needs a resync. What passes updates the seat, hand count and deadlines,
 * then the presentation, the game store and the turn clock, and only then the sequence cursor and
 * the last state. The steps build on each other: later ones compare the previous state with the
 * next, so snapshots.last is replaced late. Connection warnings are cleared at the end.
 */
import { recordTableEvent } from '../../../services/diagnostics/tableTelemetry';
import { useGameStore } from '../../../store/game.store';
import { sfx } from '../../../theme/sound/sfx';
import { prefetchEquippedWinAnimations } from '../../motion/winAnimationCache';
import { normalizeGameState } from '../../rules/normalizeGameState';
import type { GameSnapshot, GameState } from '../../rules/types';
import { guardTableCallback } from '../tableGuards';
import { startTurnClock } from '../clock/turnClock';
import type { GameTable } from '../gameTable';
import { disconnectDeadlineMapsEqual, mergeOpponentDisconnectDeadlines } from '../join/disconnectDeadlines';
import { applyLostMoveDecision } from '../moves/sendMove';
import { releaseOvertakenMove } from '../moves/releaseMove';
import { readOwnUserId, resolveOwnSeat, seatToRemember } from '../ownSeat';
import { showDrawMarker } from '../reactions/reactions';
import { fetchFaces } from './fetchFaces';
import { bringsNewDeal } from './openingDeal';
import {
  GAME_STATE_SEQ_UNSET,
  advanceAuthoritativeGameStateSeqCursor,
  shouldAcceptAuthoritativeGameState,
} from './seqCursor';
import { presentNewState } from './presentNewState';
import { seatThatDrew, selectionAfterSnapshot } from './snapshotFollowUps';
import { MAX_FAILED_APPLIES } from './snapshotMemory';

/**
 * While the roster stays incoherent each state would ask again; this keeps the requests more than
 * two seconds apart.
 */
const ROSTER_SYNC_SPACING_MS = 2000;

interface SnapshotOrder {
  seq: number;
  round: number;
  isFullSync: boolean;
  /**
   * What the sequence was compared with: the table's own cursor, or the unset value when the round
   * is new.
   */
  cursor: number;
}

const numberOr = (value: unknown, fallback: number): number => (typeof value === 'number' ? value : fallback);

/** Null for a state of another game, or one that is older than what is on screen. */
function admitSnapshot({ gameId, snapshots }: GameTable, snapshot: GameSnapshot): SnapshotOrder | null {
  // A snapshot that names no game is let through.
  if (snapshot.gameId && snapshot.gameId !== gameId) return null;
  const seq = numberOr(snapshot.seq, GAME_STATE_SEQ_UNSET);
  const round = numberOr(snapshot.roundNumber, 0);
  // Recorded before the checks below, so refused states of this game are counted as received too.
  void recordTableEvent('state_received', { gameId, round, seq });
  // A missing round number reads as 0 and skips this check. An earlier round is refused even as a
  // full sync.
  if (round > 0 && round < snapshots.highestRound) return null;
  // A new round starts its own count.
  const cursor = round > snapshots.highestRound ? GAME_STATE_SEQ_UNSET : snapshots.seqCursor;
  const isFullSync = snapshot.fullSync === true;
  return shouldAcceptAuthoritativeGameState(cursor, seq, isFullSync)
    ? { seq, round, isFullSync, cursor }
    : null;
}

function askForRoster({ snapshots, link }: GameTable): void {
  if (Date.now() - snapshots.rosterAskedAt <= ROSTER_SYNC_SPACING_MS) return;
  snapshots.rosterAskedAt = Date.now();
  link.fullSync?.request('roster_incoherent');
}

function noteDeal({ snapshots, state }: GameTable, next: GameState): void {
  const { last, ownHandCount } = snapshots;
  // Needs the hand count of the new state and the table before it, so it must run after
  // ownHandCount is set and before snapshots.last is replaced.
  if (!bringsNewDeal(last, next, ownHandCount)) return;
  guardTableCallback('sound', () => sfx.deal())();
  state.setState({ dealTileCount: ownHandCount });
}

function updateDisconnects({ state }: GameTable, snapshot: GameSnapshot, next: GameState): void {
  const own = readOwnUserId();
  const { disconnectedUserIds: ids } = snapshot;
  const before = state.getState();
  const isDecided = next.matchWinnerTeam !== undefined;
  // Without a list nothing is known about the player's return, and the own deadline stays. The ids
  // are turned into text first, so that 7 matches "7".
  const isBack = Array.isArray(ids) && !ids.map(String).includes(own);
  const others = isDecided
    ? {}
    : mergeOpponentDisconnectDeadlines(before.opponentDisconnectDeadlines, own, snapshot);
  // The opponents' map is written only when it differs, so that whoever selects it sees no change
  // with each state.
  state.setState({
    ...((isDecided || isBack) && { ownDisconnectDeadline: null }),
    ...(!disconnectDeadlineMapsEqual(before.opponentDisconnectDeadlines, others) && {
      opponentDisconnectDeadlines: others,
    }),
  });
}

/** On a join the same table comes twice, and need not be drawn twice. */
const sameOrNew = (previous: GameState | null, next: GameState): GameState =>
  previous && JSON.stringify(previous) === JSON.stringify(next) ? previous : next;

/** Takes one "game:state" and brings all that depends on the table up to date in one pass. */
export function onGameState(table: GameTable, snapshot: GameSnapshot): void {
  const { gameId, snapshots, link, state, ends } = table;
  if (snapshots.failedApplies >= MAX_FAILED_APPLIES) return;
  const order = admitSnapshot(table, snapshot);
  if (!order) return;
  const previous = snapshots.last;
  const next = sameOrNew(previous, normalizeGameState(snapshot, previous));
  // Leaves before the cursor moves, so a full state that comes in reply is not measured against
  // the one given up here.
  if (next.needsResync) {
    askForRoster(table);
    return;
  }

  const store = useGameStore.getState();
  // Also true for the first state, when there is no previous one.
  const isNewRound = previous?.roundNumber !== next.roundNumber;

  const userId = readOwnUserId();
  // A state that yields no seat for the viewer keeps the one remembered before.
  snapshots.ownSeat = seatToRemember(next, userId) ?? snapshots.ownSeat;
  const own = resolveOwnSeat(next, userId, snapshots.ownSeat);
  const hand = own.player?.hand ?? [];
  // Counts only tiles that are known, as hidden ones are null. Without a player of one's own the
  // last count stays.
  if (own.player) snapshots.ownHandCount = hand.filter(Boolean).length;
  noteDeal(table, next);

  link.disconnectTimer.cancel();
  updateDisconnects(table, snapshot, next);

  const serverNow = typeof snapshot.serverNow === 'number' ? snapshot.serverNow : undefined;
  // Number(null) is 0 and would pass for a stake; with NaN instead, a missing amount leaves the
  // known stake alone.
  const stake = Number(snapshot.betAmount ?? NaN);
  if (Number.isFinite(stake)) ends.stake = stake;
  const graceSeconds = Number(snapshot.disconnectGraceSeconds);
  if (graceSeconds > 0) ends.graceSeconds = graceSeconds;
  if (!previous) guardTableCallback('animation', fetchFaces, gameId)(next.players);
  // Runs while the game store and snapshots.last still hold the table before this one.
  presentNewState(table, { previous, next, isFullSync: order.isFullSync, isMyTurn: own.isMyTurn });
  useGameStore.setState({
    currentGame: next,
    selectedTile: isNewRound ? null : selectionAfterSnapshot(store.selectedTile, hand),
    ...(isNewRound && { roundBanner: null }),
    ...(serverNow !== undefined && { serverOffsetMs: serverNow - Date.now() }),
  });
  startTurnClock(table, next, serverNow);
  guardTableCallback('animation', prefetchEquippedWinAnimations, gameId)(next.players);

  // Goes on from the cursor that admitted this state. If round 1 ended at 40 and round 2 opens
  // with 1, the count starts from unset and not from 40. An exception further up leaves the cursor
  // where it was, so the same state can still be taken.
  snapshots.seqCursor = advanceAuthoritativeGameStateSeqCursor(order.cursor, order.seq);
  snapshots.highestRound = Math.max(snapshots.highestRound, order.round);
  void recordTableEvent('state_applied', { gameId, round: order.round, seq: order.seq });
  snapshots.last = next;
  const drawer = seatThatDrew(previous, next);
  if (drawer) showDrawMarker(table, drawer.userId);
  // Here and in the next step the store and snapshots.last already hold the new table, so a tile
  // on its way is judged by this state.
  guardTableCallback('socket', () => applyLostMoveDecision(table), gameId)();
  releaseOvertakenMove(table);

  link.hasSeenState = true;
  link.joinTimer.cancel();
  // Reached only when no step above has thrown, so failures add up only while no state gets
  // through.
  snapshots.failedApplies = 0;
  state.setState(({ error }) => ({
    awaitingState: false,
    connectionLost: false,
    tableStateError: false,
    // It may have been said of the game before: the server's errors name none.
    matchOverNoticeOpen: false,
    entryWaitEndsAt: null,
    cancelNotice: null,
    error: error?.isPassing ? error : null,
  }));
  // Comes last, so that the route finds the table, the stores and the notices all up to date.
  table.route.onStateApplied();
}
