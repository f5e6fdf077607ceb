import { Image, StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatHowToEarnRows } from './howToEarn';

const DRAWINGS = {
  achievements: require('../../../assets/profile/emblems/badge-primeira-vitoria.png'),
  league: require('../../../assets/profile/ranks/gold.png'),
  tournaments: require('../../../assets/images/trofeu.png'),
};

interface HowToEarnPanelProps {
  visible: boolean;
  /** The server's lines; null until they have come. */
  howToEarn: readonly string[] | null;
  onClose: () => void;
}

export function HowToEarnPanel({ visible, howToEarn, onClose }: HowToEarnPanelProps) {
  const rows = formatHowToEarnRows(howToEarn ?? []);
  const noRows = howToEarn ? 'Em breve traremos mais formas de ganhar moedas.' : 'Carregando…';
  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <DialogCard
        title="Como ganhar moedas?"
        text={rows.length ? undefined : noRows}
        second={{ title: 'Fechar', silent: true, onPress: onClose }}
        style={styles.card}
      >
        {rows.map(({ source, title, text }, index) => (
          <View key={index} style={styles.row}>
            <Image source={DRAWINGS[source]} resizeMode="contain" style={styles.drawing} />
            <Text style={styles.text}>
              <Text style={styles.title}>{title}:</Text> {text}
            </Text>
          </View>
        ))}
      </DialogCard>
      <DialogBackdrop hasCloseButton onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: 380 },
  row: { flexDirection: 'row', gap: 10, marginBottom: 12 },
  drawing: { width: 26, height: 26 },
  text: { flex: 1, color: dark.textQuiet, ...typeset.note },
  title: { color: dark.text, fontWeight: '700' },
});
