import { StyleSheet, type TextProps, type TextStyle } from 'react-native';

/** What a browser's text size is called when nobody has changed it. */
const USUAL_PAGE_SIZE = 16;

/** A browser tells the size that its user reads at as that of the page, and leaves it to the page to follow. */
export function followPageSize({
  style,
  allowFontScaling,
  maxFontSizeMultiplier,
}: TextProps): TextProps['style'] {
  if (!allowFontScaling) return style;
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  const grow = (size?: number) =>
    size && `clamp(${size}px, ${size / USUAL_PAGE_SIZE}rem, ${size * Number(maxFontSizeMultiplier)}px)`;
  return [style, { fontSize: grow(fontSize), lineHeight: grow(lineHeight) } as unknown as TextStyle];
}
