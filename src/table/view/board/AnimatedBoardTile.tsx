import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { animateTo } from '../../../theme/animateTo';
import { useReducedMotion } from '../../../theme/reducedMotion';
import type { Point } from '../../board/rects';
import { flipRemainingFactor } from '../../motion/flightMath';
import { LAYOUT_SHIFT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../tableGuards';

interface AnimatedBoardTileProps {
  left: number;
  top: number;
  /** Where the board begins, in the frame that all tiles share. */
  origin: Point;
  zIndex: number;
  children: ReactNode;
}

interface Slide {
  place: Point;
  offset: Point;
  startedAt: number;
}

const NO_OFFSET: Point = { x: 0, y: 0 };

/** A tile of the board. When the board is laid out anew, it slides to its new place from wherever it is drawn. */
export function AnimatedBoardTile({ left, top, origin, zIndex, children }: AnimatedBoardTileProps) {
  const [offset] = useState(() => new Animated.ValueXY());
  const slide = useRef<Slide | null>(null);
  const reducedMotion = useReducedMotion();
  const x = origin.x + left;
  const y = origin.y + top;

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const last = slide.current;
        const place = { x, y };
        if (last?.place.x === x && last.place.y === y) return undefined;
        const startedAt = Date.now();
        if (!last || reducedMotion) {
          slide.current = { place, offset: NO_OFFSET, startedAt: 0 };
          return undefined;
        }
        const left = flipRemainingFactor(startedAt - last.startedAt, LAYOUT_SHIFT_MS);
        const from = {
          x: last.place.x + last.offset.x * left - x,
          y: last.place.y + last.offset.y * left - y,
        };
        slide.current = { place, offset: from, startedAt };
        offset.setValue(from);
        const stops = [animateTo(offset.x, 0, LAYOUT_SHIFT_MS), animateTo(offset.y, 0, LAYOUT_SHIFT_MS)];
        return () => stops.forEach((stop) => stop());
      }),
    [x, y, offset, reducedMotion],
  );

  return (
    <Animated.View style={[styles.tile, { left, top, zIndex, transform: offset.getTranslateTransform() }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ tile: { position: 'absolute', pointerEvents: 'none' } });
