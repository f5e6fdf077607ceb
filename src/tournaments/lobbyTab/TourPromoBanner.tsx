import { Image, StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { litAt } from '../../theme/litFromAbove';

/** Above the tournaments of the lobby. */
export const TourPromoBanner = () => (
  <View style={styles.banner}>
    <Image source={require('../../../assets/tournaments/banner-torneios.png')} style={styles.picture} />
    <Text style={styles.title}>
      TORNEIOS <Text style={styles.name}>PEDRAVOX</Text>
    </Text>
    <Text style={styles.line}>Mais jogos. Mais emoção. Mais prêmios.</Text>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    height: 88,
    overflow: 'hidden',
    paddingTop: 33,
    paddingLeft: 13,
    borderWidth: 1,
    borderColor: '#2A6548',
    borderRadius: 12,
    ...litAt(115, '#16402D', '#0F2B20 55%', '#0B1D17'),
  },
  picture: { position: 'absolute', top: -1, right: -1, width: 336, height: 88 },
  title: { color: dark.text, fontSize: 17, lineHeight: 21, fontWeight: '800', letterSpacing: 0.2 },
  name: { color: '#7CE3A4' },
  line: { marginTop: 2, color: dark.textQuiet, fontSize: 12, lineHeight: 16 },
});
