import { formatCoins } from '../../utils/formatCoins';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import {
  COSMETIC_CATEGORIES,
  COSMETIC_RARITIES,
  type CosmeticItem,
  type CosmeticLoadout,
} from '../../store/cosmetics';

export function isCosmeticEquipped({ id, category }: CosmeticItem, loadout: CosmeticLoadout): boolean {
  const slot = COSMETIC_CATEGORIES.find((known) => known.id === category)?.slot;
  return slot ? loadout[slot] === id : loadout.reactionIds.includes(id);
}

type HeldCosmetics = ReadonlyMap<string, CosmeticItem>;

export const ownedCosmeticsById = (inventory: readonly CosmeticItem[]): HeldCosmetics =>
  new Map(inventory.map((item) => [item.id, { ...item, owned: !item.viaVip }]));

/** What the player can still get, in the server's order. While the membership is closed, nothing that needs it. */
export const shopListItems = (
  shop: readonly CosmeticItem[],
  held: HeldCosmetics,
  onlyVip = false,
): CosmeticItem[] =>
  shop.filter(({ id, consumable, includedWithVip, owned, purchasable, requiresVip, vipAccess }) => {
    const needsMember = requiresVip || includedWithVip;
    if (VIP_MENU_ENABLED ? onlyVip && !vipAccess : vipAccess || needsMember) return false;
    return consumable || (!owned && (needsMember || (purchasable && !held.has(id))));
  });

const byName = new Intl.Collator('pt-BR');

function rarityRank({ rarity }: CosmeticItem): number {
  const rank = COSMETIC_RARITIES.findIndex(({ id }) => id === rarity);
  return rank < 0 ? COSMETIC_RARITIES.length : rank;
}

/** Common ones first, then cheap ones. */
export const sortShopItems = (items: readonly CosmeticItem[]): CosmeticItem[] =>
  [...items].sort(
    (one, other) =>
      rarityRank(one) - rarityRank(other) ||
      one.priceCoins - other.priceCoins ||
      byName.compare(one.name, other.name),
  );

/** All that the player holds; what is in use comes first. */
export function collectionListItems(held: HeldCosmetics, loadout: CosmeticLoadout): CosmeticItem[] {
  const sorted = sortShopItems([...held.values()]);
  const isInUse = (item: CosmeticItem) => isCosmeticEquipped(item, loadout);
  return [...sorted.filter(isInUse), ...sorted.filter((item) => !isInUse(item))];
}

interface ShopPromotion {
  /** The price before it, as text. */
  listPrice: string;
  /** "-25%". */
  label: string;
}

/** The percentage is the server's own, whatever the two prices say. */
export const shopPromotion = ({
  priceCoins,
  listPriceCoins,
  promoPercent,
}: CosmeticItem): ShopPromotion | null =>
  promoPercent > 0 && listPriceCoins > priceCoins
    ? { listPrice: formatCoins(listPriceCoins), label: `-${Math.round(promoPercent)}%` }
    : null;

export const shopPriceText = ({ priceCoins }: CosmeticItem): string =>
  priceCoins > 0 ? formatCoins(priceCoins) : 'Grátis';

export function cosmeticVipTag({ owned, vipAccess }: CosmeticItem): string | null {
  if (!VIP_MENU_ENABLED || !vipAccess) return null;
  return vipAccess === 'VIP_INCLUDED' && !owned ? 'Incluído no VIP' : 'VIP';
}
