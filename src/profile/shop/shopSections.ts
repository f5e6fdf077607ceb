import { COSMETIC_CATEGORIES, type CosmeticItem, type CosmeticsInventory } from '../../store/cosmetics';
import type { CosmeticPane } from './cosmeticDetail';
import { collectionListItems, ownedCosmeticsById, shopListItems, sortShopItems } from './cosmeticRules';
import { cosmeticArtSize, cosmeticCardHeight, SHOP_GRID_GAP, type ShopCardMetrics } from './shopGrid';

/** The filter that shows every category. */
export const ALL = 'ALL';

export interface WinAnimationFilters {
  rarity: string;
  collection: string;
}

export interface ShopFilters {
  pane: CosmeticPane;
  category: string;
  winAnimations: WinAnimationFilters;
  /** Of the shop: what only members get. */
  onlyVip?: boolean;
}

interface ShopSection {
  /** The items of a single category need none. */
  title?: string;
  /** The category that has more of them. */
  more?: string;
  items: readonly CosmeticItem[];
}

interface Place {
  key: string;
  /** From the first row. */
  top: number;
  height: number;
}

interface HeadingRow extends Place, Pick<ShopSection, 'more'> {
  kind: 'heading';
  title: string;
}

export interface CardsRow extends Place {
  kind: 'cards';
  items: readonly CosmeticItem[];
  /** Room for the largest picture, so that the names stand on one line. */
  artHeight: number;
}

export type ShopRow = HeadingRow | CardsRow;

export const SHOP_HEADING_HEIGHT = 40;

const CATEGORIES = COSMETIC_CATEGORIES.filter(({ id }) => id !== ALL);

function ofCategory(
  items: readonly CosmeticItem[],
  { category, winAnimations: { rarity, collection } }: ShopFilters,
): CosmeticItem[] {
  const found = items.filter((item) => item.category === category);
  if (category !== 'WIN_ANIMATION') return found;
  return found.filter(
    (item) =>
      (rarity === ALL || item.rarity === rarity) &&
      (collection === ALL || item.animation?.collection === collection),
  );
}

const withItems = (sections: readonly ShopSection[]) => sections.filter(({ items }) => items.length > 0);

/** Of all that is on sale: one row of the best, then the first row of each category. */
function shopSections(items: readonly CosmeticItem[], filters: ShopFilters, columns: number): ShopSection[] {
  if (filters.category !== ALL) return withItems([{ items: sortShopItems(ofCategory(items, filters)) }]);
  const featured = items.filter((item) => item.featured).slice(0, columns);
  const categories = CATEGORIES.map(({ id, label }) => {
    const others = items.filter((item) => item.category === id && !featured.includes(item));
    return {
      title: label,
      more: others.length > columns ? id : undefined,
      items: sortShopItems(others).slice(0, columns),
    };
  });
  return withItems([{ title: 'Destaques', items: featured }, ...categories]);
}

/** All that the player holds, in the order given. */
function collectionSections(items: readonly CosmeticItem[], filters: ShopFilters): ShopSection[] {
  if (filters.category !== ALL) return withItems([{ items: ofCategory(items, filters) }]);
  const categories = CATEGORIES.map(({ id, label }) => {
    const held = items.filter((item) => item.category === id);
    return { title: `${label} · ${held.length}`, items: held };
  });
  return withItems(categories);
}

function sectionsOf(cosmetics: CosmeticsInventory, filters: ShopFilters, columns: number): ShopSection[] {
  const held = ownedCosmeticsById(cosmetics.inventory);
  if (filters.pane === 'collection')
    return collectionSections(collectionListItems(held, cosmetics.loadout), filters);
  return cosmetics.shopEnabled
    ? shopSections(shopListItems(cosmetics.shop, held, filters.onlyVip), filters, columns)
    : [];
}

/** What a list draws one by one: only what is near the window is there, and its place is known beforehand. */
export function shopRows(
  cosmetics: CosmeticsInventory,
  filters: ShopFilters,
  metrics: ShopCardMetrics,
): ShopRow[] {
  const { columns } = metrics;
  const rows: ShopRow[] = [];
  let top = 0;
  for (const { title, more, items } of sectionsOf(cosmetics, filters, columns)) {
    if (title) {
      rows.push({ kind: 'heading', key: title, top, height: SHOP_HEADING_HEIGHT, title, more });
      top += SHOP_HEADING_HEIGHT;
    }
    for (let start = 0; start < items.length; start += columns) {
      const cards = items.slice(start, start + columns);
      const artHeight = Math.max(...cards.map((item) => cosmeticArtSize(item, metrics)));
      const height = cosmeticCardHeight(artHeight, metrics) + SHOP_GRID_GAP;
      rows.push({ kind: 'cards', key: cards[0].id, top, height, items: cards, artHeight });
      top += height;
    }
  }
  return rows;
}
