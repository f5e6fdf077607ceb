import { useEffect, useRef, useState } from 'react';
import type { Point } from '../../board/rects';
import { useTileDrag } from './TileDragProvider';
import type { HandTile, TileDragSession } from './tileDrag';

/** One tile between the moment a finger takes it and the moment it lets go. Points are window px. */
export interface HeldTile {
  /** Also while the tile has no drag of its own, since it cannot be played now. */
  isHeld: boolean;
  take: (from: Point) => void;
  follow: (to: Point) => void;
  drop: (at: Point) => void;
  giveBack: () => void;
}

export function useHeldTile(held: HandTile): HeldTile {
  const drag = useTileDrag();
  const session = useRef<TileDragSession>(null);
  const [isHeld, setIsHeld] = useState(false);

  // The tile may leave the hand under the finger: then nobody hears of its lifting.
  useEffect(() => () => drag.cancel(session.current), [drag]);

  return {
    isHeld,
    take(from) {
      setIsHeld(true);
      session.current = drag.start(held, from);
    },
    follow: (to) => drag.follow(session.current, to),
    drop(at) {
      setIsHeld(false);
      drag.release(session.current, at);
    },
    giveBack() {
      setIsHeld(false);
      drag.cancel(session.current);
    },
  };
}
