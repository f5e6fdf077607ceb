import Copy from 'lucide-react-native/icons/copy';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../../theme/icons';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { PixQrCode } from '../../wallet/PixQrCode';
import type { VipOrder } from './vipStatus';
import { formatVipDateTime, formatVipMoney } from './vipTexts';
import { useCopied } from './useCopied';
import { VipButton } from './VipButton';
import { VipCard, vipTexts } from './VipCard';

const COPIED_MS = 2000;

/** A Pix that waits for its payment. */
export function VipPendingOrderCard({ amountCents, days, expiresAt, qrCode }: VipOrder) {
  const { isCopied, copy } = useCopied(qrCode, COPIED_MS);
  return (
    <VipCard style={styles.card}>
      <Text accessibilityRole="header" style={vipTexts.big}>
        Aguardando confirmação
      </Text>
      <Text style={styles.amount}>{formatVipMoney(amountCents)}</Text>
      <Text style={vipTexts.text}>{`Pix por ${days} dias`}</Text>
      {qrCode ? (
        <>
          <View style={styles.code}>
            <PixQrCode code={qrCode} size={168} />
          </View>
          <VipButton
            title={isCopied ? 'Código copiado' : 'Copiar código Pix'}
            before={<Icon icon={Copy} size={18} color={VIP_NAVY} strokeWidth={2.3} />}
            onPress={copy}
          />
        </>
      ) : (
        <View style={styles.waiting}>
          <Spinner isTold size={28} color={VIP_BLUE} />
          <Text style={vipTexts.text}>Gerando o código Pix…</Text>
        </View>
      )}
      {expiresAt && (
        <Text style={[vipTexts.text, styles.end]}>{`Vence às ${formatVipDateTime(expiresAt)}`}</Text>
      )}
    </VipCard>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  amount: {
    marginTop: 2,
    color: dark.text,
    fontSize: 32,
    lineHeight: 40,
    fontWeight: '800',
    letterSpacing: -0.6,
    fontVariant: ['tabular-nums'],
  },
  code: { marginTop: 14, marginBottom: 16, padding: 4, borderRadius: 12, backgroundColor: '#FFFFFF' },
  waiting: { alignItems: 'center', gap: 12, paddingTop: 22, paddingBottom: 2 },
  end: { marginTop: 12 },
});
