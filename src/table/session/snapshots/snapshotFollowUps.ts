import type { GamePlayer, GameState, Hand, SelectedTile, Tile } from '../../rules/types';

const isSame = (a: Tile | null | undefined, b: Tile): boolean => a?.[0] === b[0] && a[1] === b[1];

/** A selected tile follows its new place in the hand, or is dropped with the tile. */
export function selectionAfterSnapshot(selected: SelectedTile | null, hand: Hand): SelectedTile | null {
  if (!selected || isSame(hand[selected.handIndex], selected.tile)) return selected;
  const handIndex = hand.findIndex((tile) => isSame(tile, selected.tile));
  return handIndex < 0 ? null : { tile: selected.tile, handIndex };
}

/** Who has just taken a tile from the boneyard. */
export function seatThatDrew(before: GameState | null, after: GameState): GamePlayer | undefined {
  if (before?.roundNumber !== after.roundNumber || after.boneyard.length !== before.boneyard.length - 1)
    return undefined;
  const countBefore = (seat: number) => before.players[seat]?.hand.length ?? 0;
  return after.players.find(({ hand }, seat) => hand.length === countBefore(seat) + 1);
}
