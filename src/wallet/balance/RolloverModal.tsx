import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCross } from '../../theme/dialogs/DialogCross';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { FadingScroll } from '../../theme/FadingScroll';
import { IconInfo } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';

const Amber = ({ children }: { children: string }) => <Text style={styles.amber}>{children}</Text>;
const Green = ({ children }: { children: string }) => <Text style={styles.green}>{children}</Text>;
const Dimmed = ({ children }: { children: string }) => <Text style={styles.dimmed}>{children}</Text>;

const RULES = [
  <>
    A liberação vale só para o <Amber>bônus</Amber>. Seu saldo real (depósitos) pode ser sacado a qualquer
    momento.
  </>,
  'Cada partida jogada abate o valor da entrada do que falta para liberar.',
  <>
    Quando chegar a <Green>R$ 0,00</Green>, o bônus restante vira saldo real e também pode ser sacado.
  </>,
  <>
    Partidas canceladas <Dimmed>não contam</Dimmed> para liberar o bônus.
  </>,
  'W.O. é quando a partida acaba porque o outro saiu ou não voltou. Só conta para liberar o bônus se já havia pelo menos 3 pontos; antes disso, não conta.',
];

interface RolloverModalProps {
  visible: boolean;
  /** Reais. */
  remaining: number;
  onClose: () => void;
}

export const RolloverModal = ({ visible, remaining, onClose }: RolloverModalProps) => (
  <BlurModal visible={visible} onRequestClose={onClose}>
    <DialogSurface>
      <FadingScroll color={dark.card} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <IconInfo size={28} color={colors.warning} />
        <DialogTitle style={styles.title}>Como liberar seu bônus?</DialogTitle>
        <View accessible style={styles.left}>
          <Text style={styles.leftLabel}>Falta jogar em inscrições</Text>
          <Text style={styles.leftAmount}>{formatBrl(remaining)}</Text>
        </View>
        {RULES.map((rule, index) => (
          <View key={index} style={styles.rule}>
            <View style={styles.dot} />
            <Text style={styles.ruleText}>{rule}</Text>
          </View>
        ))}
      </FadingScroll>
      <Button title="Entendido" style={styles.main} onPress={onClose} />
      <DialogCross onPress={onClose} />
    </DialogSurface>
  </BlurModal>
);

const styles = StyleSheet.create({
  content: { padding: 20, paddingBottom: 4 },
  title: { marginTop: 10, color: colors.textPrimary, ...typeset.title },
  left: {
    minHeight: 58,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginVertical: 16,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.3)',
    backgroundColor: dark.bgElev,
  },
  leftLabel: { flexShrink: 1, color: dark.textQuiet, ...typeset.row },
  leftAmount: { color: colors.gold, ...typeset.page, letterSpacing: -0.5 },
  rule: { flexDirection: 'row', gap: 10, marginBottom: 9 },
  dot: { width: 6, height: 6, marginTop: 7, borderRadius: 3, backgroundColor: '#8CC79A' },
  ruleText: { flex: 1, color: dark.textMid, ...typeset.note },
  amber: { color: colors.warning, fontWeight: '700' },
  green: { color: '#4ADE80', fontWeight: '700' },
  dimmed: { color: '#9DB3A5', fontWeight: '700' },
  main: { minHeight: 50, margin: 20, marginTop: 9 },
});
