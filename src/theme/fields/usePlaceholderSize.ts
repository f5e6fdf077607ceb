import { useWindowDimensions } from 'react-native';
import { MAX_TEXT_GROWTH } from '../Text';

export const FIELD_FONT_SIZE = 15;

/** Of the window: the screen's sides, the frame and its icon. */
const BESIDE_TEXT = 110;
/** Of the letters' size. */
const LETTER_WIDTH = 0.56;

/** A placeholder is the name of its field: on no phone, and at no size of its texts, may it be cut off. */
export function usePlaceholderSize(placeholder: string) {
  const { width } = useWindowDimensions();
  const fitting = (width - BESIDE_TEXT) / (placeholder.length * LETTER_WIDTH);
  const growth = Math.min(MAX_TEXT_GROWTH, Math.max(1, fitting / FIELD_FONT_SIZE));
  return { fontSize: Math.min(FIELD_FONT_SIZE, fitting), growth };
}
