import Copy from 'lucide-react-native/icons/copy';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon } from '../../theme/icons';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import type { VipPaymentCase } from './vipStatus';
import { formatVipMoney } from './vipTexts';
import { useCopied } from './useCopied';
import { VipCard, vipTexts } from './VipCard';

const TEXTS: Partial<Record<string, [title: string, explanation: string]>> = {
  review: [
    'Seu pagamento está em análise',
    'Estamos verificando os dados do Pix. Aguarde a análise antes de pagar novamente.',
  ],
  refund_pending: ['Devolução pendente', 'A devolução foi pedida. O próximo passo é a confirmação do Pix.'],
};
const REFUNDED: [string, string] = [
  'Devolução confirmada',
  'A devolução foi confirmada. Você pode gerar um novo Pix quando a venda estiver aberta.',
];

interface VipPaymentCaseCardProps extends VipPaymentCase {
  onSupport: () => void;
}

/** What becomes of a payment that went wrong. */
export function VipPaymentCaseCard({
  amountCents,
  kind,
  receivedCents,
  reference,
  onSupport,
}: VipPaymentCaseCardProps) {
  const { isCopied, copy } = useCopied(reference);
  const [title, explanation] = TEXTS[kind] ?? REFUNDED;
  const order = `Pedido ${reference}${isCopied ? ' · copiado' : ''}`;
  return (
    <VipCard title={title}>
      <EdgePressable accessibilityLabel={order} style={styles.order} onPress={copy}>
        <Text style={styles.orderText}>{order}</Text>
        <Icon icon={Copy} size={16} color={VIP_BLUE} strokeWidth={2.2} />
      </EdgePressable>
      <Text style={vipTexts.text}>{explanation}</Text>
      <View style={styles.amounts}>
        <Text style={vipTexts.text}>{`Valor do pedido: ${formatVipMoney(amountCents)}`}</Text>
        {receivedCents !== null && (
          <Text style={vipTexts.text}>{`Valor recebido: ${formatVipMoney(receivedCents)}`}</Text>
        )}
      </View>
      <Button variant="quiet" title="Suporte" style={styles.support} onPress={onSupport} />
    </VipCard>
  );
}

const styles = StyleSheet.create({
  order: { minHeight: 44, flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8 },
  orderText: { flexShrink: 1, color: '#A9DEFF', ...typeset.note, fontWeight: '600' },
  amounts: { marginTop: 8 },
  support: { minHeight: 44, marginTop: 14, paddingVertical: 0 },
});
