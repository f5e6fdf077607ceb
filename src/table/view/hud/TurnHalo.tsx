import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, type ColorValue } from 'react-native';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import { TURN_HALO_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../session/tableGuards';

interface TurnHaloProps {
  active: boolean;
  borderRadius: number;
  borderColor: ColorValue;
  borderWidth?: number;
}

/** Frames the card on turn. Its glow is the card's own. */
export function TurnHalo({ active, borderRadius, borderColor, borderWidth = 2 }: TurnHaloProps) {
  const [opacity] = useState(() => new Animated.Value(active ? 1 : 0));
  useEffect(
    () =>
      guardTableAnimation(() => {
        const fade = Animated.timing(opacity, {
          toValue: active ? 1 : 0,
          duration: TURN_HALO_MS,
          easing: Easing.linear,
          useNativeDriver,
        });
        fade.start();
        return () => fade.stop();
      }),
    [active, opacity],
  );
  return <Animated.View style={[styles.halo, { borderRadius, borderColor, borderWidth, opacity }]} />;
}

const styles = StyleSheet.create({ halo: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
