import { useEffect, useState } from 'react';
import type { ShopCollectionParams } from '../../navigation/routes';
import { COSMETIC_CATEGORIES } from '../../store/cosmetics';
import type { CosmeticPane } from './cosmeticDetail';
import { ALL, type WinAnimationFilters } from './shopSections';

interface Panes {
  pane: CosmeticPane;
  /** Each pane remembers its own. */
  categories: Record<CosmeticPane, string>;
  /** The shop shows only what members get. */
  onlyVip: boolean;
}

const START: Panes = { pane: 'shop', categories: { shop: ALL, collection: ALL }, onlyVip: false };

/** Whoever leads here may name a pane, and a category for it; without a pane the category is the collection's. */
function openPanes(
  { pane, categories, onlyVip }: Panes,
  { pane: named, category, vipFilter = onlyVip }: ShopCollectionParams = {},
): Panes {
  const isKnown = COSMETIC_CATEGORIES.some(({ id }) => id === category);
  const place = named === 'shop' ? 'shop' : 'collection';
  return {
    pane: named === 'shop' || named === 'collection' ? named : pane,
    categories: category && isKnown ? { ...categories, [place]: category } : categories,
    onlyVip: vipFilter,
  };
}

/** Which of the two lists is open, and what of it is shown. */
export function useShopPanes(params: ShopCollectionParams | undefined) {
  const [{ pane, categories, onlyVip }, setPanes] = useState(() => openPanes(START, params));
  const [winAnimations, setWinAnimations] = useState<WinAnimationFilters>({ rarity: ALL, collection: ALL });

  // The screen may be open already when something leads to it again.
  useEffect(() => setPanes((panes) => openPanes(panes, params)), [params]);

  return {
    pane,
    category: categories[pane],
    winAnimations,
    onlyVip,
    show: (next: ShopCollectionParams) => setPanes((panes) => openPanes(panes, next)),
    filterWinAnimations: (change: Partial<WinAnimationFilters>) =>
      setWinAnimations((filters) => ({ ...filters, ...change })),
  };
}

export type ShopPanes = ReturnType<typeof useShopPanes>;
