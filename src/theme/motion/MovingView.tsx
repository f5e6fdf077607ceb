import type { RefObject } from 'react';
import { Animated, type View, type ViewStyle } from 'react-native';

/** For a view whose movements have a way of their own in a browser. */
export const MovingView = Animated.View;

/** What moves it. */
export interface MovingProps {
  ref?: RefObject<View | null>;
  style?: Animated.WithAnimatedObject<ViewStyle>;
}
