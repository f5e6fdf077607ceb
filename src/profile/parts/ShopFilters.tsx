import { StyleSheet } from 'react-native';
import { ScrollingPills } from '../../theme/fields/ScrollingPills';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { COSMETIC_CATEGORIES } from '../cosmetics';
import { SHOP_PAGE_PADDING_X } from '../model/shopGrid';
import type { ShopPanes } from '../useShopPanes';

const PANES = [
  { value: 'shop', label: 'Loja' },
  { value: 'collection', label: 'Coleção' },
] as const;

const CATEGORIES = COSMETIC_CATEGORIES.map(({ id, label }) => ({ value: id, label }));

/** Which of the two lists is open, and what of it shows. */
export const ShopFilters = ({ pane, category, show }: ShopPanes) => (
  <>
    <SegmentedTiles
      silent
      role="tab"
      accessibilityLabel="Loja do Clube"
      options={PANES}
      value={pane}
      onChange={(chosen) => show({ pane: chosen })}
      style={styles.panes}
    />
    <ScrollingPills
      accessibilityLabel="Categoria"
      options={CATEGORIES}
      value={category}
      onChoose={(chosen) => show({ pane, category: chosen })}
      style={styles.categories}
      contentContainerStyle={styles.pills}
    />
  </>
);

const styles = StyleSheet.create({
  panes: { height: 44 },
  // From one side of the page to the other.
  categories: { flexGrow: 0, marginTop: 12, marginHorizontal: -SHOP_PAGE_PADDING_X },
  pills: { paddingHorizontal: SHOP_PAGE_PADDING_X },
});
