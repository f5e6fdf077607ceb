import { Animated } from 'react-native';

/** For a view whose movements have a way of their own in a browser. */
export const MovingView = Animated.View;
