import type { ComponentPropsWithRef } from 'react';
import { StyleSheet, Text as PlatformText, TextInput as PlatformTextInput } from 'react-native';

type TextProps = ComponentPropsWithRef<typeof PlatformText>;
type TextInputProps = ComponentPropsWithRef<typeof PlatformTextInput>;

// A layout holds at every font size of the system; an element that may grow says so itself.
const fixedSize = { allowFontScaling: false, maxFontSizeMultiplier: 1 };

export const Text = ({ style, ...props }: TextProps) => (
  <PlatformText {...fixedSize} {...props} style={[styles.face, style]} />
);

export const TextInput = ({ style, ...props }: TextInputProps) => (
  <PlatformTextInput {...fixedSize} {...props} style={[styles.face, style]} />
);

const styles = StyleSheet.create({ face: { fontFamily: 'Inter' } });
