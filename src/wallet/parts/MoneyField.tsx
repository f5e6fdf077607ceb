import { useId, type ComponentPropsWithRef } from 'react';
import { StyleSheet } from 'react-native';
import { FieldFrame } from '../../theme/fields/FieldFrame';
import { FIELD_ICON_COLOR, FIELD_PLACEHOLDER_COLOR } from '../../theme/fields/fieldLook';
import { typedTextStyle } from '../../theme/fields/typedTextStyle';
import { useFieldFocus } from '../../theme/fields/useFieldFocus';
import { usePlaceholderSize } from '../../theme/fields/usePlaceholderSize';
import { MAX_TEXT_GROWTH, Text, TextInput } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface MoneyFieldProps extends Omit<ComponentPropsWithRef<typeof TextInput>, 'style' | 'value'> {
  label?: string;
  value: string;
  placeholder: string;
}

/** An amount that is typed stands like every other sum: at the right, behind its sign. */
export function MoneyField({ label, value, placeholder, onFocus, onBlur, ...input }: MoneyFieldProps) {
  const errorId = useId();
  const [isFocused, focusHandlers] = useFieldFocus({ onFocus, onBlur });
  const { fontSize, growth } = usePlaceholderSize(placeholder);
  const isEmpty = value === '';
  return (
    <FieldFrame label={label} errorId={errorId} focused={isFocused}>
      {!isEmpty && (
        <Text aria-hidden style={styles.sign}>
          R$
        </Text>
      )}
      <TextInput
        keyboardType="decimal-pad"
        inputMode="decimal"
        autoComplete="off"
        {...input}
        accessibilityLabel={label ?? placeholder}
        value={value}
        placeholder={placeholder}
        placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
        cursorColor={colors.primaryLight}
        {...focusHandlers}
        maxFontSizeMultiplier={isEmpty ? growth : MAX_TEXT_GROWTH}
        style={[typedTextStyle, isEmpty ? { fontSize } : styles.amount]}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  sign: { color: FIELD_ICON_COLOR, ...typeset.text, fontWeight: '700' },
  amount: {
    fontSize: typeset.title.fontSize,
    fontWeight: '800',
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
});
