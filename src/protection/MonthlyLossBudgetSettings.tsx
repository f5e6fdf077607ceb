import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../theme/EdgePressable';
import { IconChevronDown, IconChevronUp } from '../theme/icons';
import { Text } from '../theme/Text';
import { colors, dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsNarrowWindow } from '../theme/useIsNarrowWindow';
import { formatBrl } from '../utils/formatBrl';
import { MONTHLY_LOSS_BUDGET_PROMPT } from './lossBudget/monthlyLossBudget';
import { MonthlyLossBudgetConfirmModal } from './lossBudget/MonthlyLossBudgetConfirmModal';
import { LimitField } from './limits/LimitField';
import { useMonthlyLossBudget } from './lossBudget/useMonthlyLossBudget';
import { ProtectionPlace } from './parts/ProtectionPlace';

type BudgetForm = ReturnType<typeof useMonthlyLossBudget>;

interface BudgetProps {
  budget: NonNullable<BudgetForm['of']['data']>;
  form: BudgetForm;
  isOpen: boolean;
  onToggle: () => void;
}

function Budget({ budget, form, isOpen, onToggle }: BudgetProps) {
  const isNarrow = useIsNarrowWindow();
  const { active, remaining, pendingFrom } = budget;
  const hasBudget = active !== null || pendingFrom !== '';
  const Chevron = isOpen ? IconChevronUp : IconChevronDown;
  return (
    <View style={styles.card}>
      {hasBudget ? (
        <EdgePressable
          aria-expanded={isOpen}
          testID="monthly-loss-budget-toggle"
          style={styles.head}
          clicks
          onPress={onToggle}
        >
          <Text style={[styles.headText, isNarrow && typeset.hint]}>
            {`Orçamento mensal · ${active === null ? 'agendado' : formatBrl(active)}`}
          </Text>
          <Text style={styles.toggle}>{isOpen ? 'Fechar' : 'Abrir'}</Text>
          <Chevron size={16} color={ivory.link} strokeWidth={2.4} />
        </EdgePressable>
      ) : (
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.title}>
            Orçamento de perda mensal
          </Text>
        </View>
      )}
      {(isOpen || !hasBudget) && (
        <View style={styles.body}>
          <Text style={styles.hint}>{MONTHLY_LOSS_BUDGET_PROMPT}</Text>
          {remaining !== null && (
            <Text style={styles.remaining}>{`Restante neste mês: ${formatBrl(remaining)}`}</Text>
          )}
          <LimitField
            placeholder="Máximo a perder em 30 dias (R$)"
            value={form.draft}
            isChanged={form.isChanged}
            isBusy={form.isBusy}
            isSaving={form.isBusy}
            limit={budget}
            onChangeText={form.type}
            onSave={form.save}
            onRemove={form.remove}
          />
        </View>
      )}
    </View>
  );
}

/** The most that the player accepts to lose in a month. Who has a budget sees one line of it. */
export function MonthlyLossBudgetSettings() {
  const form = useMonthlyLossBudget();
  useCloseOnLeave(form.cancel);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ProtectionPlace
        place="budget"
        of={form.of}
        isUnfolded={isOpen}
        failureText="Não foi possível carregar seu orçamento mensal."
      >
        {(budget) => (
          <Budget budget={budget} form={form} isOpen={isOpen} onToggle={() => setIsOpen(!isOpen)} />
        )}
      </ProtectionPlace>
      <MonthlyLossBudgetConfirmModal
        visible={form.wanted !== null}
        kind={form.wanted?.kind ?? 'first'}
        limitBRL={form.wanted?.limit ?? null}
        submitting={form.isBusy}
        onCancel={form.cancel}
        onConfirm={() => void form.confirm()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 12, borderWidth: 1, borderColor: dark.border, backgroundColor: dark.card },
  head: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 6,
    paddingLeft: 14,
    paddingRight: 12,
  },
  headText: {
    flex: 1,
    color: colors.textPrimary,
    ...typeset.row,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  toggle: { color: ivory.link, ...typeset.row, fontWeight: '600' },
  title: { color: colors.textPrimary, ...typeset.text, fontWeight: '700' },
  body: { gap: 10, paddingHorizontal: 14, paddingBottom: 15 },
  hint: { color: dark.textSecond, ...typeset.hint },
  remaining: { color: colors.textPrimary, ...typeset.hint, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
