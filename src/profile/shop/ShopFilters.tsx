import { Pressable, StyleSheet, View } from 'react-native';
import { ScrollingPills } from '../../theme/fields/ScrollingPills';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import { COSMETIC_CATEGORIES } from '../../store/cosmetics';
import { SHOP_PAGE_PADDING_X } from './shopGrid';
import type { ShopPanes } from './useShopPanes';

const PANES = [
  { value: 'shop', label: 'Loja' },
  { value: 'collection', label: 'Coleção' },
] as const;

const CATEGORIES = COSMETIC_CATEGORIES.map(({ id, label }) => ({ value: id, label }));

const VipFilter = ({ isOn, onPress }: { isOn: boolean; onPress: () => void }) => (
  <Pressable
    accessibilityRole="checkbox"
    accessibilityLabel="Só itens VIP"
    aria-checked={isOn}
    hitSlop={{ top: 6, bottom: 6 }}
    style={[styles.vip, isOn && styles.vipOn]}
    onPress={onPress}
  >
    <Text style={[styles.vipText, isOn && styles.vipTextOn]}>VIP</Text>
  </Pressable>
);

/** Which of the two lists is open, and what of it shows. */
export const ShopFilters = ({ pane, category, onlyVip, show }: ShopPanes) => (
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
    <View style={styles.categories}>
      {VIP_MENU_ENABLED && pane === 'shop' && (
        <VipFilter isOn={onlyVip} onPress={() => show({ vipFilter: !onlyVip })} />
      )}
      <ScrollingPills
        accessibilityLabel="Categoria"
        options={CATEGORIES}
        value={category}
        onChoose={(chosen) => show({ pane, category: chosen })}
        contentContainerStyle={styles.pills}
      />
    </View>
  </>
);

const styles = StyleSheet.create({
  panes: { height: 44 },
  // From one side of the page to the other.
  categories: { flexDirection: 'row', marginTop: 12, marginHorizontal: -SHOP_PAGE_PADDING_X },
  vip: {
    minHeight: 36,
    justifyContent: 'center',
    marginLeft: SHOP_PAGE_PADDING_X,
    marginRight: 8 - SHOP_PAGE_PADDING_X,
    paddingHorizontal: 12,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
  },
  vipOn: { borderColor: VIP_BLUE, backgroundColor: VIP_NAVY },
  vipText: { color: dark.textQuiet, ...typeset.row, fontWeight: '700' },
  vipTextOn: { color: VIP_BLUE },
  pills: { paddingHorizontal: SHOP_PAGE_PADDING_X },
});
