import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { isTablet } from '../../../theme/scale';
import { Text } from '../../../theme/Text';
import { colors, fonts } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { counted } from '../../../utils/counted';
import type { PulsingProps } from './pulse';
import { timerStyleForSeconds } from './timerStyleForSeconds';

interface TurnTimerBadgeProps {
  seconds: number;
  isOwn?: boolean;
  /** Of a circle beside a card. Without one it is a small pill on the corner of an avatar. */
  diameter?: number;
  pulse: PulsingProps;
  style?: StyleProp<ViewStyle>;
}

export const TurnTimerBadge = ({ seconds, isOwn = false, diameter, pulse, style }: TurnTimerBadgeProps) => (
  <MovingView
    ref={pulse.ref}
    accessible
    accessibilityRole="timer"
    accessibilityLabel={counted(seconds, 'segundo', 'segundos')}
    style={[
      styles.badge,
      diameter ? { width: diameter, height: diameter, borderRadius: diameter / 2 } : styles.pill,
      timerStyleForSeconds(seconds, isOwn),
      pulse.style,
      style,
    ]}
  >
    <Text style={[styles.text, diameter ? styles.large : styles.small]}>{seconds}</Text>
  </MovingView>
);

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 2.5 },
  pill: { minWidth: 22, height: 20, paddingHorizontal: 3, borderRadius: 10, borderWidth: 2 },
  text: { color: colors.textPrimary, fontWeight: '900', fontVariant: ['tabular-nums'] },
  small: typeset.tiny,
  large: { fontSize: isTablet ? fonts.sizes.xxl : fonts.sizes.lg },
});
