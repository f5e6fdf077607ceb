import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GrowingTexts, TextInput } from '../Text';
import { radius } from '../tokens';
import { useHover } from '../useHover';
import { FIELD_PLACEHOLDER_COLOR, fieldLook } from './fieldLook';

interface TextAreaProps {
  label: string;
  placeholder?: string;
  value: string;
  onChangeText: (text: string) => void;
  maxLength: number;
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A field for several lines of running text. More of them scroll. */
export function TextArea({ label, editable = true, style, ...input }: TextAreaProps) {
  const [focused, setFocused] = useState(false);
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
        <TextInput
          {...input}
          accessibilityLabel={label}
          placeholderTextColor={FIELD_PLACEHOLDER_COLOR}
          multiline
          editable={editable}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={styles.text}
        />
      </GrowingTexts>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    height: 88,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.32)',
    backgroundColor: '#0F2A0D',
  },
  off: { opacity: 0.5 },
  text: {
    flex: 1,
    paddingVertical: 12,
    paddingHorizontal: 14,
    color: '#E5FFE5',
    fontSize: 15,
    lineHeight: 21,
    textAlignVertical: 'top',
    // The frame shows the focus; only a solid outline heeds its width in browsers.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
