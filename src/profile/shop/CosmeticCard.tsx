import { StyleSheet, View } from 'react-native';
import { CardPressable } from '../../theme/CardPressable';
import { IconTick } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { litFromAbove } from '../../theme/litFromAbove';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { cosmeticRarity, type CosmeticItem } from '../../store/cosmetics';
import { CosmeticThumb } from '../../theme/player/CosmeticThumb';
import { cosmeticVipTag, shopPriceText, shopPromotion } from './cosmeticRules';
import { cosmeticArtSize, type ShopCardMetrics } from './shopGrid';

/** Where an item of the collection stands. */
export type HeldState = 'Em uso' | 'Indisponível' | 'Na coleção';

/** What the player can pay lies on a tile; what is too expensive is an empty place. */
function Price({ item, isTooMuch }: { item: CosmeticItem; isTooMuch: boolean }) {
  const promotion = shopPromotion(item);
  const price = shopPriceText(item);
  // Two long prices need its room.
  const hasCoin = item.priceCoins > 0 && `${promotion?.listPrice ?? ''}${price}`.length < 8;
  const content = (
    <>
      {promotion && <Text style={[styles.listPrice, isTooMuch && styles.quiet]}>{promotion.listPrice}</Text>}
      {hasCoin && (
        <CachedImage
          source={require('../../../assets/club/moeda.png')}
          accessible={false}
          style={[styles.coin, isTooMuch && styles.faint]}
        />
      )}
      <Text style={[styles.amount, isTooMuch && styles.quiet]}>{price}</Text>
    </>
  );
  if (isTooMuch) return <View style={[styles.price, styles.well]}>{content}</View>;
  return <View style={[styles.price, styles.tile]}>{content}</View>;
}

const Held = ({ state }: { state: HeldState }) => (
  <View style={styles.held}>
    {state === 'Em uso' && <IconTick size={13} color={IN_USE} strokeWidth={3} />}
    <Text
      style={[
        styles.heldText,
        state === 'Em uso' && styles.inUseText,
        state === 'Indisponível' && styles.withdrawn,
      ]}
    >
      {state}
    </Text>
  </View>
);

interface CosmeticCardProps {
  item: CosmeticItem;
  /** Null for one that is on sale. */
  heldState: HeldState | null;
  isTooMuch: boolean;
  metrics: ShopCardMetrics;
  artHeight: number;
  onPress: () => void;
}

export function CosmeticCard({ item, heldState, isTooMuch, metrics, artHeight, onPress }: CosmeticCardProps) {
  const { width, paddingVertical, paddingHorizontal } = metrics;
  const rarity = cosmeticRarity(item.rarity);
  const artSize = cosmeticArtSize(item, metrics);
  const promotion = heldState ? null : shopPromotion(item);
  const vipTag = cosmeticVipTag(item);
  return (
    <CardPressable
      accessibilityLabel={[item.name, rarity.label, heldState ?? shopPriceText(item)].join(', ')}
      style={[
        styles.card,
        { width, paddingVertical, paddingHorizontal },
        heldState === 'Em uso' && styles.inUse,
      ]}
      onPress={onPress}
    >
      <CosmeticThumb
        {...item}
        rarityColor={rarity.color}
        size={artSize}
        style={{ marginVertical: (artHeight - artSize) / 2 }}
      />
      <Text numberOfLines={2} style={styles.name}>
        {item.name}
      </Text>
      <Text style={[styles.rarity, { color: rarity.color }]}>{rarity.label}</Text>
      {heldState ? <Held state={heldState} /> : <Price item={item} isTooMuch={isTooMuch} />}
      {vipTag && <Text style={styles.vip}>{vipTag}</Text>}
      {promotion && <Text style={styles.discount}>{promotion.label}</Text>}
    </CardPressable>
  );
}

const IN_USE = '#4ADE80';
const CORNER = 12;

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    // A scroll bar may take some of the width.
    flexShrink: 1,
    borderRadius: CORNER,
    borderWidth: 1,
    borderColor: dark.border,
    ...litFromAbove('#1A2420', `${dark.card} 60%`),
  },
  inUse: { borderColor: 'rgba(34,197,94,0.6)' },
  name: { marginTop: 6, color: dark.text, ...typeset.small, fontWeight: '700', textAlign: 'center' },
  rarity: { marginBottom: 6, ...typeset.tiny, fontWeight: '600' },
  price: {
    height: 24,
    alignSelf: 'stretch',
    marginTop: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 6,
  },
  tile: {
    height: 26,
    borderBottomWidth: 2,
    borderBottomColor: ivory.edge,
    ...litFromAbove(ivory.face[0], `${ivory.face[1]} 65%`, ivory.face[2]),
  },
  well: {
    marginBottom: 2,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: '#0B1210',
  },
  coin: { width: 14, height: 14 },
  faint: { opacity: 0.55 },
  amount: { color: ivory.ink, ...typeset.hint, fontWeight: '800', fontVariant: ['tabular-nums'] },
  listPrice: {
    color: ivory.label,
    ...typeset.tiny,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textDecorationLine: 'line-through',
  },
  quiet: { color: dark.textSecond },
  held: {
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 'auto',
    marginBottom: 2,
  },
  heldText: { color: dark.textSecond, ...typeset.small, fontWeight: '600' },
  inUseText: { color: IN_USE, fontWeight: '700' },
  withdrawn: { color: colors.error },
  vip: {
    position: 'absolute',
    top: -1,
    left: -1,
    overflow: 'hidden',
    paddingHorizontal: 7,
    borderTopLeftRadius: CORNER,
    borderBottomRightRadius: 8,
    backgroundColor: VIP_NAVY,
    color: VIP_BLUE,
    ...typeset.tiny,
    lineHeight: 20,
    fontWeight: '800',
  },
  discount: {
    position: 'absolute',
    top: -1,
    right: -1,
    overflow: 'hidden',
    paddingHorizontal: 7,
    borderTopRightRadius: CORNER,
    borderBottomLeftRadius: 8,
    backgroundColor: ivory.prize,
    color: dark.text,
    ...typeset.tiny,
    lineHeight: 20,
    fontWeight: '800',
  },
});
