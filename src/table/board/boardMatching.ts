import type { BoardEntry, GamePlayer } from '../rules/types';

const samePlacedTile = (a: BoardEntry, b: BoardEntry): boolean =>
  a.tile[0] === b.tile[0] && a.tile[1] === b.tile[1] && a.side === b.side && a.flipped === b.flipped;

/** The new board is the old one and one more tile. */
export const isSingleBoardAppend = (prev: readonly BoardEntry[], next: readonly BoardEntry[]): boolean =>
  next.length === prev.length + 1 && prev.every((entry, index) => samePlacedTile(entry, next[index]));

interface TilePlayer {
  userId: string;
  /** Tells the two hands of a duo player apart. */
  playerIndex: number;
}

/** Who has played between two states of a round: the player on turn, and nobody else, holds one tile less. */
export function identifyTilePlayer(
  prev: { players: readonly GamePlayer[]; currentPlayerIndex: number },
  next: { players: readonly GamePlayer[] },
): TilePlayer | null {
  const [playerIndex, ...others] = next.players.flatMap(({ hand }, index) =>
    hand.length + 1 === prev.players[index]?.hand.length ? index : [],
  );
  if (playerIndex !== prev.currentPlayerIndex || others.length > 0) return null;
  const { userId } = next.players[playerIndex];
  return userId ? { userId, playerIndex } : null;
}
