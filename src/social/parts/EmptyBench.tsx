import { Image, StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';

/** Where nobody has written yet. A small one says it without words. */
export const EmptyBench = ({ text }: { text?: string }) => (
  <View style={styles.place}>
    <Image
      aria-hidden
      source={require('../../../assets/social/banco.png')}
      style={text ? styles.bench : styles.smallBench}
    />
    {text && <Text style={styles.text}>{joinLastWords(text)}</Text>}
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', gap: 10, paddingVertical: 16, paddingHorizontal: 24 },
  bench: { width: 200, height: 120 },
  smallBench: { width: 96, height: 58 },
  text: { color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
});
