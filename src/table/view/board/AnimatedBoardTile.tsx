import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import type { Point } from '../../board/rects';
import { flipRemainingFactor } from '../../motion/flightMath';
import { LAYOUT_SHIFT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../tableGuards';
import { useSlide } from './useSlide';

interface AnimatedBoardTileProps {
  left: number;
  top: number;
  /** Where the board begins, in the frame that all tiles share. */
  origin: Point;
  zIndex: number;
  /** A flight shows the tile, on its way or already in this place. */
  isHidden: boolean;
  children: ReactNode;
}

interface Way {
  place: Point;
  offset: Point;
  startedAt: number;
}

const NO_OFFSET: Point = { x: 0, y: 0 };

/** A tile of the board. When the board is laid out anew, it slides to its new place from wherever it is drawn. */
export function AnimatedBoardTile(props: AnimatedBoardTileProps) {
  const { left, top, origin, zIndex, isHidden, children } = props;
  const { slideFrom, settle, ref, style } = useSlide();
  const way = useRef<Way | null>(null);
  const reducedMotion = useReducedMotion();
  const x = origin.x + left;
  const y = origin.y + top;

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const last = way.current;
        const place = { x, y };
        if (last?.place.x === x && last.place.y === y) return undefined;
        const startedAt = Date.now();
        if (!last || reducedMotion) {
          way.current = { place, offset: NO_OFFSET, startedAt: 0 };
          return undefined;
        }
        const left = flipRemainingFactor(startedAt - last.startedAt, LAYOUT_SHIFT_MS);
        const from = {
          x: last.place.x + last.offset.x * left - x,
          y: last.place.y + last.offset.y * left - y,
        };
        way.current = { place, offset: from, startedAt };
        return slideFrom(from, LAYOUT_SHIFT_MS);
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [x, y, reducedMotion],
  );

  const wasHidden = useRef(isHidden);
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const hasLanded = wasHidden.current && !isHidden;
        wasHidden.current = isHidden;
        return hasLanded && !reducedMotion ? settle() : undefined;
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [isHidden],
  );

  return (
    <MovingView
      ref={ref}
      aria-hidden={isHidden}
      style={[styles.tile, { left, top, zIndex }, isHidden && styles.hidden, style]}
    >
      {children}
    </MovingView>
  );
}

const styles = StyleSheet.create({
  tile: { position: 'absolute', pointerEvents: 'none' },
  hidden: { opacity: 0 },
});
