import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { guardTableAnimation } from '../session/tableGuards';
import type { Course, PassingMotion, PassingProps } from './passingMotion';

const SLOWING = Easing.out(Easing.cubic);

/** Plays the motion, and plays it again for every new nonce. `onDone` hears only of an end that was reached. */
export function usePassingMotion(motion: PassingMotion, nonce: number, onDone?: () => void): PassingProps {
  const { durationMs, opacity, scale, offset, degrees, isSlowing = false } = motion;
  const [progress] = useState(() => new Animated.Value(0));
  const finish = useEffectEvent(() => onDone?.());

  useEffect(
    () =>
      guardTableAnimation(() => {
        progress.setValue(0);
        const run = Animated.timing(progress, {
          toValue: 1,
          duration: durationMs,
          easing: isSlowing ? SLOWING : Easing.linear,
          useNativeDriver,
          isInteraction: false,
        });
        run.start(({ finished }) => {
          if (finished) finish();
        });
        return () => run.stop();
      }),
    [progress, durationMs, isSlowing, nonce],
  );

  const follow = <Value>(course: Course<Value>, read: (value: Value) => number | string) =>
    progress.interpolate({
      inputRange: course.map(([share]) => share),
      outputRange: course.map(([, value]) => read(value)) as number[] | string[],
    });
  return {
    style: {
      opacity: follow(opacity, Number),
      transform: [
        ...(offset
          ? [{ translateX: follow(offset, ({ x }) => x) }, { translateY: follow(offset, ({ y }) => y) }]
          : []),
        ...(degrees ? [{ rotate: follow(degrees, (angle) => `${angle}deg`) }] : []),
        ...(scale ? [{ scale: follow(scale, Number) }] : []),
      ],
    },
  };
}
