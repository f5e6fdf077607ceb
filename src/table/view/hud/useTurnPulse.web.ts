import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useGameTable } from '../../session/GameTableProvider';
import { guardTableAnimation } from '../../session/tableGuards';
import { CALM_PULSE, type Pulse, type PulsingProps } from './pulse';

function startPulse(element: Element, { of, beats }: Pulse): Animation {
  const duration = beats.reduce((sum, beat) => sum + beat.duration, 0);
  let passed = 0;
  const frames = beats.map((beat, index): Keyframe => {
    const offset = passed / duration;
    passed += beat.duration;
    const value = index === 0 ? 1 : beats[index - 1].toValue;
    return { [of]: value, offset, easing: beat.isSudden ? 'ease-out' : 'ease-in-out' };
  });
  return element.animate([...frames, { [of]: 1 }], { duration, iterations: Infinity });
}

/** The browser moves the view by itself. With `Animated` each frame would draw it anew. */
export function useTurnPulse(active: boolean, pulse = CALM_PULSE): PulsingProps {
  const ref = useRef<View>(null);
  const { presentation } = useGameTable();
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (!active || presentation.isStill) return undefined;
        const motion = startPulse(ref.current as unknown as Element, pulse);
        return () => motion.cancel();
      }),
    [active, presentation, pulse],
  );
  return { ref };
}
