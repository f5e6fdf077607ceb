import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeWells } from '../../forms/CodeWells';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { FactsList } from '../../theme/FactsList';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { IconLock } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { LEAST_WITHDRAWAL_BRL } from '../../utils/sharedLimits';
import { LEAST_WITHDRAWAL, WITHDRAW_INFO_ITEMS, withdrawAttemptsRemainingLabel } from './withdrawal';
import type { WithdrawDialog } from './useWithdrawal';
import { MoneyField } from '../parts/MoneyField';
import { PhoneOffer } from '../parts/PhoneOffer';
import { WalletDialogPage } from '../parts/WalletDialogPage';
import { WithdrawBulletIcon, WithdrawInfoIcon } from './WithdrawIcons';

const HowItWorks = () => (
  <View style={styles.info}>
    <Text style={styles.infoTitle}>Como funciona o saque?</Text>
    {WITHDRAW_INFO_ITEMS.map(({ icon, text }) => (
      <View key={icon} style={styles.infoItem}>
        <WithdrawBulletIcon kind={icon} size={14} />
        <Text style={styles.infoText}>{text}</Text>
      </View>
    ))}
  </View>
);

export function WithdrawForm({ withdrawal }: { withdrawal: WithdrawDialog }) {
  const { attemptsLeft, balance, form, pixKey } = withdrawal;
  const [showsInfo, setShowsInfo] = useState(false);
  const attempts = withdrawAttemptsRemainingLabel(attemptsLeft);
  const head = (
    <View style={styles.head}>
      <DialogTitle style={styles.title}>Solicitar Saque</DialogTitle>
      <EdgePressable
        accessibilityLabel="Como funciona o saque?"
        aria-expanded={showsInfo}
        hitSlop={8}
        style={styles.infoButton}
        clicks
        onPress={() => setShowsInfo(!showsInfo)}
      >
        <WithdrawInfoIcon color={showsInfo ? dark.greenBright : '#B9C6BE'} />
      </EdgePressable>
    </View>
  );
  return (
    <WalletDialogPage head={head}>
      <Text style={styles.subtitle}>Saque via Pix em instantes</Text>
      <PhoneOffer onLeave={withdrawal.close} />
      {showsInfo && <HowItWorks />}
      <View style={styles.available}>
        <FactsList
          facts={[{ label: 'Disponível para saque', value: formatBrl(balance), valueStyle: styles.balance }]}
        />
      </View>
      {attempts && <Text style={styles.attempts}>{attempts}</Text>}
      <View style={styles.fields}>
        <MoneyField
          label="Valor do saque"
          placeholder={`Digite o valor (mín. R$ ${LEAST_WITHDRAWAL_BRL})`}
          {...form.field('amount')}
        />
        <View accessible>
          <Text style={styles.label}>Chave Pix (CPF da conta)</Text>
          <View style={styles.key}>
            <IconLock size={18} color={FIELD_ICON_COLOR} />
            <Text style={styles.keyText}>{pixKey || 'CPF cadastrado'}</Text>
          </View>
          <Text style={styles.keyHint}>Seu CPF precisa estar cadastrado como chave Pix no seu banco.</Text>
        </View>
        <CodeWells
          secret
          label="PIN de saque"
          {...form.field('pin')}
          onSubmitEditing={() => void withdrawal.submit()}
        />
      </View>
      <Button
        title={form.isBusy ? 'Solicitando...' : 'Confirmar Saque'}
        busy={form.isBusy}
        style={styles.main}
        onPress={() => void withdrawal.submit()}
      />
      <EdgePressable style={styles.forgot} clicks onPress={withdrawal.resetPin}>
        <Text style={styles.forgotText}>Esqueceu o PIN?</Text>
      </EdgePressable>
      <Text style={styles.hint}>
        Saque mínimo: {LEAST_WITHDRAWAL} · Apenas para o CPF da conta · Processado em instantes
      </Text>
    </WalletDialogPage>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingRight: 28 },
  title: { flexShrink: 1, color: colors.textPrimary, ...typeset.title },
  infoButton: { width: 36, height: 28, alignItems: 'center', justifyContent: 'center' },
  subtitle: { color: dark.textSecond, ...typeset.row },
  info: {
    marginTop: 12,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(34,197,94,0.3)',
    backgroundColor: dark.bgElev,
  },
  infoTitle: { marginBottom: 2, color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  infoItem: { flexDirection: 'row', gap: 9, marginTop: 6 },
  infoText: { flex: 1, color: dark.textQuiet, ...typeset.hint },
  available: { marginTop: 14 },
  // A sum stands in one line with its sign.
  balance: { flexShrink: 0, ...typeset.money, fontWeight: '800' },
  attempts: { marginTop: 7, marginLeft: 1, color: dark.textSecond, ...typeset.hint },
  fields: { gap: 12, marginTop: 12 },
  label: { marginBottom: 5, color: dark.textSecond, ...typeset.small, fontWeight: '600' },
  key: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  keyText: { color: dark.textQuiet, ...typeset.text, fontVariant: ['tabular-nums'] },
  keyHint: { marginTop: 5, color: dark.textSecond, ...typeset.hint },
  main: { minHeight: 50, marginTop: 18 },
  forgot: { height: 44, alignItems: 'center', justifyContent: 'center', marginTop: 5 },
  forgotText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
  hint: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
});
