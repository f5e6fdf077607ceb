import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { IconQrCode } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { DEPOSIT_PIX_CPF_NOTICE, depositPresets, isWithinBounds } from './pixDeposit';
import { PauseNote } from './PauseNote';
import type { PixDepositDialog } from './usePixDeposit';
import { MoneyField } from '../parts/MoneyField';
import { PhoneOffer } from '../parts/PhoneOffer';
import { WalletDialogPage } from '../parts/WalletDialogPage';

const LEAST_TYPED_BRL = 20;

/** How much the player pays in. */
export function DepositAmountStep({ deposit }: { deposit: PixDepositDialog }) {
  const { amount, bounds, former, isBusy, isTyped, preset, typed } = deposit;
  const presets = depositPresets(bounds);
  return (
    <WalletDialogPage head={<DialogTitle style={styles.title}>Depositar</DialogTitle>}>
      <Text style={styles.subtitle}>Faça um depósito utilizando o Pix</Text>
      <PhoneOffer onLeave={deposit.close} />
      <View style={styles.notice}>
        <Text style={styles.noticeText}>{DEPOSIT_PIX_CPF_NOTICE}</Text>
      </View>
      {bounds.message ? <Text style={styles.limit}>{bounds.message}</Text> : null}
      <PauseNote endsAt={deposit.pauseEndsAt} />
      {presets.length > 0 && (
        <SegmentedTiles
          accessibilityLabel="Valor do depósito"
          options={presets.map((value) => ({ value: String(value), label: `R$${value}` }))}
          value={String(preset ?? '')}
          onChange={(value) => deposit.choose(Number(value))}
          style={styles.presets}
        />
      )}
      <Text style={styles.or}>ou insira um valor</Text>
      <MoneyField
        placeholder={`Digite o valor (mín. R$ ${bounds.least})`}
        value={typed}
        onFocus={() => deposit.type(typed)}
        onChangeText={deposit.type}
      />
      {isTyped && amount < LEAST_TYPED_BRL && (
        <Text style={styles.bound}>Depósito mínimo: {formatBrl(LEAST_TYPED_BRL)}</Text>
      )}
      {amount > bounds.most && <Text style={styles.bound}>Depósito máximo: {formatBrl(bounds.most)}</Text>}
      {former && (
        <Text style={styles.bound}>
          O código de {formatBrl(former.amount)} ainda vale. Ele deixa de valer quando você gerar outro.
        </Text>
      )}
      <Button
        title={isBusy ? 'Gerando...' : 'Gerar Código PIX'}
        busy={isBusy}
        disabled={!isWithinBounds(amount, bounds)}
        before={<IconQrCode size={20} color={colors.textOnPrimary} strokeWidth={2.2} />}
        style={styles.main}
        onPress={() => void deposit.submit()}
      />
    </WalletDialogPage>
  );
}

const styles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title, textAlign: 'center', paddingHorizontal: 24 },
  subtitle: { color: dark.textSecond, ...typeset.row, textAlign: 'center' },
  notice: {
    marginTop: 14,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  noticeText: { color: dark.textQuiet, ...typeset.hint, fontWeight: '600', textAlign: 'center' },
  limit: { marginTop: 10, color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  presets: { height: 56, marginTop: 14 },
  or: { marginTop: 12, marginBottom: 8, color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  bound: { marginTop: 7, color: colors.warning, ...typeset.hint, fontWeight: '600' },
  main: { minHeight: 50, marginTop: 16 },
});
