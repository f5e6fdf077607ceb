import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../../theme/animateTo';
import { guardTableAnimation } from '../../tableGuards';

/** The values that a pulse goes through, over and over. */
export type Pulse = readonly Pick<Animated.TimingAnimationConfig, 'toValue' | 'duration' | 'easing'>[];

const CALM: Pulse = [
  { toValue: 1.03, duration: 700 },
  { toValue: 1, duration: 700 },
];

/** The scale, or the opacity, of a view that waits for a player; 1 while it does not. */
export function useTurnPulse(active: boolean, pulse = CALM): Animated.Value {
  const [value] = useState(() => new Animated.Value(1));
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (!active) return undefined;
        const loop = Animated.loop(
          Animated.sequence(pulse.map((beat) => Animated.timing(value, { ...beat, useNativeDriver }))),
        );
        loop.start();
        return () => {
          loop.stop();
          value.setValue(1);
        };
      }),
    [active, pulse, value],
  );
  return value;
}
