import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconHome, IconTrophy, IconUser, IconUsers, IconWallet } from '../../theme/icons';
import { desktopColumn } from '../../theme/layout';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useTournamentCatalogStore } from '../../store/tournamentCatalog.store';
import type { BottomNavTab } from '../bottomNav.store';
import { BOTTOM_NAV_H } from '../bottomNavRoutes';
import { useBottomNavHeight } from '../useBottomNavContentInset';
import { SocialTabNavBadge } from './SocialTabNavBadge';
import { TorneiosTabNavBadge } from './TorneiosTabNavBadge';

const LOOKS: Record<BottomNavTab, { label: string; Icon: typeof IconHome }> = {
  inicio: { label: 'Início', Icon: IconHome },
  torneios: { label: 'Torneios', Icon: IconTrophy },
  social: { label: 'Social', Icon: IconUsers },
  carteira: { label: 'Carteira', Icon: IconWallet },
  perfil: { label: 'Perfil', Icon: IconUser },
};

const TournamentNews = ({ isActive }: { isActive: boolean }) => (
  <TorneiosTabNavBadge
    tournaments={useTournamentCatalogStore((state) => state.tournaments)}
    isActive={isActive}
  />
);

interface BottomNavProps {
  tabs: readonly BottomNavTab[];
  /** Text that names no tab lights up none. */
  active: string;
  onSelect: (tab: BottomNavTab) => void;
}

export function BottomNav({ tabs, active, onSelect }: BottomNavProps) {
  const isLow = useIsLowWindow();
  return (
    <View role="navigation" style={[styles.bar, { height: useBottomNavHeight() }]}>
      <View style={[desktopColumn, styles.row]}>
        {tabs.map((tab) => {
          const { label, Icon } = LOOKS[tab];
          const isActive = tab === active;
          const color = isActive ? dark.greenBright : dark.textLow;
          return (
            <EdgePressable
              key={tab}
              accessibilityLabel={label}
              accessibilityState={{ selected: isActive }}
              // What browsers know of a button.
              aria-current={isActive ? 'page' : undefined}
              style={[styles.item, isLow && styles.lowItem]}
              clicks
              onPress={() => onSelect(tab)}
            >
              <View style={[styles.marker, isActive && styles.activeMarker]} />
              <View>
                <Icon size={21} color={color} />
                {tab === 'torneios' && <TournamentNews isActive={isActive} />}
                {tab === 'social' && <SocialTabNavBadge active={active} />}
              </View>
              <Text numberOfLines={1} style={[styles.label, { color }, isActive && styles.activeLabel]}>
                {label}
              </Text>
            </EdgePressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', borderTopWidth: 1, borderTopColor: dark.divider, backgroundColor: dark.bgElev },
  row: { flex: 1, maxHeight: BOTTOM_NAV_H, flexDirection: 'row' },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 3 },
  lowItem: { flexDirection: 'row', gap: 7 },
  marker: { position: 'absolute', top: 0, width: 30, height: 3, borderRadius: 2 },
  activeMarker: { backgroundColor: dark.greenBright },
  label: { ...typeset.tiny, fontWeight: '600' },
  activeLabel: { fontWeight: '800' },
});
