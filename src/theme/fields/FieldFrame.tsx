import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon, type NamedIcon } from '../icons';
import { GrowingTexts, Text } from '../Text';
import { dark, radius } from '../tokens';
import { typeset } from '../typeset';
import { useHover } from '../useHover';
import { FieldError } from './FieldError';
import { FIELD_ICON_COLOR, fieldLook } from './fieldLook';

export interface FieldFrameProps {
  icon?: NamedIcon;
  label?: string;
  error?: string;
  /** What holds the value is described by it: readers say the error at the field. */
  errorId: string;
  /** A check, a spinner or a small button. */
  end?: ReactNode;
  focused?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A form field around whatever holds its value: `FormField` puts a text input inside, a picker its choice. */
export function FieldFrame({
  icon,
  label,
  error,
  errorId,
  end,
  focused = false,
  disabled = false,
  style,
  children,
}: FieldFrameProps) {
  const [hovered, hoverHandlers] = useHover();
  return (
    <View style={[disabled && styles.disabled, style]}>
      <GrowingTexts value>
        {label ? <Text style={styles.label}>{label}</Text> : null}
        <View
          {...hoverHandlers}
          style={[styles.row, fieldLook({ hovered: hovered && !disabled, focused, failed: !!error })]}
        >
          {icon && <Icon icon={icon} size={20} color={FIELD_ICON_COLOR} />}
          {children}
          {end}
        </View>
        <FieldError id={errorId} text={error} style={styles.error} />
      </GrowingTexts>
    </View>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  label: { color: dark.textSecond, ...typeset.small, fontWeight: '600', marginBottom: 5 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 52,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.32)',
    backgroundColor: '#0F2A0D',
  },
  error: { ...typeset.small, marginTop: 5 },
});
