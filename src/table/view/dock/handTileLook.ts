interface TileMoment {
  /** Of the hand that holds the tile. */
  hasTurn: boolean;
  canPlay: boolean;
  isSelected: boolean;
  /** A move is on its way to the server, with this tile or with another one. */
  isMoving: boolean;
}

/** How a tile of the hand offers itself. Between two turns all of them look alike. */
export function handTileLook({ hasTurn, canPlay, isSelected, isMoving }: TileMoment) {
  const isOffered = canPlay && !isMoving;
  return {
    isDimmed: hasTurn && !canPlay,
    isLifted: isSelected || isOffered,
    isGlowing: isOffered && !isSelected,
  };
}
