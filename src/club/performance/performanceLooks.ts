import { StyleSheet } from 'react-native';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

const GAIN = '#4ADE80';

/** What has been won, lost, or neither. */
export const signColor = (value: number): string => (value > 0 ? GAIN : value < 0 ? colors.error : dark.text);

export const performanceTexts = StyleSheet.create({
  text: { color: dark.textSecond, ...typeset.hint, fontVariant: ['tabular-nums'] },
  strong: { fontWeight: '700' },
});
