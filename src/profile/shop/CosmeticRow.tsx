import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CosmeticItem, CosmeticsInventory } from '../../store/cosmetics';
import type { CosmeticPane } from './cosmeticDetail';
import { isCosmeticEquipped } from './cosmeticRules';
import { SHOP_GRID_GAP, type ShopCardMetrics } from './shopGrid';
import type { CardsRow } from './shopSections';
import { CosmeticCard, type HeldState } from './CosmeticCard';

interface CosmeticRowProps extends Pick<CosmeticsInventory, 'balance' | 'loadout'> {
  row: CardsRow;
  pane: CosmeticPane;
  metrics: ShopCardMetrics;
  onOpen: (item: CosmeticItem) => void;
}

function heldState(item: CosmeticItem, loadout: CosmeticsInventory['loadout']): HeldState {
  if (isCosmeticEquipped(item, loadout)) return 'Em uso';
  return item.isDisabled ? 'Indisponível' : 'Na coleção';
}

/** Cards side by side. */
export const CosmeticRow = memo(function CosmeticRow({
  row: { items, artHeight, height },
  pane,
  balance,
  loadout,
  metrics,
  onOpen,
}: CosmeticRowProps) {
  return (
    <View style={[styles.row, { height }, metrics.columns === 2 && styles.centred]}>
      {items.map((item) => (
        <CosmeticCard
          key={item.id}
          item={item}
          heldState={pane === 'collection' ? heldState(item, loadout) : null}
          isTooMuch={item.priceCoins > balance}
          metrics={metrics}
          artHeight={artHeight}
          onPress={() => onOpen(item)}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: SHOP_GRID_GAP, paddingBottom: SHOP_GRID_GAP },
  centred: { justifyContent: 'center' },
});
