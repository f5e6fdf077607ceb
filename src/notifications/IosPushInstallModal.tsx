import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { iosInstallSteps } from './model/iosInstallSteps';

interface IosPushInstallModalProps {
  visible: boolean;
  onClose: () => void;
}

/** An iPhone calls players only through an app on its home screen. */
export const IosPushInstallModal = ({ visible, onClose }: IosPushInstallModalProps) => (
  <BlurModal visible={visible} onRequestClose={onClose}>
    <DialogCard
      title="🔔 Ative as notificações no iPhone"
      text="Para receber avisos mesmo com o Pedravox fechado, adicione o jogo à Tela de Início."
      main={{ title: 'Entendi', onPress: onClose }}
    >
      <View style={styles.steps}>
        {iosInstallSteps(globalThis.navigator?.userAgent ?? '').map((step, index) => (
          <View key={step} style={[styles.step, index > 0 && styles.nextStep]}>
            <Text style={styles.number}>{`${index + 1}. `}</Text>
            <Text style={styles.text}>{step}</Text>
          </View>
        ))}
      </View>
    </DialogCard>
  </BlurModal>
);

const styles = StyleSheet.create({
  steps: {
    paddingVertical: 4,
    paddingHorizontal: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.08)',
    backgroundColor: '#0E1416',
  },
  step: { flexDirection: 'row', gap: 8, paddingVertical: 9 },
  nextStep: { borderTopWidth: 1, borderTopColor: 'rgba(255,255,255,0.07)' },
  number: { width: 16, color: '#8FE3AE', ...typeset.note, fontWeight: '800' },
  text: { flex: 1, color: colors.textPrimary, ...typeset.note },
});
