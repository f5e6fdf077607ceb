import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { animateTo } from '../../theme/motion/animateTo';
import { dark } from '../../theme/tokens';

const FILL_MS = 160;

/** Shows how far something has come, from 0 to 1. */
export function FillLine({ share, style }: { share: number; style: StyleProp<ViewStyle> }) {
  const [scaleX] = useState(() => new Animated.Value(share));
  useEffect(() => animateTo(scaleX, share, FILL_MS), [scaleX, share]);
  return (
    <View style={[styles.track, style]}>
      <Animated.View style={[styles.filled, { transform: [{ scaleX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.14)' },
  filled: { ...StyleSheet.absoluteFill, transformOrigin: 'left', backgroundColor: dark.greenBright },
});
