import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import { useGameTable } from '../../session/GameTableProvider';
import { guardTableAnimation } from '../../session/tableGuards';
import { CALM_PULSE, type PulsingProps } from './pulse';

const SUDDEN = Easing.out(Easing.quad);

/** Moves a view that waits for a player, unless the device is set to less motion. */
export function useTurnPulse(active: boolean, { of, beats } = CALM_PULSE): PulsingProps {
  const [value] = useState(() => new Animated.Value(1));
  const { presentation } = useGameTable();
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (!active || presentation.isStill) return undefined;
        const steps = beats.map(({ isSudden, ...beat }) =>
          Animated.timing(value, { ...beat, easing: isSudden ? SUDDEN : undefined, useNativeDriver }),
        );
        const loop = Animated.loop(Animated.sequence(steps));
        loop.start();
        return () => {
          loop.stop();
          value.setValue(1);
        };
      }),
    [active, presentation, beats, value],
  );
  return { style: of === 'opacity' ? { opacity: value } : { transform: [{ scale: value }] } };
}
