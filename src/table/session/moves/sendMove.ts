import { connectSocket, type AppSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import type { GameTable } from '../gameTable';
import { GAME_STATE_SEQ_UNSET } from '../snapshots/seqCursor';
import { errorMessage, showTableError } from '../tableMessages';
import { presentTiles } from '../tilePresentation';
import { emitGameMoveWithAck, isSilentStaleAck, type MoveAck } from './emitGameMove';
import { isOvertaken } from './isOvertaken';
import { handleGameMoveAckTimeout } from './moveAckTimeout';
import type { MoveRequest } from './moveGate';
import { releaseMove, turnOnScreen } from './releaseMove';

const MAX_LOST_MOVE_RESENDS = 2;
const UNSTABLE_MOVE_CONNECTION_MESSAGE = 'Conexão instável — reconectando';
const MOVE_NOT_DELIVERED_MESSAGE = 'A jogada não chegou. Jogue de novo.';

const clearSelection = () => useGameStore.getState().setSelectedTile(null);

function giveUp(table: GameTable): void {
  releaseMove(table);
  clearSelection();
  showTableError(table, MOVE_NOT_DELIVERED_MESSAGE);
}

/**
 * Sends a lost move again, or drops it, as the table stands now. The server may have played it all the same; then the
 * table has moved on, or the server knows the id of what is sent again.
 */
export function applyLostMoveDecision(table: GameTable): void {
  const { gate } = table.moves;
  const move = gate.peekTimeoutIntent();
  if (!move) return;
  if (isOvertaken(move, turnOnScreen(table))) releaseMove(table);
  else if (gate.tryBegin(move)) void sendMove(table, move);
}

function onMoveAck(table: GameTable, request: MoveRequest, ack: MoveAck): void {
  const { snapshots, moves, link, state } = table;
  const isStale = isSilentStaleAck(ack);
  const { clientMoveId } = request;
  // Also when nobody waits for the answer any more: the tile may still be shown on the board.
  presentTiles(table, (plays) =>
    ack.ok ? plays.ackOk(clientMoveId) : plays.reject(clientMoveId, { silent: isStale }),
  );
  // This table is behind: whatever comes next is taken.
  if (isStale) snapshots.seqCursor = GAME_STATE_SEQ_UNSET;
  if (!moves.gate.finish(clientMoveId) || !table.isOpen) return;
  if (ack.ok) {
    moves.accepted = request;
    clearSelection();
    return;
  }
  state.setState({ isMoving: false });
  if (isStale) return;
  if (ack.code === 'MOVE_NOT_SAVED') {
    showTableError(table, ack.message);
    link.fullSync?.request('move_not_saved');
  } else if (ack.code === 'NOT_YOUR_TURN') {
    if (turnOnScreen(table).isMyTurn) link.fullSync?.request('not_your_turn_stale_view');
  } else if (ack.code === 'MOVE_REJECTED') link.fullSync?.request('move_rejected');
}

function onMoveUnanswered(table: GameTable, { clientMoveId }: MoveRequest, socket: AppSocket): void {
  const { moves, gameId } = table;
  if (!moves.gate.finish(clientMoveId, socket.connected ? 'timeout' : 'drop') || !table.isOpen) return;
  if ((moves.gate.peekTimeoutIntent()?.autoResends ?? 0) > MAX_LOST_MOVE_RESENDS) {
    giveUp(table);
    return;
  }
  moves.lostMove?.cancel();
  moves.lostMove = handleGameMoveAckTimeout({
    socket: table.link.socket ?? socket,
    gameId,
    onProbeAlive: () => applyLostMoveDecision(table),
    onReconnect: () => showTableError(table, UNSTABLE_MOVE_CONNECTION_MESSAGE),
  });
}

export async function sendMove(table: GameTable, request: MoveRequest): Promise<void> {
  table.state.setState({ isMoving: true });
  try {
    const socket = table.link.socket ?? (await connectSocket());
    // The table may have moved on meanwhile.
    if (table.moves.gate.get()?.clientMoveId !== request.clientMoveId) return;
    emitGameMoveWithAck({
      socket,
      payload: request,
      onAck: (ack) => onMoveAck(table, request, ack),
      onTimeout: () => onMoveUnanswered(table, request, socket),
    });
  } catch (error) {
    table.moves.gate.finish(request.clientMoveId);
    table.state.setState({ isMoving: false });
    presentTiles(table, (plays) => plays.reject(request.clientMoveId));
    if (table.isOpen) showTableError(table, errorMessage(error, 'Falha ao jogar'));
  }
}
