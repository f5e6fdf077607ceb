import { StyleSheet } from 'react-native';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** What the steps of the wizard share. */
export const stepStyles = StyleSheet.create({
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  /** Breaks in the middle. */
  twoLines: { maxWidth: 210 },
  main: { minHeight: 50 },
  /** It can be pressed and then says what is missing. */
  blocked: { opacity: 0.5 },
});
