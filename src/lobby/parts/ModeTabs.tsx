import { StyleSheet, View } from 'react-native';
import { PaintedChoice } from '../../theme/fields/PaintedChoice';
import { Icon, IconUser, IconUsers, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { chunkModeTabs } from '../../utils/gameModes';
import type { LobbySection } from '../model/sections';

const TABS: Record<LobbySection, { label: string; icon: NamedIcon }> = {
  '1v1': { label: 'Solo 2P', icon: IconUser },
  ffa: { label: 'Solo 4P', icon: IconUsers },
  '2v2': { label: 'Duplas 2x2', icon: IconUsers },
  duo: { label: 'Duplas 1x1', icon: IconUsers },
};

const TABS_A_ROW = 3;

interface ModeTabsProps {
  sections: readonly LobbySection[];
  /** None while the server's own choice is not known. */
  selected: LobbySection | null;
  onSelect: (section: LobbySection) => void;
}

export function ModeTabs({ sections, selected, onSelect }: ModeTabsProps) {
  const isNarrow = useIsNarrowWindow();
  const rows = chunkModeTabs(sections, TABS_A_ROW);
  return (
    <View accessibilityRole="tablist" accessibilityLabel="Modo de jogo" style={styles.rows}>
      {rows.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((section) => {
            const { label, icon } = TABS[section];
            const color = section === selected ? colors.textPrimary : dark.textQuiet;
            return (
              <PaintedChoice
                key={section}
                role="tab"
                selected={section === selected}
                style={isNarrow && styles.narrowTab}
                onPress={() => onSelect(section)}
              >
                <Icon icon={icon} size={isNarrow ? 14 : 16} strokeWidth={2.3} color={color} />
                <Text style={[styles.label, { color }]}>{label}</Text>
              </PaintedChoice>
            );
          })}
          {rows.length > 1 &&
            Array.from({ length: TABS_A_ROW - row.length }, (_, place) => (
              <View key={place} style={styles.noTab} />
            ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8, paddingTop: 10, paddingHorizontal: 12 },
  row: { flexDirection: 'row', gap: 8 },
  noTab: { flex: 1 },
  narrowTab: { gap: 4 },
  label: {
    flexShrink: 1,
    ...typeset.small,
    fontWeight: '700',
    textAlign: 'center',
  },
});
