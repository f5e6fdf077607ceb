import type { Hand, SelectedTile, Tile } from '../../rules/types';

const isSame = (a: Tile | null | undefined, b: Tile): boolean => a?.[0] === b[0] && a[1] === b[1];

/** A selected tile follows its new place in the hand, or is dropped with the tile. */
export function selectionAfterSnapshot(selected: SelectedTile | null, hand: Hand): SelectedTile | null {
  if (!selected || isSame(hand[selected.handIndex], selected.tile)) return selected;
  const handIndex = hand.findIndex((tile) => isSame(tile, selected.tile));
  return handIndex < 0 ? null : { tile: selected.tile, handIndex };
}
