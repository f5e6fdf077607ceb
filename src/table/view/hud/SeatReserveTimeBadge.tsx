import { StyleSheet, View } from 'react-native';
import { Text } from '../../../theme/Text';
import { typeset } from '../../../theme/typeset';
import { counted } from '../../../utils/counted';

interface SeatReserveTimeBadgeProps {
  /** Null for a player without a reserve. */
  seconds: number | null;
  /** The turn's own time is over: the reserve runs. */
  consuming?: boolean;
  /** Beside a large clock. */
  isLarge?: boolean;
}

export const SeatReserveTimeBadge = ({ seconds, consuming = false, isLarge }: SeatReserveTimeBadgeProps) =>
  seconds === null ? null : (
    <View
      accessible
      accessibilityRole="timer"
      accessibilityLabel={`Reserva ${counted(seconds, 'segundo', 'segundos')}`}
      style={[styles.pill, consuming ? styles.consuming : styles.idle, isLarge && styles.large]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.85}
        style={[styles.text, isLarge && styles.largeText]}
      >
        {`+${seconds}s`}
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  pill: {
    flexShrink: 0,
    maxWidth: 64,
    minHeight: 20,
    paddingHorizontal: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1.5,
  },
  large: { maxWidth: 96, minHeight: 30, paddingHorizontal: 10, borderRadius: 15 },
  idle: { backgroundColor: 'rgba(15,23,42,0.96)', borderColor: 'rgba(148,163,184,0.72)' },
  consuming: { backgroundColor: 'rgba(120,53,15,0.96)', borderColor: 'rgba(251,191,36,0.88)' },
  text: {
    color: '#f8fafc',
    ...typeset.small,
    fontWeight: '900',
    fontVariant: ['tabular-nums'],
  },
  largeText: typeset.money,
});
