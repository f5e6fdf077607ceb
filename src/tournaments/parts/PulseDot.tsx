import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { useReducedMotion } from '../../theme/motion/reducedMotion';

const HALF_BEAT_MS = 700;

/** Says that something is live. */
export function PulseDot({ color = '#F87171', isLive = true }: { color?: string; isLive?: boolean }) {
  const [opacity] = useState(() => new Animated.Value(1));
  const stands = useReducedMotion() || !isLive;
  useEffect(() => {
    if (stands) return undefined;
    const go = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: HALF_BEAT_MS, useNativeDriver });
    const loop = Animated.loop(Animated.sequence([go(0.25), go(1)]));
    loop.start();
    return () => {
      loop.stop();
      opacity.setValue(1);
    };
  }, [opacity, stands]);
  return <Animated.View style={[styles.dot, { backgroundColor: color, opacity }]} />;
}

const styles = StyleSheet.create({ dot: { width: 8, height: 8, borderRadius: 4 } });
