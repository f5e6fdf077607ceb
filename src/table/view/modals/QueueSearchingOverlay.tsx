import { StyleSheet, View } from 'react-native';
import { Button } from '../../../theme/Button';
import { Glow } from '../../../theme/Glow';
import { modalCardStyle } from '../../../theme/modalSizing';
import { isTablet } from '../../../theme/scale';
import { Text } from '../../../theme/Text';
import { colors, dark } from '../../../theme/tokens';
import { SearchRing } from './SearchRing';

const GLOW_SIDE = 340;

/** Lies over everything while the player waits for company. */
export const QueueSearchingOverlay = ({ onCancel }: { onCancel: () => void }) => (
  <View accessibilityViewIsModal style={styles.veil}>
    <View style={[modalCardStyle(), styles.card]}>
      <Glow color={dark.greenBright} size={GLOW_SIDE} strength={0.26} style={styles.glow} />
      <SearchRing />
      <Text accessibilityRole="header" style={styles.title}>
        Procurando partida...
      </Text>
      <Text style={styles.text}>Aguardando outro jogador…</Text>
      <Button title="Cancelar busca" variant="quiet" onPress={onCancel} style={styles.cancel} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    zIndex: 50,
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.75)',
  },
  card: {
    maxWidth: isTablet ? 540 : 360,
    alignItems: 'center',
    padding: 20,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  // Centred on the ring.
  glow: { position: 'absolute', top: -102, left: '50%', marginLeft: -GLOW_SIDE / 2, pointerEvents: 'none' },
  title: { marginTop: 16, color: colors.textPrimary, fontSize: 20, lineHeight: 26, fontWeight: '800' },
  text: { marginTop: 4, color: dark.textMid, fontSize: 15, lineHeight: 22 },
  cancel: { alignSelf: 'stretch', minHeight: 46, marginTop: 16 },
});
