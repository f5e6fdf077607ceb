import { shortestRotationTarget } from '../../board/tileRotation';
import { rectCenter, type Point } from '../../board/rects';
import { easeOutCubic } from '../flightMath';
import { LAYOUT_SHIFT_MS } from '../tileTimings';
import type { TileFlight } from './types';

/** Where the upright picture of a tile stands, and how it is turned and scaled about its centre. */
export interface TilePose extends Point {
  /** In degrees, clockwise. */
  turn: number;
  scaleX: number;
  scaleY: number;
}

/** A way that slows towards its end. */
export interface FlightCourse {
  from: TilePose;
  to: TilePose;
  durationMs: number;
}

/** The upright picture, in the size in which it comes to rest. */
export interface FlightBox {
  width: number;
  height: number;
}

const SHORTEST_CHANGE_MS = 80;

export const flightBox = ({ baseW, baseH, toScale }: TileFlight): FlightBox => ({
  width: baseW * toScale.x,
  height: baseH * toScale.y,
});

const poseIn = (box: FlightBox, { baseW, baseH }: TileFlight, center: Point, turn: number, scale: Point) => ({
  // A corner on whole pixels, where a centre is not: the picture would be drawn half a pixel aside.
  x: center.x - box.width / 2,
  y: center.y - box.height / 2,
  turn,
  scaleX: (baseW * scale.x) / box.width,
  scaleY: (baseH * scale.y) / box.height,
});

const restPose = (flight: TileFlight, box: FlightBox): TilePose =>
  poseIn(box, flight, rectCenter(flight.to), flight.toRotation, flight.toScale);

export function firstCourse(flight: TileFlight, box: FlightBox): FlightCourse {
  const to = restPose(flight, box);
  if (flight.landed) return { from: to, to, durationMs: 0 };
  const from = poseIn(box, flight, rectCenter(flight.from), flight.fromRotation, flight.fromScale);
  return { from, to, durationMs: flight.durationMs };
}

export function poseAt({ from, to, durationMs }: FlightCourse, elapsedMs: number): TilePose {
  const share = durationMs > 0 ? easeOutCubic(elapsedMs / durationMs) : 1;
  const mix = (key: keyof TilePose) => from[key] + (to[key] - from[key]) * share;
  return { x: mix('x'), y: mix('y'), turn: mix('turn'), scaleX: mix('scaleX'), scaleY: mix('scaleY') };
}

/**
 * From where the tile is now to where its flight leads now. What is left of a way that slows like this one has
 * the same shape as the whole, so that a tile whose place has not changed flies on as before.
 */
export function courseAnew(
  course: FlightCourse,
  elapsedMs: number,
  flight: TileFlight,
  box: FlightBox,
): FlightCourse {
  const from = poseAt(course, elapsedMs);
  const to = restPose(flight, box);
  return {
    from,
    to: { ...to, turn: shortestRotationTarget(from.turn, to.turn) },
    durationMs: flight.landed ? LAYOUT_SHIFT_MS : Math.max(SHORTEST_CHANGE_MS, course.durationMs - elapsedMs),
  };
}
