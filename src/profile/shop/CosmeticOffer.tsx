import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { LiveText } from '../../theme/LiveText';
import { GrowingTexts, Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatCoins } from '../../utils/formatCoins';
import type { CosmeticItem } from '../../store/cosmetics';
import { shopPriceText, shopPromotion } from './cosmeticRules';

interface OfferProps {
  item: CosmeticItem;
  /** Club coins. */
  balance: number;
}

/** At the left what an item costs, at the right what the player has. An empty place when that is too little. */
function PriceTile({ item, balance }: OfferProps) {
  const isShort = item.priceCoins > balance;
  const promotion = shopPromotion(item);
  const price = shopPriceText(item);
  const halves = (
    <>
      <View style={styles.price}>
        {promotion && (
          <View style={styles.promotion}>
            <Text style={[styles.listPrice, isShort && styles.quiet]}>{promotion.listPrice} moedas</Text>
            <Text style={styles.percent}>{promotion.label}</Text>
          </View>
        )}
        <Text style={[styles.amount, isShort && styles.short]}>
          {item.priceCoins > 0 ? `${price} moedas` : price}
        </Text>
      </View>
      <TileGroove inset={9} pinSize={8} isEmpty={isShort} />
      <Text style={[styles.balance, isShort && styles.quiet]}>saldo {formatCoins(balance)}</Text>
    </>
  );
  return isShort ? (
    <View style={[styles.tile, styles.well]}>
      <GrowingTexts value={false}>{halves}</GrowingTexts>
    </View>
  ) : (
    <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
      {halves}
    </IvoryTile>
  );
}

interface CosmeticOfferProps extends OfferProps {
  /** When the player opened the item. */
  firstPrice: number;
}

/** The price of an item, and what the player has to know about it before buying. */
export function CosmeticOffer({ item, balance, firstPrice }: CosmeticOfferProps) {
  const missing = item.priceCoins - balance;
  const news = [
    item.priceCoins !== firstPrice && 'O preço mudou. Confira antes de continuar.',
    missing > 0 && (missing === 1 ? 'Falta 1 moeda.' : `Faltam ${formatCoins(missing)} moedas.`),
  ];
  return (
    <>
      <PriceTile item={item} balance={balance} />
      <LiveText text={news.filter(Boolean).join('\n')} style={styles.news} />
    </>
  );
}

const styles = StyleSheet.create({
  tile: { minHeight: 56, flexDirection: 'row', borderRadius: 12 },
  well: { borderWidth: 1, borderColor: 'rgba(255,255,255,0.14)', backgroundColor: '#0B1210' },
  // Gives way on narrow tiles, where the balance would touch the groove.
  price: { width: '62%', flexShrink: 1, alignItems: 'flex-end', justifyContent: 'center', paddingRight: 15 },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  listPrice: {
    color: ivory.label,
    ...typeset.small,
    fontWeight: '600',
    textDecorationLine: 'line-through',
  },
  percent: {
    color: dark.text,
    ...typeset.tiny,
    fontWeight: '800',
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderRadius: 5,
    overflow: 'hidden',
    backgroundColor: ivory.prize,
  },
  amount: { color: ivory.ink, ...typeset.money, fontWeight: '800', fontVariant: ['tabular-nums'] },
  short: { color: dark.text },
  balance: {
    flexGrow: 1,
    alignSelf: 'center',
    paddingLeft: 6,
    paddingRight: 15,
    color: ivory.label,
    ...typeset.row,
    fontWeight: '700',
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
  quiet: { color: dark.textSecond },
  news: { marginTop: 8, color: colors.warning, ...typeset.note, fontWeight: '600', textAlign: 'center' },
});
