import { StyleSheet, type ViewStyle } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { seatColors } from '../seats/seatColors';
import type { Pulse } from './pulse';
import { useTurnPulse } from './useTurnPulse';

const SHINE: Pulse = {
  of: 'opacity',
  beats: [
    { toValue: 0.6, duration: 700 },
    { toValue: 1, duration: 700 },
  ],
};

interface TurnGlowProps {
  isOpponent: boolean;
  borderRadius?: number;
}

/** Behind the avatar or the card on turn. It alone pulses: letters that grow and shrink would shimmer. */
export function TurnGlow({ isOpponent, borderRadius = 999 }: TurnGlowProps) {
  const pulse = useTurnPulse(true, SHINE);
  return (
    <MovingView
      ref={pulse.ref}
      style={[styles.glow, { borderRadius }, isOpponent ? styles.opponent : styles.own, pulse.style]}
    />
  );
}

const glow = (isOpponent: boolean): ViewStyle => ({
  boxShadow: [
    {
      offsetX: 0,
      offsetY: 0,
      blurRadius: 12,
      spreadDistance: isOpponent ? 2 : 0,
      color: `${seatColors(isOpponent).glow}e6`,
    },
  ],
});

const styles = StyleSheet.create({
  glow: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  own: glow(false),
  opponent: glow(true),
});
