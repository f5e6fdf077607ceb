import { StyleSheet, View } from 'react-native';
import { copyText } from '../../platform/clipboard';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { IconClipboard, IconHourglass, IconQrCode } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds } from '../../utils/clockTexts';
import { formatBrl } from '../../utils/formatBrl';
import { PixQrCode } from '../PixQrCode';
import { DEPOSIT_PIX_CPF_NOTICE, pixQrPhase, type PixCharge, type PixPhase } from './pixDeposit';
import { PauseNote } from './PauseNote';
import type { PixDepositDialog } from './usePixDeposit';
import { Receipt } from '../parts/Receipt';
import { UprightTile } from '../parts/UprightTile';

function TimeBadge({ isPayable, secondsLeft }: { isPayable: boolean; secondsLeft: number }) {
  const text = !isPayable
    ? 'Confirmando com o banco.'
    : secondsLeft > 0
      ? `Expira em ${minutesAndSeconds(secondsLeft)}`
      : 'Escaneie o QR Code para pagar';
  return (
    <View style={styles.badge}>
      <IconHourglass size={16} color={colors.warning} strokeWidth={2.3} style={styles.hourglass} />
      <Text style={styles.badgeText}>{text}</Text>
    </View>
  );
}

const copyCode = (code: string): Promise<void> =>
  copyText(code).then(
    () => toast.success('Copiado! Cole no seu app de banco para pagar'),
    () => toast.error('Não foi possível copiar'),
  );

interface OpenChargeProps {
  charge: PixCharge;
  isPayable: boolean;
  secondsLeft: number;
  deposit: PixDepositDialog;
}

function OpenCharge({ charge, isPayable, secondsLeft, deposit }: OpenChargeProps) {
  return (
    <>
      <DialogTitle style={styles.title}>
        {isPayable ? 'Aguardando pagamento' : 'Verificando pagamento'}
      </DialogTitle>
      <Text style={styles.notice}>{DEPOSIT_PIX_CPF_NOTICE}</Text>
      {isPayable && <PauseNote endsAt={deposit.pauseEndsAt} />}
      <TimeBadge isPayable={isPayable} secondsLeft={secondsLeft} />
      {isPayable && charge.isUnsure && (
        <Text style={styles.notice}>
          Não foi possível verificar agora. O código continua válido até o prazo.
        </Text>
      )}
      <View style={styles.tile}>
        <UprightTile amount={formatBrl(charge.amount)}>
          {isPayable && <PixQrCode code={charge.code} />}
        </UprightTile>
      </View>
      {isPayable ? (
        <>
          <Button
            title="Copiar código PIX"
            before={<IconClipboard size={19} color={colors.textOnPrimary} strokeWidth={2.3} />}
            style={styles.main}
            onPress={() => void copyCode(charge.code)}
          />
          <Button variant="quiet" title="Gerar novo Pix" style={styles.second} onPress={deposit.startAgain} />
        </>
      ) : (
        <Button variant="quiet" title="Fechar" style={styles.main} onPress={deposit.close} />
      )}
      <Text style={styles.notice}>Pode fechar: avisamos quando for pago.</Text>
    </>
  );
}

type EndPhase = Exclude<PixPhase, 'awaiting' | 'verifying' | 'confirmed'>;

const ENDS: Record<EndPhase, readonly [title: string, text: string]> = {
  expired: [
    'Pix expirado',
    'Esta cobrança não foi paga dentro de 10 minutos. Gere um novo Pix para depositar.',
  ],
  cancelled: [
    'Cobrança cancelada',
    'Esta cobrança foi cancelada e não pode mais ser paga. Gere um novo Pix se ainda quiser depositar.',
  ],
  returned: [
    'Pix devolvido',
    'O valor não entrou no seu saldo. Gere um novo Pix e pague com uma conta no seu CPF.',
  ],
  failed: ['Pagamento não confirmado', 'O valor não entrou no seu saldo. Gere um novo Pix para depositar.'],
};

function EndedCharge({ phase, onStartAgain }: { phase: EndPhase; onStartAgain: () => void }) {
  const [title, text] = ENDS[phase];
  return (
    <>
      <View style={styles.missing}>
        <View style={styles.missingGroove} />
      </View>
      <DialogTitle style={styles.title}>{title}</DialogTitle>
      <Text style={styles.text}>{text}</Text>
      <Button
        title="Gerar novo Pix"
        before={<IconQrCode size={20} color={colors.textOnPrimary} strokeWidth={2.2} />}
        style={styles.main}
        onPress={onStartAgain}
      />
    </>
  );
}

/** The charge: to be paid, on its way, paid, or over. */
export function DepositChargeStep({ deposit, charge }: { deposit: PixDepositDialog; charge: PixCharge }) {
  const { amount, expiresAt, state } = charge;
  const secondsLeft = useSecondsUntil(expiresAt ?? 0);
  const phase = pixQrPhase(charge);
  switch (phase) {
    case 'confirmed':
      return (
        <Receipt
          title="Depósito confirmado!"
          amount={`+ ${formatBrl(amount)}`}
          amountColor={ivory.prize}
          onClose={deposit.close}
        >
          {state.couponLine ? <Text style={styles.coupon}>{state.couponLine}</Text> : null}
        </Receipt>
      );
    case 'awaiting':
    case 'verifying':
      return (
        <OpenCharge
          charge={charge}
          isPayable={phase === 'awaiting'}
          secondsLeft={secondsLeft}
          deposit={deposit}
        />
      );
    default:
      return <EndedCharge phase={phase} onStartAgain={deposit.startAgain} />;
  }
}

const styles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title, textAlign: 'center', paddingHorizontal: 24 },
  notice: { marginTop: 8, color: dark.textQuiet, ...typeset.hint, textAlign: 'center' },
  text: { marginTop: 8, color: dark.textMid, ...typeset.text, textAlign: 'center' },
  badge: {
    minHeight: 36,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    marginTop: 12,
    paddingVertical: 7,
    paddingHorizontal: 13,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  badgeText: {
    flexShrink: 1,
    color: colors.warning,
    ...typeset.row,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  hourglass: { flexShrink: 0 },
  tile: { marginTop: 14 },
  main: { minHeight: 50, marginTop: 20 },
  second: { marginTop: 13 },
  coupon: {
    maxWidth: 232,
    alignSelf: 'center',
    marginTop: 18,
    color: dark.textMid,
    ...typeset.text,
    textAlign: 'center',
  },
  // The place of a tile that is missing.
  missing: {
    width: 36,
    height: 64,
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: 4,
    marginBottom: 16,
    borderRadius: 7,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.42)',
  },
  missingGroove: { height: 1.5, marginHorizontal: 5, backgroundColor: 'rgba(220,230,221,0.3)' },
});
