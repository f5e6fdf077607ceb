import type { ComponentProps } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GrowingTexts, Text, TextInput } from '../Text';
import { colors, radius } from '../tokens';
import { useHover } from '../useHover';
import { FIELD_PLACEHOLDER_COLOR, fieldLook } from './fieldLook';
import { useFieldFocus } from './useFieldFocus';

interface TextAreaProps extends Omit<ComponentProps<typeof TextInput>, 'multiline' | 'style' | 'children'> {
  /** For readers, where the placeholder does not name it. */
  label?: string;
  value: string;
  /** The height of an empty one. */
  lines?: number;
  /** More of them scroll. */
  mostLines?: number;
  style?: StyleProp<ViewStyle>;
}

/** A field for running text: it grows with what is typed. */
export function TextArea({
  label,
  value,
  lines = 1,
  mostLines = 6,
  editable = true,
  style,
  onFocus,
  onBlur,
  ...input
}: TextAreaProps) {
  const [focused, focusHandlers] = useFieldFocus({ onFocus, onBlur });
  const [hovered, hoverHandlers] = useHover();
  return (
    <View
      {...hoverHandlers}
      style={[
        styles.frame,
        fieldLook({ hovered: hovered && editable, focused, failed: false }),
        !editable && styles.off,
        style,
      ]}
    >
      <GrowingTexts value>
        {/* Gives the field its height, which a browser does not do by itself. */}
        <Text
          aria-hidden
          style={[styles.measure, { minHeight: heightOf(lines), maxHeight: heightOf(mostLines) }]}
        >
          {`${value}\u200B`}
        </Text>
        <TextInput
          accessibilityLabel={label ?? input.placeholder}
          placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
          cursorColor={colors.primaryLight}
          {...input}
          {...focusHandlers}
          value={value}
          multiline
          editable={editable}
          style={styles.text}
        />
      </GrowingTexts>
    </View>
  );
}

const LINE_HEIGHT = 21;
const PADDING = 12;

const heightOf = (lines: number) => lines * LINE_HEIGHT + 2 * PADDING;

const letters = {
  paddingVertical: PADDING,
  paddingHorizontal: 14,
  fontSize: 15,
  lineHeight: LINE_HEIGHT,
} as const;

const styles = StyleSheet.create({
  frame: {
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.32)',
    backgroundColor: '#0F2A0D',
  },
  off: { opacity: 0.5 },
  measure: { ...letters, opacity: 0 },
  text: {
    ...StyleSheet.absoluteFill,
    ...letters,
    color: '#E5FFE5',
    textAlignVertical: 'top',
    // The frame shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
