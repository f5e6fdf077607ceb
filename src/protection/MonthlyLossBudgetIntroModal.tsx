import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSingleRequest } from '../forms/useSingleRequest';
import { toast } from '../store/toast.store';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { Input } from '../theme/fields/Input';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { answerLossBudgetPrompt } from './lossBudget/lossBudgetPrompt';
import {
  MONTHLY_LOSS_BUDGET_INTRO_RULE,
  MONTHLY_LOSS_BUDGET_PROMPT,
  parseMonthlyLossBudgetDraft,
} from './lossBudget/monthlyLossBudget';
import { changeErrorText } from './model/changeForSure';
import { MonthlyLossBudgetConfirmModal } from './lossBudget/MonthlyLossBudgetConfirmModal';

interface MonthlyLossBudgetIntroModalProps {
  visible: boolean;
  onClose: () => void;
}

/** Asks once for a monthly budget. It leaves only with an answer that the server has. */
export function MonthlyLossBudgetIntroModal({ visible, onClose }: MonthlyLossBudgetIntroModalProps) {
  const [typed, setTyped] = useState('');
  const [limitBRL, setLimitBRL] = useState<number | null>(null);
  const { isBusy, run } = useSingleRequest();
  const isConfirming = limitBRL !== null;

  const define = () => {
    const amount = parseMonthlyLossBudgetDraft(typed);
    if (amount === null) toast.error('Informe um valor em reais.');
    setLimitBRL(amount);
  };

  const skip = () =>
    run(
      async () => {
        await answerLossBudgetPrompt({ action: 'skip' });
        onClose();
      },
      (failure) => toast.error(changeErrorText(failure, 'Não foi possível registrar. Tente de novo.')),
    );

  const confirm = () =>
    run(
      async () => {
        if (limitBRL === null) return;
        await answerLossBudgetPrompt({ action: 'set', limitBRL });
        toast.success('Orçamento definido.');
        setLimitBRL(null);
        onClose();
      },
      (failure) => toast.error(changeErrorText(failure, 'Não foi possível salvar.')),
    );

  return (
    <>
      <BlurModal visible={visible && !isConfirming} onRequestClose={() => void skip()}>
        <DialogCard
          title="Orçamento de perda mensal"
          text={`${MONTHLY_LOSS_BUDGET_PROMPT} Você pode pular e definir depois no Perfil ou na Carteira.`}
          main={{ title: 'Definir orçamento', disabled: isBusy, onPress: define }}
          second={{ title: 'Pular', disabled: isBusy, onPress: () => void skip() }}
        >
          <Input value={typed} onChangeText={setTyped} keyboardType="decimal-pad" placeholder="Valor em R$" />
          <Text style={styles.rule}>{MONTHLY_LOSS_BUDGET_INTRO_RULE}</Text>
        </DialogCard>
      </BlurModal>
      <MonthlyLossBudgetConfirmModal
        visible={visible && isConfirming}
        kind="first"
        limitBRL={limitBRL}
        submitting={isBusy}
        onCancel={() => {
          if (!isBusy) setLimitBRL(null);
        }}
        onConfirm={() => void confirm()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  rule: { color: dark.textLow, ...typeset.hint, marginTop: 12 },
});
