/*
 * Turns taps into a selected tile and then into a play. The selection lives in the game store,
 * while the legal plays are read from the table again at each step, so a choice that no longer
 * fits plays nothing. A tap on a tile must come first: both play functions do nothing without a
 * selection.
 */
import { useGameStore } from '../../../store/game.store';
import { sfx } from '../../../theme/sound/sfx';
import { tileKey } from '../../rules/legalPlays';
import type { BoardSide, Tile } from '../../rules/types';
import type { GameTable } from '../../session/gameTable';
import { playTile } from '../../session/moves/playTile';
import { readTable } from '../../session/readTable';
import { showTableError } from '../../session/tableMessages';
import { NOT_PLAYABLE_NOW, readLegalPlays } from './readLegalPlays';

/** A tap on a tile of the hand that has the turn. */
export function handleTileSelect(table: GameTable, tile: Tile): void {
  const { isMyTurn, player } = readTable(table).own;
  if (!isMyTurn || !player) return;
  if (readLegalPlays(table, tile).length === 0) {
    showTableError(table, NOT_PLAYABLE_NOW);
    return;
  }
  // Compared by key, since the tapped tile need not be the same object as the one in the hand.
  // Empty places are skipped but still count in the index.
  const handIndex = player.hand.findIndex((held) => held && tileKey(held) === tileKey(tile));
  const { selectedTile, setSelectedTile } = useGameStore.getState();
  // Without a selection the left side is undefined, which equals no index.
  const isSelected = selectedTile?.handIndex === handIndex;
  if (!isSelected) sfx.tileSelect();
  // Taking the tile back passes null, so no tile is named as the one to keep.
  table.moves.gate.forgetTimeoutIntentUnlessTile(isSelected ? null : tile);
  setSelectedTile(isSelected ? null : { tile, handIndex });
}

/** A tap on one of the places beside the open ends. */
export function playOnSide(table: GameTable, side: BoardSide): void {
  const { selectedTile } = useGameStore.getState();
  const play = selectedTile && readLegalPlays(table, selectedTile.tile).find((legal) => legal.side === side);
  if (play) void playTile(table, selectedTile.tile, play);
}

/** "Jogar", for a tile that fits in one place only. */
export function playSelectedTile(table: GameTable): void {
  const { selectedTile } = useGameStore.getState();
  // With two or more plays `others` is not empty and the player has to choose a place through
  // `playOnSide`.
  const [play, ...others] = selectedTile ? readLegalPlays(table, selectedTile.tile) : [];
  if (selectedTile && play && others.length === 0) void playTile(table, selectedTile.tile, play);
}

export function cancelSelection(table: GameTable): void {
  sfx.buttonClick();
  table.moves.gate.forgetTimeoutIntentUnlessTile(null);
  useGameStore.getState().setSelectedTile(null);
}
