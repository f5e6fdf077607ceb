import type { RefObject } from 'react';
import type { Animated, View, ViewStyle } from 'react-native';
import type { Point } from '../board/rects';

/** Values in the course of a motion, from share 0 of its time to share 1. */
export type Course<Value = number> = readonly (readonly [share: number, value: Value])[];

/** The way of a view that comes, stays for a moment and is gone. */
export interface PassingMotion {
  durationMs: number;
  opacity: Course;
  scale?: Course;
  /** From the view's place. */
  offset?: Course<Point>;
  degrees?: Course;
  /** At the pace of a tile that slows towards its place, instead of evenly. */
  isSlowing?: boolean;
}

/** For a `MovingView`. */
export interface PassingProps {
  ref?: RefObject<View | null>;
  style: Animated.WithAnimatedObject<ViewStyle>;
}

/** The same course between other values: `from` where it is 0, `to` where it is 1. */
export const between = (course: Course, from: number, to: number): Course =>
  course.map(([share, value]) => [share, from + value * (to - from)]);

export const upright = (course: Course): Course<Point> => course.map(([share, y]) => [share, { x: 0, y }]);
