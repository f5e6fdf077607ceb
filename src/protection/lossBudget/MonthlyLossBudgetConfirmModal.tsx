import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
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
  const { title, amount, lockLine, effectLine } = monthlyLossBudgetConfirmCopy(kind, limitBRL);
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
          {amount && (
            <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
              <Text style={styles.value}>
                Valor confirmado: <Text style={styles.amount}>{amount}</Text>
              </Text>
            </IvoryTile>
          )}
          {lockLine && <Text style={[styles.text, styles.lock]}>{lockLine}</Text>}
          {effectLine ? <Text style={styles.text}>{effectLine}</Text> : null}
        </DialogCard>
      )}
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  tile: { height: 56, alignItems: 'center', justifyContent: 'center', marginBottom: 7, borderRadius: 11 },
  value: { color: ivory.label, ...typeset.row, fontWeight: '600' },
  amount: {
    color: ivory.ink,
    fontSize: typeset.title.fontSize,
    fontWeight: '800',
    letterSpacing: -0.3,
    fontVariant: ['tabular-nums'],
  },
  text: { color: dark.textMid, ...typeset.note, marginTop: 10 },
  lock: { color: colors.textPrimary, fontWeight: '600' },
});
