import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { LiveText } from '../LiveText';
import { colors } from '../tokens';
import { typeset } from '../typeset';

/** What is wrong, at the field or above the button of its form. */
export const FieldError = ({ style, ...text }: ComponentProps<typeof LiveText>) => (
  <LiveText {...text} style={[styles.error, style]} />
);

const styles = StyleSheet.create({
  error: { color: colors.error, ...typeset.hint, fontWeight: '600' },
});
