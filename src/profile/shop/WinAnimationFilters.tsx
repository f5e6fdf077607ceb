import { ScrollView, StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { ChoicePills } from '../../theme/fields/ChoicePills';
import { usePillsWrap } from '../../theme/fields/usePillsWrap';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { COSMETIC_RARITIES, type CosmeticItem, type CosmeticsInventory } from '../../store/cosmetics';
import { SHOP_PAGE_PADDING_X } from './shopGrid';
import { ALL } from './shopSections';
import type { ShopPanes } from './useShopPanes';

const RARITIES = [
  { value: ALL, label: 'Todas' },
  // There is no win animation of the old kind.
  ...COSMETIC_RARITIES.filter(({ id }) => id !== 'LEGACY').map(({ id, label }) => ({ value: id, label })),
];

const COLLECTIONS = [
  { value: ALL, label: 'Coleções' },
  { value: 'discreta', label: 'Discretas' },
  { value: 'ornamentada', label: 'Ornamentadas' },
];

interface WinAnimationFiltersProps
  extends
    Pick<ShopPanes, 'winAnimations' | 'filterWinAnimations'>,
    Pick<CosmeticsInventory, 'loadout' | 'inventory'> {
  isBusy: boolean;
  onTakeOff: (item: CosmeticItem) => void;
}

/** Only for win animations: there are many, and one of them plays. */
export function WinAnimationFilters({
  winAnimations,
  filterWinAnimations,
  loadout: { winAnimationId },
  inventory,
  isBusy,
  onTakeOff,
}: WinAnimationFiltersProps) {
  const equipped = inventory.find(({ id }) => id === winAnimationId);
  const pills = (
    <>
      <ChoicePills
        size="sm"
        accessibilityLabel="Raridade"
        options={RARITIES}
        value={winAnimations.rarity}
        onChoose={(rarity) => filterWinAnimations({ rarity })}
      />
      <ChoicePills
        size="sm"
        accessibilityLabel="Coleção"
        options={COLLECTIONS}
        value={winAnimations.collection}
        onChoose={(collection) => filterWinAnimations({ collection })}
      />
    </>
  );
  return (
    <>
      {usePillsWrap() ? (
        <View style={styles.rows}>{pills}</View>
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.scroll}
          contentContainerStyle={styles.pills}
        >
          {pills}
        </ScrollView>
      )}
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.text}>
          Equipado: <Text style={styles.name}>{winAnimationId ? (equipped?.name ?? '—') : 'Padrão'}</Text>
        </Text>
        {equipped && (
          <EdgePressable hitSlop={13} busy={isBusy} onPress={() => onTakeOff(equipped)}>
            <Text style={styles.takeOff}>Usar padrão</Text>
          </EdgePressable>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, marginTop: 10, marginHorizontal: -SHOP_PAGE_PADDING_X },
  rows: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  pills: { gap: 8, paddingHorizontal: SHOP_PAGE_PADDING_X },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 12 },
  text: { flexShrink: 1, color: dark.textSecond, ...typeset.hint },
  name: { color: dark.text, fontWeight: '700' },
  takeOff: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
});
