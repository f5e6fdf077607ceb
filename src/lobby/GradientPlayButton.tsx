import { StyleSheet } from 'react-native';
import type { Face } from '../theme/EdgedFace';
import { EdgePressable } from '../theme/EdgePressable';
import { IconArrowRight } from '../theme/icons';
import { sfx } from '../theme/sound/sfx';
import { Text } from '../theme/Text';
import { colors, radius } from '../theme/tokens';

interface GradientPlayButtonProps {
  label: string;
  /** Tells a screen reader which of the many buttons this is. */
  accessibilityLabel: string;
  disabled: boolean;
  fullWidth?: boolean;
  onPress: () => void;
}

const FACE: Face = {
  colors: ['#1A8747', '#0E6A33'],
  edge: '#05391B',
  edgeBelow: 2,
  topLight: 'rgba(255,255,255,0.35)',
};

export const GradientPlayButton = ({
  label,
  accessibilityLabel,
  disabled,
  fullWidth = false,
  onPress,
}: GradientPlayButtonProps) => (
  <EdgePressable
    face={FACE}
    accessibilityLabel={accessibilityLabel}
    disabled={disabled}
    hitSlop={2}
    style={[styles.button, fullWidth && styles.fullWidth]}
    onPress={() => {
      sfx.buttonClick();
      onPress();
    }}
  >
    <Text numberOfLines={1} style={[styles.label, disabled && styles.disabledLabel]}>
      {label}
    </Text>
    {!disabled && <IconArrowRight size={16} strokeWidth={2.6} />}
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
  fullWidth: { width: '100%' },
  label: { color: colors.textPrimary, fontSize: 15, fontWeight: '700' },
  // These words are longer than "Jogar".
  disabledLabel: { fontSize: 13 },
});
