import { createIdempotencyKey } from '../../../services/idempotencyKeys';
import type { Rect } from '../../board/rects';
import { tileKey } from '../../rules/legalPlays';
import type { LegalPlay, Tile } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { actingSeatField, ownLegalMoves } from '../ownSeat';
import { readTable } from '../readTable';
import { presentTiles } from '../tilePresentation';
import type { MoveRequest } from './moveGate';
import { sendMove } from './sendMove';

/** Shows the tile on its way to the board before the server has answered. */
function showOnItsWay(table: GameTable, move: MoveRequest, originRect: Rect | null): void {
  const { game, own } = readTable(table);
  const { clientMoveId, gameId, roundNumber = 0, turnCount, tile, side, flipped } = move;
  const plays = ownLegalMoves(game, own).get(tileKey(tile)) ?? [];
  // The server has the last word over any other move, and over the picture.
  if (!game || !plays.some((play) => play.side === side && play.flipped === flipped)) return;
  const play = { clientMoveId, gameId, roundNumber, turnCount, tile, side, flipped };
  presentTiles(table, (shown) => shown.beginLocal({ ...play, authoritativeBoard: game.board, originRect }));
}

/**
 * The one way for a tile onto the table, however it was chosen. A second tile waits for the first one's answer. A tile
 * that was dragged flies from where it was let go, in the window.
 */
export async function playTile(
  table: GameTable,
  tile: Tile,
  { side, flipped }: LegalPlay,
  originRect: Rect | null = null,
): Promise<void> {
  const { gate } = table.moves;
  if (gate.isPending() || table.presentation.plays.isLocalPending()) return;
  const { game, own } = readTable(table);
  const move = {
    gameId: table.gameId,
    tile,
    side,
    flipped,
    roundNumber: game?.roundNumber,
    turnCount: game?.turnCount,
  };
  const request: MoveRequest = {
    ...move,
    clientMoveId: gate.reuseOrMint(move, createIdempotencyKey),
    ...actingSeatField(game, own),
  };
  if (!gate.tryBegin(request)) return;
  showOnItsWay(table, request, originRect);
  await sendMove(table, request);
}
