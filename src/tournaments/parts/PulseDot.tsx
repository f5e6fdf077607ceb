import { StyleSheet } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { usePulse } from '../../theme/motion/usePulse';

/** Says that something is live. */
export function PulseDot({ color = '#F87171', isLive = true }: { color?: string; isLive?: boolean }) {
  const pulse = usePulse(isLive);
  return <MovingView ref={pulse.ref} style={[styles.dot, { backgroundColor: color }, pulse.style]} />;
}

const styles = StyleSheet.create({ dot: { width: 8, height: 8, borderRadius: 4 } });
