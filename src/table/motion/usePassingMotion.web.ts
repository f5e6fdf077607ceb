import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { guardTableAnimation } from '../session/tableGuards';
import type { Course, PassingMotion, PassingProps } from './passingMotion';
import { SLOWING_CSS } from './tileTimings';

/** In order of time. What lies between two frames that name a property is no matter of the others. */
function framesOf({ opacity, scale = [], offset = [], degrees = [] }: PassingMotion): Keyframe[] {
  const follow = <Value>(property: string, course: Course<Value>, write: (value: Value) => string) =>
    course.map(([share, value]) => ({ offset: share, [property]: write(value) }));
  return [
    ...follow('opacity', opacity, String),
    ...follow('scale', scale, String),
    ...follow('translate', offset, ({ x, y }) => `${x}px ${y}px`),
    ...follow('rotate', degrees, (angle) => `${angle}deg`),
  ].sort((a, b) => a.offset - b.offset);
}

/** The browser moves the view by itself. With `Animated` each frame would draw it anew. */
export function usePassingMotion(motion: PassingMotion, nonce: number, onDone?: () => void): PassingProps {
  const ref = useRef<View>(null);
  const finish = useEffectEvent(() => onDone?.());
  const play = useEffectEvent(() => {
    const { durationMs: duration, isSlowing } = motion;
    const easing = isSlowing ? SLOWING_CSS : 'linear';
    const run = (ref.current as unknown as Element).animate(framesOf(motion), { duration, easing });
    run.onfinish = finish;
    return () => run.cancel();
  });

  useLayoutEffect(() => guardTableAnimation(() => play()), [nonce]);
  // Before and after it.
  return { ref, style: { opacity: 0 } };
}
