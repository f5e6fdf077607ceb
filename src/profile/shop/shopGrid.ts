import type { CosmeticItem } from '../../store/cosmetics';

export const SHOP_GRID_GAP = 10;
export const SHOP_PAGE_PADDING_X = 16;

const SHOP_NARROW_WINDOW_DP = 300;
/** From here on a card has the measures that it was drawn with. */
const FULL_CARD_WIDTH = 112;
const WIN_ANIMATION_ART_SIZE = 84;
/** Two lines of name, the rarity and the price, with the room between them. */
const CARD_TEXTS_HEIGHT = 82;
const BORDER = 1;

export interface ShopCardMetrics {
  columns: number;
  width: number;
  /** Side of an item's picture. */
  artSize: number;
  paddingVertical: number;
  paddingHorizontal: number;
}

/** The cards of a page share its width; on a small one they are drawn smaller. */
export function shopCardMetrics(pageWidth: number): ShopCardMetrics {
  const gridWidth = Math.max(0, pageWidth - 2 * SHOP_PAGE_PADDING_X);
  const columns = pageWidth < SHOP_NARROW_WINDOW_DP ? 2 : 3;
  const width = Math.max(0, (gridWidth - SHOP_GRID_GAP * (columns - 1)) / columns);
  const scale = Math.min(1, Math.max(0.78, width / FULL_CARD_WIDTH));
  return {
    columns,
    width,
    artSize: Math.min(68, Math.max(44, Math.round(width / 2))),
    paddingVertical: Math.round(10 * scale),
    paddingHorizontal: Math.round(8 * scale),
  };
}

export const cosmeticArtSize = ({ category }: CosmeticItem, { artSize }: ShopCardMetrics): number =>
  category === 'WIN_ANIMATION' ? Math.max(artSize, WIN_ANIMATION_ART_SIZE) : artSize;

/** Of cards side by side, whose names stand on one line below the largest picture. */
export const cosmeticCardHeight = (artHeight: number, { paddingVertical }: ShopCardMetrics): number =>
  artHeight + CARD_TEXTS_HEIGHT + 2 * (paddingVertical + BORDER);
