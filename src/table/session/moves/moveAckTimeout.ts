import { recordTableEvent } from '../../../services/diagnostics/tableTelemetry';
import { disconnectQuietly } from '../../../services/realtime/socketState';
import type { AppSocket } from '../../../services/socket';
import type { GameSnapshot } from '../../rules/types';
import { guardTableCallback, tableTimeout } from '../tableGuards';

const GAME_MOVE_PROBE_TIMEOUT_MS = 4000;
const FORCE_RECONNECT_COOLDOWN_MS = 30_000;
/** Players whose server stalls must not all come back in the same moment. */
const FORCE_RECONNECT_JITTER_MS = 3000;

export interface Cancellable {
  cancel: () => void;
}

interface UnansweredMove {
  socket: AppSocket;
  gameId: string;
  /** The server can be reached: the table as it is held now decides over the move. */
  onProbeAlive: () => void;
  /** The connection is dead and about to be replaced. */
  onReconnect: () => void;
}

/** By any table: each app replaces its one connection. */
let lastForcedReconnectAt = 0;

function forceSocketReconnect(socket: AppSocket, gameId: string): void {
  lastForcedReconnectAt = Date.now();
  disconnectQuietly(socket);
  void recordTableEvent('reconnect_attempt', { gameId });
  socket.connect();
}

/**
 * Finds out whether a move went unanswered because the connection is dead, and replaces it then. One that has
 * dropped comes back by itself, with a state that decides over the move.
 */
export function handleGameMoveAckTimeout(move: UnansweredMove): Cancellable {
  const { socket, gameId, onProbeAlive, onReconnect } = move;
  let isOver = false;
  let reconnectTimer: ReturnType<typeof tableTimeout> | undefined;

  const end = () => {
    isOver = true;
    clearTimeout(reconnectTimer);
    socket.off('game:state', onState);
    socket.off('game:error', onAnswer);
    socket.off('disconnect', end);
  };
  const onAnswer = guardTableCallback(
    'socket',
    () => {
      if (isOver) return;
      end();
      onProbeAlive();
    },
    gameId,
  );
  const onState = (state: GameSnapshot | null) => {
    if (!state?.gameId || state.gameId === gameId) onAnswer();
  };
  const reconnect = () => {
    end();
    onReconnect();
    forceSocketReconnect(socket, gameId);
  };
  const onSilence = () => {
    if (isOver) return;
    if (Date.now() - lastForcedReconnectAt < FORCE_RECONNECT_COOLDOWN_MS) return end();
    // An answer that comes while it waits still counts.
    reconnectTimer = tableTimeout(reconnect, Math.floor(Math.random() * (FORCE_RECONNECT_JITTER_MS + 1)));
  };

  if (socket.connected) {
    socket.on('game:state', onState);
    socket.on('game:error', onAnswer);
    socket.on('disconnect', end);
    socket
      .timeout(GAME_MOVE_PROBE_TIMEOUT_MS)
      .emit('game:sync_request', { gameId }, (failure: Error | null) => (failure ? onSilence() : onAnswer()));
  }
  return { cancel: end };
}
