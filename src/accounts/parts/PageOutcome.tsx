import { StyleSheet } from 'react-native';
import { LiveText } from '../../theme/LiveText';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** What came of a form, in the place of its subtitle. Empty before that. */
export const PageOutcome = ({ text }: { text: string }) => <LiveText text={text} style={styles.text} />;

const styles = StyleSheet.create({
  // A page's fields begin 28 below its title, a subtitle 6.
  text: {
    color: dark.textQuiet,
    ...typeset.text,
    textAlign: 'center',
    alignSelf: 'center',
    // At most phones' own widths a line would end inside "e-mail".
    maxWidth: 296,
    marginTop: -22,
    marginBottom: 8,
  },
});
