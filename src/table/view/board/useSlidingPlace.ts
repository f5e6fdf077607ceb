import { useLayoutEffect, useRef } from 'react';
import type { Point } from '../../board/rects';
import { flipRemainingFactor } from '../../motion/flightMath';
import { LAYOUT_SHIFT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../session/tableGuards';
import { useSlide, type Slide } from './useSlide';

interface Way {
  place: Point;
  offset: Point;
  startedAt: number;
}

const NO_OFFSET: Point = { x: 0, y: 0 };

/** For a view that stands at this place. It slides to a new one from wherever it is drawn, unless it is to be still. */
export function useSlidingPlace({ x, y }: Point, isStill: boolean): Slide {
  const slide = useSlide();
  const way = useRef<Way | null>(null);

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const last = way.current;
        const place = { x, y };
        if (last?.place.x === x && last.place.y === y) return undefined;
        const startedAt = Date.now();
        if (!last || isStill) {
          way.current = { place, offset: NO_OFFSET, startedAt: 0 };
          return undefined;
        }
        const left = flipRemainingFactor(startedAt - last.startedAt, LAYOUT_SHIFT_MS);
        const from = {
          x: last.place.x + last.offset.x * left - x,
          y: last.place.y + last.offset.y * left - y,
        };
        way.current = { place, offset: from, startedAt };
        return slide.slideFrom(from, LAYOUT_SHIFT_MS);
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [x, y, isStill],
  );

  return slide;
}
