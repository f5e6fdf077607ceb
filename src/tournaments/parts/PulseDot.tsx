import { Animated, StyleSheet } from 'react-native';
import { usePulse } from '../../theme/motion/usePulse';

/** Says that something is live. */
export const PulseDot = ({ color = '#F87171', isLive = true }: { color?: string; isLive?: boolean }) => (
  <Animated.View style={[styles.dot, { backgroundColor: color, opacity: usePulse(isLive) }]} />
);

const styles = StyleSheet.create({ dot: { width: 8, height: 8, borderRadius: 4 } });
