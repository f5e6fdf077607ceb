import { recordTableEvent } from '../../../services/diagnostics/tableTelemetry';
import { checkTableConnection, probeMatchConnection } from '../../../services/realtime/socketLiveness';
import { disconnectSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import type { GameTable } from '../gameTable';
import { releaseMove } from '../moves/releaseMove';
import { forgetSnapshotOrder } from '../snapshots/snapshotMemory';
import { presentTiles } from '../tilePresentation';

function reconnect(table: GameTable): void {
  const { gameId, link, moves, snapshots, state } = table;
  void recordTableEvent('reconnect_attempt', { gameId });
  moves.lostMove?.cancel();
  presentTiles(table, (plays) => plays.reset());
  releaseMove(table);
  disconnectSocket();
  link.socket = null;
  forgetSnapshotOrder(snapshots);
  // Only now: the end of the old socket has just said that the connection is lost.
  state.setState({
    connectionLost: false,
    ownDisconnectDeadline: null,
    opponentDisconnectDeadlines: {},
    error: null,
    awaitingState: true,
  });
  link.restart?.();
}

async function checkLink(table: GameTable): Promise<void> {
  const { link } = table;
  const { socket } = link;
  if (socket?.connected) {
    const isAlive = await checkTableConnection(socket);
    if (!table.isOpen || link.socket !== socket || useGameStore.getState().gameResult) return;
    if (socket.connected) {
      if (!isAlive) probeMatchConnection();
      link.rejoin?.();
      return;
    }
  }
  reconnect(table);
}

/** What the retry buttons do: joins again when the connection answers, and makes a new one when there is none. */
export async function retryTableConnection(table: GameTable): Promise<void> {
  const { link } = table;
  if (link.isChecking || useGameStore.getState().gameResult) return;
  link.isChecking = true;
  try {
    await checkLink(table);
  } finally {
    link.isChecking = false;
  }
}
