import { StyleSheet } from 'react-native';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** What the cards of the identity check share. */
export const cardStyles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title },
  text: { marginTop: 6, color: dark.textQuiet, ...typeset.text },
  centred: { textAlign: 'center' },
  field: { marginTop: 16 },
  main: { minHeight: 50, paddingVertical: 4, marginTop: 16 },
  /** Below another one. */
  second: { minHeight: 46, paddingVertical: 4, marginTop: 13 },
  /** The one button of its card. */
  only: { minHeight: 46, paddingVertical: 4, marginTop: 20 },
});
