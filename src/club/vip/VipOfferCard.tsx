import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { FieldError } from '../../theme/fields/FieldError';
import { IvoryTile } from '../../theme/IvoryTile';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { VipStatus } from './vipStatus';
import { formatVipMoney, vipBuyLabel, vipPurchasePreview } from './vipTexts';
import type { useVipOrder } from './useVipOrder';
import { VipButton } from './VipButton';
import { VipCard, vipTexts } from './VipCard';

const PriceTile = ({ active, offer }: VipStatus) => (
  <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
    <View style={styles.half}>
      <Text numberOfLines={1} style={styles.price}>
        {formatVipMoney(offer.priceCents)}
      </Text>
    </View>
    <TileGroove inset={10} pinSize={9} />
    <View style={styles.half}>
      <Text style={styles.days}>{`por${active ? ' mais' : ''} ${offer.durationDays} dias`}</Text>
    </View>
  </IvoryTile>
);

interface VipOfferCardProps {
  vip: VipStatus;
  purchase: ReturnType<typeof useVipOrder>;
}

/** What days of the membership cost, and the way to buy them. */
export function VipOfferCard({ vip, purchase: { failure, isBusy, order } }: VipOfferCardProps) {
  const preview = vipPurchasePreview(vip);
  return (
    <VipCard>
      <PriceTile {...vip} />
      {vip.active && (
        <View style={styles.renewal}>
          <Text style={vipTexts.text}>Os novos dias começam após a vigência atual.</Text>
          {preview && <Text style={vipTexts.text}>{`Vigência após este pagamento: ${preview}`}</Text>}
        </View>
      )}
      <VipButton
        title={isBusy ? 'Gerando Pix…' : vipBuyLabel(vip)}
        busy={isBusy}
        onPress={() => void order()}
      />
      <Text style={[vipTexts.quiet, styles.note]}>Pagamento único. Renovação manual.</Text>
      <FieldError text={failure?.message} style={styles.failure} />
      {failure?.needsVerification && (
        <TextLink style={styles.verify} onPress={() => openRoute('KYC')}>
          Verificar conta
        </TextLink>
      )}
    </VipCard>
  );
}

const styles = StyleSheet.create({
  tile: { height: 78, flexDirection: 'row', marginBottom: 16, borderRadius: 12 },
  half: { flex: 1, alignItems: 'flex-end', justifyContent: 'center', paddingLeft: 4, paddingRight: 13 },
  price: {
    color: ivory.ink,
    fontSize: 24,
    lineHeight: 34,
    fontWeight: '800',
    letterSpacing: -0.4,
    fontVariant: ['tabular-nums'],
  },
  days: { color: ivory.label, ...typeset.row, fontWeight: '700', letterSpacing: -0.2, textAlign: 'right' },
  renewal: { gap: 4, marginBottom: 14 },
  note: { marginTop: 10, textAlign: 'center' },
  failure: { marginTop: 8, textAlign: 'center' },
  verify: {
    alignSelf: 'center',
    paddingVertical: 11,
    paddingHorizontal: 12,
    color: VIP_BLUE,
    ...typeset.note,
    fontWeight: '700',
  },
});
