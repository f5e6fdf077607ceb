import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { Face } from './EdgedFace';
import { EdgePressable } from './EdgePressable';
import { PLAY_FACE } from './playFace';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { colors, dark, fonts, radius } from './tokens';

type ButtonVariant = 'primary' | 'secondary' | 'ghost' | 'outline' | 'danger' | 'play' | 'quiet';
type ButtonSize = 'sm' | 'md' | 'lg';

interface ButtonLook {
  face?: Face;
  surface?: ViewStyle;
  label: TextStyle;
  spinner?: string;
}

const LOOKS: Record<ButtonVariant, ButtonLook> = {
  primary: {
    face: {
      colors: [colors.primaryLight, colors.primary],
      start: { x: 0, y: 0 },
      end: { x: 1, y: 1 },
      edge: '#0C6B24',
      edgeBelow: 3,
    },
    label: { color: colors.textOnPrimary, fontWeight: '700', letterSpacing: 0.5 },
    spinner: colors.textOnPrimary,
  },
  secondary: {
    surface: { backgroundColor: colors.bgCard, borderWidth: 1, borderColor: colors.border },
    label: { color: colors.textPrimary },
  },
  ghost: {
    surface: { borderWidth: 1, borderColor: colors.primary },
    label: { color: colors.primary },
    spinner: colors.primary,
  },
  outline: {
    surface: { borderWidth: 1, borderColor: colors.border },
    label: { color: colors.textSecondary },
  },
  // White on this red has a contrast of 2.8 : 1 only.
  danger: {
    face: { colors: [colors.error, colors.error], edge: '#9C3434', edgeBelow: 3 },
    label: { color: '#2A0808', fontWeight: '700' },
  },
  /** Leads to a table; a list may show many. */
  play: {
    face: PLAY_FACE,
    label: { color: colors.textPrimary, fontWeight: '700' },
  },
  /** The second way out, beside a main button. */
  quiet: {
    surface: { borderWidth: 1, borderColor: dark.borderHi },
    label: { color: colors.textSecondary },
  },
};

// On a tablet, too, the texts around a button keep a phone's size.
const SIZES: Record<ButtonSize, { padding: ViewStyle; fontSize: number }> = {
  sm: { padding: { paddingVertical: 8, paddingHorizontal: 16 }, fontSize: Math.min(fonts.sizes.sm, 14) },
  md: { padding: { paddingVertical: 14, paddingHorizontal: 24 }, fontSize: Math.min(fonts.sizes.md, 16) },
  lg: { padding: { paddingVertical: 18, paddingHorizontal: 32 }, fontSize: Math.min(fonts.sizes.lg, 18) },
};

interface ButtonProps {
  title: string;
  onPress: () => void;
  variant?: ButtonVariant;
  size?: ButtonSize;
  loading?: boolean;
  /** The same, told by its title. */
  busy?: boolean;
  disabled?: boolean;
  /** Makes no click. */
  silent?: boolean;
  /** Drawings beside the label. */
  before?: ReactNode;
  after?: ReactNode;
  /** Where the title alone does not say what the button does. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
  id?: string;
}

export function Button({
  title,
  onPress,
  variant = 'primary',
  size = 'md',
  loading = false,
  busy = false,
  disabled = false,
  silent = false,
  before,
  after,
  accessibilityLabel = title,
  style,
  textStyle,
  testID,
  id,
}: ButtonProps) {
  const look: ButtonLook | undefined = LOOKS[variant];
  const { padding, fontSize } = SIZES[size];
  const lineHeight = Math.round(fontSize * 1.2);

  return (
    <EdgePressable
      face={look?.face}
      clicks={!silent}
      onPress={onPress}
      disabled={disabled}
      busy={busy || loading}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
      id={id}
      style={[styles.button, padding, look?.surface, style]}
    >
      {loading ? (
        // As high as the label, so that the button keeps its size.
        <Spinner
          isTold
          size={22}
          color={look?.spinner ?? colors.textPrimary}
          style={{ height: lineHeight }}
        />
      ) : (
        <>
          {before}
          <Text style={[styles.label, { fontSize, lineHeight }, look?.label, textStyle]}>{title}</Text>
          {after}
        </>
      )}
    </EdgePressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: radius.md,
  },
  label: { fontWeight: '600', textAlign: 'center', flexShrink: 1 },
});
