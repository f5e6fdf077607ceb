import type { TextStyle } from 'react-native';
import { FIELD_FONT_SIZE } from './usePlaceholderSize';

/** Of what is typed into a `FieldFrame`. */
export const typedTextStyle = {
  flex: 1,
  minWidth: 0,
  height: '100%',
  paddingVertical: 0,
  color: '#E5FFE5',
  fontSize: FIELD_FONT_SIZE,
  // The frame shows the focus; only a solid outline heeds its width in browsers.
  outlineStyle: 'solid',
  outlineWidth: 0,
} as const satisfies TextStyle;
