import { probeMatchConnection } from '../../../services/realtime/socketLiveness';
import type { AppSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import type { SyncReason } from '../snapshots/gameTableFullSync';
import { GAME_STATE_SEQ_UNSET } from '../snapshots/seqCursor';
import { MAX_FAILED_APPLIES } from '../snapshots/snapshotMemory';
import { keepTableError } from '../tableMessages';

const JOIN_TIMEOUT_MS = 9000;
const FIRST_STATE_WATCH_MS = 10_000;
const JOIN_FAILED_MESSAGE = 'Não foi possível entrar na partida. Verifique sua conexão e tente novamente.';

export type JoinReason = Extract<SyncReason, 'join' | 'connect' | 'app_foreground' | 'manual_retry'>;

export function armJoinTimeout(table: GameTable): void {
  const { link, state } = table;
  link.joinTimer.arm(() => {
    if (link.hasSeenState) return;
    probeMatchConnection();
    state.setState({ connectionLost: true });
    keepTableError(table, JOIN_FAILED_MESSAGE);
  }, JOIN_TIMEOUT_MS);
}

/** Asks for the table on this connection: after a connect, a return to the app, or because the player wants it. */
export function rejoin(table: GameTable, socket: AppSocket, reason: JoinReason): void {
  const { gameId, link, moves, snapshots, state } = table;
  if (snapshots.failedApplies >= MAX_FAILED_APPLIES) return;
  const hasResult = useGameStore.getState().gameResult !== null;
  link.joinTimer.cancel();
  link.lastJoinAt = Date.now();
  link.hasSeenState = false;
  state.setState({ awaitingState: !hasResult, entryWaitEndsAt: null });
  link.fullSync?.scheduleFirstStateWatch(FIRST_STATE_WATCH_MS, () => link.hasSeenState);
  // Who only comes back to the app still sits at the table, and only catches up.
  if (reason !== 'app_foreground') {
    snapshots.seqCursor = GAME_STATE_SEQ_UNSET;
    // A server that has started anew may not know the move any more.
    moves.accepted = null;
    const join = () => socket.emit('game:join', { gameId });
    guardTableCallback('socket', join, gameId, probeMatchConnection)();
  }
  link.fullSync?.request(reason);
  if (!hasResult) armJoinTimeout(table);
}
