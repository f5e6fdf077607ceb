import { useId, useState } from 'react';
import { StyleSheet, View, type KeyboardTypeOptions, type StyleProp, type ViewStyle } from 'react-native';
import { IconEye, IconEyeOff } from '../icons';
import { GrowingTexts, Text, TextInput } from '../Text';
import { colors, fonts, radius, spacing } from '../tokens';
import { useHover } from '../useHover';
import { FieldError } from './FieldError';
import { FIELD_ICON_COLOR, FIELD_PLACEHOLDER_COLOR, fieldLook } from './fieldLook';
import { RevealButton } from './RevealButton';

interface InputProps {
  label?: string;
  placeholder?: string;
  value: string;
  onChangeText: (text: string) => void;
  secureTextEntry?: boolean;
  keyboardType?: KeyboardTypeOptions;
  error?: string;
  style?: StyleProp<ViewStyle>;
  autoCapitalize?: 'none' | 'sentences' | 'words' | 'characters';
  maxLength?: number;
  editable?: boolean;
  compact?: boolean;
}

export function Input({
  label,
  placeholder,
  value,
  onChangeText,
  secureTextEntry = false,
  keyboardType = 'default',
  error,
  style,
  autoCapitalize = 'none',
  maxLength,
  editable = true,
  compact = false,
}: InputProps) {
  const errorId = useId();
  const [focused, setFocused] = useState(false);
  const [revealed, setRevealed] = useState(false);
  const [hovered, hoverHandlers] = useHover();

  return (
    <View style={[styles.container, style]}>
      <GrowingTexts value>
        {label ? <Text style={styles.label}>{label}</Text> : null}
        <View {...hoverHandlers} style={[styles.row, fieldLook({ hovered, focused, failed: !!error })]}>
          <TextInput
            value={value}
            onChangeText={onChangeText}
            placeholder={placeholder}
            placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
            accessibilityLabel={label || placeholder}
            secureTextEntry={secureTextEntry && !revealed}
            keyboardType={keyboardType}
            autoCapitalize={autoCapitalize}
            maxLength={maxLength}
            editable={editable}
            aria-invalid={!!error}
            aria-describedby={errorId}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[styles.text, compact && styles.compactText]}
          />
          {secureTextEntry && (
            <RevealButton
              revealed={revealed}
              onReveal={setRevealed}
              icon={revealed ? IconEyeOff : IconEye}
              color={FIELD_ICON_COLOR}
            />
          )}
        </View>
        <FieldError id={errorId} text={error} style={styles.error} />
      </GrowingTexts>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%' },
  label: {
    color: colors.textSecondary,
    fontSize: fonts.sizes.sm,
    fontWeight: '500',
    marginBottom: spacing.xs,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '#0f2a0d',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    paddingHorizontal: spacing.md,
  },
  text: {
    flex: 1,
    minWidth: 0,
    color: '#e5ffe5',
    fontSize: fonts.sizes.md,
    paddingVertical: 14,
    // The row shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  compactText: { fontSize: fonts.sizes.sm, paddingVertical: 9 },
  error: { fontSize: fonts.sizes.xs, lineHeight: 15, marginTop: spacing.xs },
});
