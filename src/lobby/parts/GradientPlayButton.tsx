import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconArrowRight } from '../../theme/icons';
import { PLAY_FACE } from '../../theme/playFace';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface GradientPlayButtonProps {
  label: string;
  /** Tells a screen reader which of the many buttons this is. */
  accessibilityLabel: string;
  disabled?: boolean;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** "Jogar" and its like. */
const SHORT_LABEL = 6;

export const GradientPlayButton = ({
  label,
  accessibilityLabel,
  disabled = false,
  busy = false,
  style,
  onPress,
}: GradientPlayButtonProps) => (
  <EdgePressable
    face={disabled ? undefined : PLAY_FACE}
    accessibilityLabel={accessibilityLabel}
    disabled={disabled}
    busy={busy}
    hitSlop={2}
    style={[styles.button, disabled && styles.off, style]}
    clicks
    onPress={onPress}
  >
    <Text
      numberOfLines={1}
      style={[styles.label, label.length > SHORT_LABEL && styles.longLabel, disabled && styles.offLabel]}
    >
      {label}
    </Text>
    {!disabled && !busy && <IconArrowRight size={16} strokeWidth={2.6} />}
  </EdgePressable>
);

const styles = StyleSheet.create({
  button: {
    width: 92,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.md,
  },
  label: { color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  longLabel: typeset.hint,
  off: { opacity: 1, backgroundColor: dark.cardHi },
  offLabel: { color: dark.textSecond },
});
