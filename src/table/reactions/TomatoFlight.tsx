import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import type { Point } from '../board/rects';
import type { Course, PassingMotion } from '../motion/passingMotion';
import { usePassingMotion } from '../motion/usePassingMotion';
import { SPLAT_SIZE, SplatDrawing, TOMATO_SIZE, TomatoDrawing } from './TomatoArt';

const FLIGHT_MS = 728;
/** How far the arc rises above the straight line. */
const ARC_PX = 55;
const ARC_STEPS = 8;

const SPLAT: PassingMotion = {
  durationMs: 2800,
  opacity: [
    [0, 0],
    [0.25, 0],
    [0.28, 1],
    [0.75, 0.9],
    [1, 0],
  ],
  scale: [
    [0, 0.5],
    [0.26, 0.5],
    [0.34, 1.08],
    [1, 1],
  ],
};

const SPLAT_ALONE: PassingMotion = {
  durationMs: 1600,
  opacity: [
    [0, 0],
    [0.08, 1],
    [0.75, 0.9],
    [1, 0],
  ],
  scale: [
    [0, 0.5],
    [0.08, 1.08],
    [1, 1],
  ],
};

function flight(from: Point, to: Point): PassingMotion {
  const offset: Course<Point> = Array.from({ length: ARC_STEPS + 1 }, (_, step) => {
    const share = step / ARC_STEPS;
    const height = 4 * ARC_PX * share * (1 - share);
    return [share, { x: (to.x - from.x) * share, y: (to.y - from.y) * share - height }];
  });
  return {
    durationMs: FLIGHT_MS,
    offset,
    degrees: [
      [0, 0],
      [1, 540],
    ],
    opacity: [
      [0, 1],
      [0.96, 1],
      [1, 0],
    ],
  };
}

interface PassingDrawingProps {
  motion: PassingMotion;
  center: Point;
  size: number;
  onDone?: () => void;
  children: ReactNode;
}

function PassingDrawing({ motion, center, size, onDone, children }: PassingDrawingProps) {
  const passing = usePassingMotion(motion, 0, onDone);
  const place = { left: center.x - size / 2, top: center.y - size / 2, width: size, height: size };
  return (
    <MovingView {...passing} style={[styles.drawing, place, passing.style]}>
      {children}
    </MovingView>
  );
}

interface TomatoFlightProps {
  /** Points of the layer around it. */
  from: Point;
  to: Point;
  onDone: () => void;
  reducedMotion?: boolean;
}

/** A tomato on its way, and what becomes of it. */
export function TomatoFlight({ from, to, onDone, reducedMotion = false }: TomatoFlightProps) {
  return (
    <>
      {!reducedMotion && (
        <PassingDrawing motion={flight(from, to)} center={from} size={TOMATO_SIZE}>
          <TomatoDrawing />
        </PassingDrawing>
      )}
      <PassingDrawing
        motion={reducedMotion ? SPLAT_ALONE : SPLAT}
        center={to}
        size={SPLAT_SIZE}
        onDone={onDone}
      >
        <SplatDrawing />
      </PassingDrawing>
    </>
  );
}

const styles = StyleSheet.create({ drawing: { position: 'absolute', pointerEvents: 'none' } });
