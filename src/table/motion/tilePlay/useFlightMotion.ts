/*
 * Moves a flight's tile with React Native's `Animated`. The animated values are made once and
 * joined into styles; effects then glide them towards the ends that the current flight asks for.
 * Three movements run side by side: the rise with the fade, the way with turn and scale, and a
 * short settling on landing. When a flight is aimed anew, the running way is stopped and the next
 * one starts from the values as they stand.
 */
import {
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentProps,
  type RefObject,
} from 'react';
import { Animated, Easing, type View } from 'react-native';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import type { MovingView } from '../../../theme/motion/MovingView';
import { guardTableAnimation } from '../../session/tableGuards';
import { TILE_SETTLE_MS, TILE_SETTLE_SCALE } from '../tileTimings';
import { courseAnew, firstCourse, type FlightBox, type FlightCourse, type TilePose } from './flightCourse';
import type { TileFlight } from './types';

interface MovedView extends Pick<ComponentProps<typeof MovingView>, 'style'> {
  ref?: RefObject<View | null>;
}

export interface FlightMotion {
  /** A view at the top left of the layer, of the size of the upright picture. */
  place: MovedView;
  /** Two views in it that are turned and scaled alike. */
  edge: MovedView;
  face: MovedView;
}

const easing = Easing.out(Easing.cubic);
/**
 * Starts from the value's present state, so gliding again after a stop makes no jump.
 */
const glide = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver });

/** All that moves, joined once: a new state of the flight only sets other ends. */
function animatedFlight(flight: TileFlight, box: FlightBox) {
  const { lift, fadeIn, landed } = flight;
  const { from } = firstCourse(flight, box);
  const pose = {
    x: new Animated.Value(from.x),
    y: new Animated.Value(from.y),
    turn: new Animated.Value(from.turn),
    scaleX: new Animated.Value(from.scaleX),
    scaleY: new Animated.Value(from.scaleY),
  } satisfies Record<keyof TilePose, Animated.Value>;
  // A tile first shown as landed starts at the end, without rise or fade.
  const progress = new Animated.Value(landed ? 1 : 0);
  const settling = new Animated.Value(1);

  // Negative is up. The progress is eased, so its middle comes early: 1 - ∛0.5 is about 0.21, or
  // some 52 ms into a flight of 250 ms.
  const rising = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, -lift, 0] });
  const fading = progress.interpolate({ inputRange: [0, 0.18, 1], outputRange: [0, 1, 1] });
  // Interpolation goes on beyond its range by default, so -90 gives -90deg and targets past a full
  // turn work too.
  const turn = pose.turn.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] });
  const place = {
    opacity: fadeIn ? fading : 1,
    transform: [{ translateX: pose.x }, { translateY: pose.y }, { translateY: rising }],
  };
  const turned = {
    transform: [{ rotate: turn }, { scaleX: pose.scaleX }, { scaleY: pose.scaleY }, { scale: settling }],
  };
  const views: FlightMotion = { place: { style: place }, edge: { style: turned }, face: { style: turned } };
  return { pose, progress, settling, views };
}

/** Moves a tile along its flight. Tells when it has come to its place, each time anew. */
export function useFlightMotion(flight: TileFlight, box: FlightBox, onRest: () => void): FlightMotion {
  const { to, toRotation, toScale, durationMs, landed } = flight;
  // The initializer runs once. Later flights must not replace the values, or the running glides
  // would move something no longer drawn.
  const [{ pose, progress, settling, views }] = useState(() => animatedFlight(flight, box));
  const last = useRef<{ course: FlightCourse; startedAt: number } | null>(null);
  const wasLanded = useRef(landed);
  const rest = useEffectEvent(onRest);

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const rise = glide(progress, 1, durationMs);
        rise.start();
        return () => rise.stop();
      }),
    [progress, durationMs],
  );

  // Depends on the numbers of the end, not on the flight object: a new object with the same end
  // lets the way go on undisturbed.
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const startedAt = Date.now();
        // Of a renewed course just the end and the duration matter here, since the values already
        // stand where the tile is. The time flown so far is taken from the clock.
        const course = last.current
          ? courseAnew(last.current.course, startedAt - last.current.startedAt, flight, box)
          : firstCourse(flight, box);
        last.current = { course, startedAt };
        const keys = Object.keys(pose) as (keyof TilePose)[];
        const way = Animated.parallel(keys.map((key) => glide(pose[key], course.to[key], course.durationMs)));
        // A stopped way reports `finished` as false, so a tile that is aimed anew does not count
        // as having come to rest.
        way.start(({ finished }) => finished && rest());
        return () => way.stop();
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [to.x, to.y, to.width, to.height, toRotation, toScale.x, toScale.y],
  );

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        // The ref starts out equal to `landed`, so mounting with a landed tile settles nothing; a
        // change does.
        if (landed === wasLanded.current) return;
        wasLanded.current = landed;
        settling.setValue(TILE_SETTLE_SCALE);
        glide(settling, 1, TILE_SETTLE_MS).start();
      }),
    [landed, settling],
  );

  return views;
}
