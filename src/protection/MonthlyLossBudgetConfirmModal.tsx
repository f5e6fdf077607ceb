import { StyleSheet } from 'react-native';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { monthlyLossBudgetConfirmCopy, type MonthlyLossBudgetChange } from './monthlyLossBudget';

interface MonthlyLossBudgetConfirmModalProps {
  visible: boolean;
  kind: MonthlyLossBudgetChange;
  /** Reais; null removes the budget. */
  limitBRL: number | null;
  submitting?: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Says what a change of the budget means before it is sent. */
export function MonthlyLossBudgetConfirmModal({
  visible,
  kind,
  limitBRL,
  submitting = false,
  onCancel,
  onConfirm,
}: MonthlyLossBudgetConfirmModalProps) {
  const { title, valueLine, lockLine, effectLine } = monthlyLossBudgetConfirmCopy(kind, limitBRL);
  return (
    <BlurModal visible={visible} onRequestClose={onCancel}>
      {visible && (
        <DialogCard
          title={title}
          main={{
            title: submitting ? 'Salvando…' : 'Confirmar',
            accessibilityLabel: 'Confirmar e salvar',
            disabled: submitting,
            onPress: onConfirm,
          }}
          second={{ title: 'Cancelar', disabled: submitting, onPress: onCancel }}
        >
          {valueLine && <Text style={styles.value}>{valueLine}</Text>}
          {lockLine && <Text style={styles.text}>{lockLine}</Text>}
          {effectLine ? <Text style={styles.text}>{effectLine}</Text> : null}
        </DialogCard>
      )}
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  value: { color: colors.textPrimary, ...typeset.text, fontWeight: '700' },
  text: { color: dark.textMid, ...typeset.text, marginTop: 10 },
});
