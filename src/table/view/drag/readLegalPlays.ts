import { tileKey } from '../../rules/legalPlays';
import type { LegalPlay, Tile } from '../../rules/types';
import type { GameTable } from '../../session/gameTable';
import { ownLegalMoves } from '../../session/ownSeat';
import { readTable } from '../../session/readTable';

export const NOT_PLAYABLE_NOW = 'Esta pedra não pode ser jogada agora';

/** The places where the player may put this tile now. */
export function readLegalPlays(table: GameTable, tile: Tile): readonly LegalPlay[] {
  const { game, own } = readTable(table);
  return ownLegalMoves(game, own).get(tileKey(tile)) ?? [];
}
