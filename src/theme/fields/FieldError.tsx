import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { LiveText } from '../LiveText';
import { colors } from '../tokens';
import { typeset } from '../typeset';

/** What is wrong, at the field or above the button of its form. */
export const FieldError = ({ text, style }: { text?: string; style?: StyleProp<TextStyle> }) => (
  <LiveText text={text} style={[styles.error, style]} />
);

const styles = StyleSheet.create({
  error: { color: colors.error, ...typeset.hint, fontWeight: '600' },
});
