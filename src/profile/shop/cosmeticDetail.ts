import type { CosmeticItem, CosmeticsInventory } from '../../store/cosmetics';
import { isCosmeticEquipped } from './cosmeticRules';

export type CosmeticPane = 'shop' | 'collection';

interface Detail {
  item: CosmeticItem;
  pane: CosmeticPane;
  inventory: CosmeticsInventory;
  /** In this very dialog. */
  isJustBought: boolean;
}

/** "standard" is a layer that everybody has: there is nothing under it that could show. */
export type CosmeticDetailAction =
  'useBought' | 'joinVip' | 'buy' | 'withdrawn' | 'standard' | 'remove' | 'use';

const STANDARD_LAYERS = new Set(['avatar_pv_v1_domino_classico', 'avatar_bg_pv_v2_ardosia']);

function isStandardLayer({ id, priceCoins }: CosmeticItem, { appearance }: CosmeticsInventory): boolean {
  const layer = [appearance?.avatar, appearance?.background].find((worn) => worn?.id === id);
  return layer !== undefined && (priceCoins <= 0 || STANDARD_LAYERS.has(layer.catalogKey ?? ''));
}

/** What the player can do with an item. */
export function cosmeticDetailAction({ item, pane, inventory, isJustBought }: Detail): CosmeticDetailAction {
  if (isJustBought) return 'useBought';
  const isHeld = inventory.inventory.some(({ id }) => id === item.id);
  if (pane === 'shop' && !isHeld && item.requiresVip) return 'joinVip';
  if (pane === 'shop' && (item.consumable || !isHeld)) return 'buy';
  if (item.isDisabled) return 'withdrawn';
  if (!isCosmeticEquipped(item, inventory.loadout)) return 'use';
  return isStandardLayer(item, inventory) ? 'standard' : 'remove';
}

/** The item as the shop offers it now: price and quantity may have changed since it was tapped. */
export const offerOf = (item: CosmeticItem, { shop }: CosmeticsInventory): CosmeticItem =>
  shop.find(({ id }) => id === item.id) ?? item;
