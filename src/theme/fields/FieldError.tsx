import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { LiveText } from '../LiveText';
import { colors } from '../tokens';

/** What is wrong, at the field or above the button of its form. */
export const FieldError = ({ text, style }: { text?: string; style?: StyleProp<TextStyle> }) => (
  <LiveText text={text} style={[styles.error, style]} />
);

const styles = StyleSheet.create({
  error: { color: colors.error, fontSize: 13, lineHeight: 18, fontWeight: '600' },
});
