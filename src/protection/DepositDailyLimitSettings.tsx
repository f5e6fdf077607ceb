import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { DEPOSIT_PERIODS, type DepositPeriod } from './limits/depositLimits';
import { LimitField } from './limits/LimitField';
import { useDepositLimits } from './limits/useDepositLimits';

const LABELS: Readonly<Record<DepositPeriod, string>> = {
  DAY: 'Seu limite diário pessoal (R$)',
  WEEK: 'Seu limite semanal pessoal (R$)',
  MONTH: 'Seu limite mensal pessoal (R$)',
};

/** How much players let themselves pay in. */
export function DepositDailyLimitSettings() {
  const { limits, hasAllPeriods, field } = useDepositLimits();
  if (!limits) return null;
  const { message, mostPerDay, leftThisWeek, leftThisMonth, own } = limits;
  const placeholders: Readonly<Record<DepositPeriod, string>> = {
    DAY: `Até R$ ${mostPerDay ?? 0}`,
    WEEK: 'Vazio = sem teto semanal pessoal',
    MONTH: 'Vazio = sem teto mensal pessoal',
  };
  const left = [
    leftThisWeek !== null && `Restante nesta semana: R$ ${leftThisWeek}.`,
    leftThisMonth !== null && `Restante neste mês: R$ ${leftThisMonth}.`,
  ].filter(Boolean);
  return (
    <View style={styles.block}>
      <View>
        <Text accessibilityRole="header" style={styles.title}>
          Jogo responsável — depósitos
        </Text>
        <Text style={styles.hint}>{message}</Text>
      </View>
      {hasAllPeriods && left.length > 0 && <Text style={styles.left}>{left.join('\n')}</Text>}
      {DEPOSIT_PERIODS.slice(0, hasAllPeriods ? undefined : 1).map((period) => {
        const { pending, pendingFrom } = own[period];
        return (
          <LimitField
            key={period}
            label={LABELS[period]}
            placeholder={placeholders[period]}
            coming={
              pending !== null && pendingFrom
                ? `Novo limite R$ ${pending} a partir de ${pendingFrom}.`
                : undefined
            }
            {...field(period)}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16 },
  title: { color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  hint: { marginTop: 4, color: dark.textSecond, ...typeset.hint },
  left: {
    marginTop: -6,
    color: colors.textPrimary,
    ...typeset.hint,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
});
