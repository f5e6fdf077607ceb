import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { guardTableAnimation } from '../tableGuards';
import type { Course, PassingMotion, PassingProps } from './passingMotion';

/** The browser moves the view by itself. With `Animated` each frame would draw it anew. */
export function usePassingMotion(motion: PassingMotion, nonce: number, onDone?: () => void): PassingProps {
  const ref = useRef<View>(null);
  const finish = useEffectEvent(() => onDone?.());
  const play = useEffectEvent(() => {
    const { durationMs, opacity, scale = [], offset = [], degrees = [] } = motion;
    const element = ref.current as unknown as Element;
    const follow = <Value>(property: string, course: Course<Value>, write: (value: Value) => string) =>
      element.animate(
        course.map(([share, value]) => ({ offset: share, [property]: write(value) })),
        durationMs,
      );
    const runs = [
      follow('opacity', opacity, String),
      follow('scale', scale, String),
      follow('translate', offset, ({ x, y }) => `${x}px ${y}px`),
      follow('rotate', degrees, (angle) => `${angle}deg`),
    ];
    runs[0].onfinish = finish;
    return () => runs.forEach((run) => run.cancel());
  });

  useEffect(() => guardTableAnimation(() => play()), [nonce]);
  // Before and after it.
  return { ref, style: { opacity: 0 } };
}
