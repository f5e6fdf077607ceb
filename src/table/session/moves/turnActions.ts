import { UnstableConnectionError } from '../../../services/sessionErrors';
import { connectSocket, type AppSocket } from '../../../services/socket';
import { sfx } from '../../../theme/sound/sfx';
import type { GameTable } from '../gameTable';
import { actingSeatField } from '../ownSeat';
import { readTable } from '../readTable';
import { errorMessage, showTableError } from '../tableMessages';

const DRAW_SPACING_MS = 1000;

export async function connectedTableSocket({ link }: GameTable): Promise<AppSocket> {
  const socket = link.socket ?? (await connectSocket());
  if (!socket.connected) throw new UnstableConnectionError();
  return socket;
}

export async function emitPass(table: GameTable, seat = actingSeat(table)): Promise<void> {
  (await connectedTableSocket(table)).emit('game:pass', { gameId: table.gameId, ...seat });
}

function actingSeat(table: GameTable): { seat?: number } {
  const { game, own } = readTable(table);
  return actingSeatField(game, own);
}

export async function passTurn(table: GameTable): Promise<void> {
  sfx.buttonClick();
  try {
    await emitPass(table);
  } catch (error) {
    showTableError(table, errorMessage(error, 'Falha ao passar'));
  }
}

export async function drawTile(table: GameTable): Promise<void> {
  const { state, moves, gameId } = table;
  if (!state.getState().canDrawAgain) return;
  state.setState({ canDrawAgain: false });
  moves.drawTimer.arm(() => state.setState({ canDrawAgain: true }), DRAW_SPACING_MS);
  sfx.buttonClick();
  try {
    (await connectedTableSocket(table)).emit('game:draw', { gameId });
  } catch (error) {
    showTableError(table, errorMessage(error, 'Falha ao comprar'));
  }
}
