import type { ComponentProps } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GrowingTexts, MAX_TEXT_GROWTH, Text, TextInput } from '../Text';
import { colors, dark, radius } from '../tokens';
import { typeset } from '../typeset';
import { useHover } from '../useHover';
import { useIsNarrowWindow } from '../useIsNarrowWindow';
import { FIELD_PLACEHOLDER_COLOR, fieldLook } from './fieldLook';
import { useFieldFocus } from './useFieldFocus';

interface TextAreaProps extends Omit<
  ComponentProps<typeof TextInput>,
  'multiline' | 'editable' | 'style' | 'children'
> {
  /** For readers, where the placeholder does not name it. */
  label?: string;
  value: string;
  maxLength: number;
  /** The height of an empty one. */
  lines?: number;
  /** More of them scroll. */
  mostLines?: number;
  /** Its text is on the way: it takes no other, and keeps the focus, which a phone's keyboard goes with. */
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Whoever writes that much learns where it ends. */
const NEARLY_FULL = 0.9;

/** A field for running text: it grows with what is typed. */
export function TextArea({
  label,
  value,
  lines = 1,
  mostLines = 6,
  maxLength,
  busy = false,
  style,
  onChangeText,
  onFocus,
  onBlur,
  ...input
}: TextAreaProps) {
  const [focused, focusHandlers] = useFieldFocus({ onFocus, onBlur });
  const [hovered, hoverHandlers] = useHover();
  // A line for a message is no higher for the words that ask for one.
  const maxFontSizeMultiplier = value || lines > 1 ? MAX_TEXT_GROWTH : 1;
  const letters = useIsNarrowWindow() ? styles.smallLetters : styles.letters;
  return (
    <View
      {...hoverHandlers}
      style={[
        styles.frame,
        fieldLook({ hovered: hovered && !busy, focused, failed: false }),
        busy && styles.busy,
        style,
      ]}
    >
      <GrowingTexts value>
        <View>
          {/* Gives the field its height, which a browser does not do by itself. */}
          <Text
            aria-hidden
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            style={[letters, styles.measure, { minHeight: heightOf(lines), maxHeight: heightOf(mostLines) }]}
          >
            {`${value || (input.placeholder ?? '')}\u200B`}
          </Text>
          <TextInput
            accessibilityLabel={label ?? input.placeholder}
            placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
            cursorColor={colors.primaryLight}
            {...input}
            {...focusHandlers}
            value={value}
            maxLength={maxLength}
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            multiline
            aria-busy={busy || undefined}
            onChangeText={busy ? undefined : onChangeText}
            style={[letters, styles.text]}
          />
        </View>
        {value.length >= NEARLY_FULL * maxLength && (
          <Text style={styles.count}>{`${value.length} de ${maxLength} caracteres`}</Text>
        )}
      </GrowingTexts>
    </View>
  );
}

const LINE_HEIGHT = 21;
const PADDING = { paddingTop: 11, paddingHorizontal: 13, paddingBottom: 10 };

const heightOf = (lines: number) => lines * LINE_HEIGHT + PADDING.paddingTop + PADDING.paddingBottom;

const styles = StyleSheet.create({
  frame: {
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.32)',
    backgroundColor: '#0F2A0D',
  },
  busy: { opacity: 0.5 },
  letters: { ...PADDING, fontSize: 15, lineHeight: LINE_HEIGHT },
  smallLetters: { ...PADDING, fontSize: 14, lineHeight: LINE_HEIGHT },
  measure: { opacity: 0 },
  count: {
    marginTop: -4,
    marginBottom: 8,
    marginHorizontal: 13,
    color: dark.textQuiet,
    ...typeset.small,
    textAlign: 'right',
  },
  text: {
    ...StyleSheet.absoluteFill,
    color: '#E5FFE5',
    textAlignVertical: 'top',
    // The frame shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
