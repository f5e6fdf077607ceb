import type { RefObject } from 'react';
import type { Animated, View } from 'react-native';

interface Beat {
  toValue: number;
  duration: number;
  /** Starts at full speed. */
  isSudden?: boolean;
}

/** What a view goes through from 1 and back, over and over. */
export interface Pulse {
  of: 'scale' | 'opacity';
  beats: readonly Beat[];
}

/** For the view that pulses. */
export interface PulsingProps {
  ref?: RefObject<View | null>;
  style?: { opacity: Animated.Value } | { transform: [{ scale: Animated.Value }] };
}

export const CALM_PULSE: Pulse = {
  of: 'scale',
  beats: [
    { toValue: 1.03, duration: 700 },
    { toValue: 1, duration: 700 },
  ],
};
