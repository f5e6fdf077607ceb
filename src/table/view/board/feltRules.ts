import type { Tile } from '../../rules/types';

interface OfferedTiles {
  isMyTurn: boolean;
  /** A move is on its way to the server. */
  isMoving: boolean;
  selected: Tile | null;
  dragged: Tile | null;
}

/** The tile whose places the board shows: the one in the air before the one that is only chosen. */
export const resolveActivePlayTile = ({
  isMyTurn,
  isMoving,
  selected,
  dragged,
}: OfferedTiles): Tile | null => (isMyTurn && !isMoving ? (dragged ?? selected) : null);
