import { StyleSheet, View } from 'react-native';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { useAuthStore } from '../store/auth.store';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { formatBrl } from '../utils/formatBrl';
import { DEPOSIT_PERIODS, type DepositLimits, type DepositPeriod } from './limits/depositLimits';
import { LimitField } from './limits/LimitField';
import { useDepositLimits } from './limits/useDepositLimits';
import { ProtectionPlace } from './parts/ProtectionPlace';

const LABELS: Readonly<Record<DepositPeriod, string>> = {
  DAY: 'Seu limite diário pessoal (R$)',
  WEEK: 'Seu limite semanal pessoal (R$)',
  MONTH: 'Seu limite mensal pessoal (R$)',
};

interface LimitsProps extends Pick<ReturnType<typeof useDepositLimits>, 'hasAllPeriods' | 'field'> {
  limits: DepositLimits;
}

function Limits({ limits, hasAllPeriods, field }: LimitsProps) {
  const { message, mostPerDay, leftThisWeek, leftThisMonth, own } = limits;
  const placeholders: Readonly<Record<DepositPeriod, string>> = {
    DAY: `Até R$ ${mostPerDay ?? 0}`,
    WEEK: 'Vazio = sem teto semanal pessoal',
    MONTH: 'Vazio = sem teto mensal pessoal',
  };
  const left = [
    leftThisWeek !== null && `Restante nesta semana: ${formatBrl(leftThisWeek)}.`,
    leftThisMonth !== null && `Restante neste mês: ${formatBrl(leftThisMonth)}.`,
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
      {DEPOSIT_PERIODS.slice(0, hasAllPeriods ? undefined : 1).map((period) => (
        <LimitField
          key={period}
          label={LABELS[period]}
          placeholder={placeholders[period]}
          limit={own[period]}
          {...field(period)}
        />
      ))}
    </View>
  );
}

export const DepositLimitFields = ({ of, ...controls }: ReturnType<typeof useDepositLimits>) => (
  <ProtectionPlace
    place="depositLimits"
    of={of}
    isBare
    failureText="Não foi possível carregar seus limites de depósito."
  >
    {(limits) => <Limits limits={limits} {...controls} />}
  </ProtectionPlace>
);

const OwnDepositLimits = () => <DepositLimitFields {...useDepositLimits()} />;

/** How much players let themselves pay in; who is excluded pays nothing in. */
export const DepositDailyLimitSettings = () =>
  useAuthStore(({ user }) => userInSelfExclusionRestrictedMode(user)) ? null : <OwnDepositLimits />;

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
