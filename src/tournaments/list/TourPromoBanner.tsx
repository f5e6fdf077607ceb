import { Image, StyleSheet, View } from 'react-native';
import { litAt, litFromAbove } from '../../theme/litFromAbove';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** Above the tournaments of the lobby. */
export const TourPromoBanner = () => (
  <View style={styles.banner}>
    <View style={styles.drawing}>
      <View style={styles.beside}>
        <View style={styles.fade} />
      </View>
      <Image source={require('../../../assets/tournaments/banner-torneios.png')} style={styles.picture} />
    </View>
    <Text style={styles.title}>
      TORNEIOS <Text style={styles.name}>PEDRAVOX</Text>
    </Text>
    <Text style={styles.line}>Mais jogos. Mais emoção. Mais{'\u00A0'}prêmios.</Text>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    height: 88,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    paddingLeft: 13,
    // The cup stands there.
    paddingRight: 78,
    paddingBottom: 13,
    borderWidth: 1,
    borderColor: '#2A6548',
    borderRadius: 12,
    // Goes on where the picture ends.
    ...litFromAbove('#1A4E36', '#164530 35%', '#103323'),
  },
  drawing: {
    position: 'absolute',
    top: -1,
    right: -1,
    left: -1,
    flexDirection: 'row',
    justifyContent: 'flex-end',
  },
  // The room that a wide window leaves beside the picture: as far as it reaches, the flags fade into the ground.
  beside: { flex: 1, zIndex: 1 },
  fade: {
    position: 'absolute',
    left: '100%',
    width: '100%',
    maxWidth: 90,
    height: 26,
    ...litAt(90, '#194D35', 'rgba(25,77,53,0)'),
  },
  picture: { width: 336, height: 88 },
  title: { marginRight: -30, color: dark.text, ...typeset.money, fontWeight: '800', letterSpacing: 0.2 },
  name: { color: '#7CE3A4' },
  line: { marginTop: 2, color: dark.textQuiet, ...typeset.small },
});
