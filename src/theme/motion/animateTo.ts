import { Animated, Easing, Platform } from 'react-native';

/** A browser has no driver of its own. */
export const useNativeDriver = Platform.OS !== 'web';

/** Things are set down: they slow towards their place and never swing past it. Returns what stops the way. */
export function animateTo(
  value: Animated.Value,
  toValue: number,
  durationMs: number,
  easing = Easing.out(Easing.cubic),
): () => void {
  const motion = Animated.timing(value, {
    toValue,
    duration: durationMs,
    easing,
    useNativeDriver,
  });
  motion.start();
  return () => motion.stop();
}
