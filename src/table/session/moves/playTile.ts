import { createIdempotencyKey } from '../../../services/idempotencyKeys';
import type { LegalPlay, Tile } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { actingSeatField } from '../ownSeat';
import { readTable } from '../readTable';
import type { MoveRequest } from './moveGate';
import { sendMove } from './sendMove';

/** The one way for a tile onto the table, however it was chosen. A second tile waits for the first one's answer. */
export async function playTile(table: GameTable, tile: Tile, { side, flipped }: LegalPlay): Promise<void> {
  const { gate } = table.moves;
  if (gate.isPending()) return;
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
  if (gate.tryBegin(request)) await sendMove(table, request);
}
