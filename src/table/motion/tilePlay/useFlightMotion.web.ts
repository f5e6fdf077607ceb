/*
 * Moves a flight's tile with the browser's own animations on three elements. The styles returned
 * for rendering already hold the end pose, and the animations cover them while they run. When the
 * end changes, the cleanup of the old way notes how far it had come, and the next effect works out
 * from that where to go on. Rise, way and settling use separate CSS properties, so they add up on
 * the same element.
 */
import { useEffectEvent, useLayoutEffect, useRef, type RefObject } from 'react';
import type { View } from 'react-native';
import { guardTableAnimation } from '../../session/tableGuards';
import { SLOWING_CSS as easing, TILE_SETTLE_MS, TILE_SETTLE_SCALE } from '../tileTimings';
import { courseAnew, firstCourse, type FlightBox, type FlightCourse, type TilePose } from './flightCourse';
import type { TileFlight } from './types';
import type { FlightMotion } from './useFlightMotion';

const placeOf = ({ x, y }: TilePose) => `translate(${x}px, ${y}px)`;
/**
 * The order matters: the scale applies along the picture's own sides and the turn comes after it.
 * The other way round, a turned tile would be stretched askew.
 */
const turnOf = ({ turn, scaleX, scaleY }: TilePose) => `rotate(${turn}deg) scale(${scaleX}, ${scaleY})`;

/**
 * No fill is set, so an animation that ends or is cancelled gives way to the element's style.
 */
const animate = (ref: RefObject<View | null>, frames: Keyframe[], duration: number): Animation =>
  (ref.current as unknown as Element).animate(frames, { duration, easing });

/** The browser moves the tile by itself. With `Animated` each frame would be worked out by the app. */
export function useFlightMotion(flight: TileFlight, box: FlightBox, onRest: () => void): FlightMotion {
  const { to, toRotation, toScale, durationMs, lift, fadeIn, landed } = flight;
  const place = useRef<View>(null);
  const edge = useRef<View>(null);
  const face = useRef<View>(null);
  const last = useRef<{ course: FlightCourse; elapsedMs: number } | null>(null);
  const wasLanded = useRef(landed);
  const rest = useEffectEvent(onRest);

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        // A tile that is mounted as landed neither rises nor fades in again.
        if (wasLanded.current) return undefined;
        // What lies between two frames that name it is no matter of the others.
        const frames: Keyframe[] = [
          { offset: 0, translate: '0 0', opacity: fadeIn ? 0 : 1 },
          { offset: 0.18, opacity: 1 },
          { offset: 0.5, translate: `0 ${-lift}px` },
          { offset: 1, translate: '0 0', opacity: 1 },
        ];
        const rise = animate(place, frames, durationMs);
        return () => rise.cancel();
      }),
    [durationMs, lift, fadeIn],
  );

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const course = last.current
          ? courseAnew(last.current.course, last.current.elapsedMs, flight, box)
          : firstCourse(flight, box);
        // This duration is the course's own and hides the flight's: a way aimed anew may have less
        // time left.
        const { from, to, durationMs } = course;
        const turns = [{ transform: turnOf(from) }, { transform: turnOf(to) }];
        const way = animate(place, [{ transform: placeOf(from) }, { transform: placeOf(to) }], durationMs);
        const motions = [way, animate(edge, turns, durationMs), animate(face, turns, durationMs)];
        // Finishing calls this, cancelling does not, so a replaced way stays silent. Edge and face
        // run equally long and need no report of their own.
        way.onfinish = rest;
        return () => {
          // The time must be read before cancelling: a cancelled animation has a `currentTime` of
          // null, which would become 0 and send the tile back to its start.
          last.current = { course, elapsedMs: Number(way.currentTime) };
          motions.forEach((motion) => motion.cancel());
        };
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [to.x, to.y, to.width, to.height, toRotation, toScale.x, toScale.y],
  );

  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        if (landed === wasLanded.current) return;
        wasLanded.current = landed;
        // `scale` multiplies with the scale inside `transform`, so the tile settles around its
        // proper size even while its way is still running.
        const frames = [{ scale: TILE_SETTLE_SCALE }, { scale: 1 }];
        for (const view of [edge, face]) animate(view, frames, TILE_SETTLE_MS);
      }),
    [landed],
  );

  // Where the browser leaves the tile when its way is over.
  const { to: pose } = firstCourse(flight, box);
  // Edge and face share this pose, as they share the turning frames, so they stay aligned after
  // the animations are over.
  const turned = { transform: turnOf(pose) };
  return {
    place: { ref: place, style: { transform: placeOf(pose) } },
    edge: { ref: edge, style: turned },
    face: { ref: face, style: turned },
  };
}
