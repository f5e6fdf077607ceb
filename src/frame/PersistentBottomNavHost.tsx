import { StyleSheet, View } from 'react-native';
import { openRoute, routeExists } from '../navigation/navigationRef';
import { LAYERS } from '../theme/layers';
import { useBottomNavStore, type BottomNavTab } from './bottomNav.store';
import { drawnBottomNavTabs, resolveBottomNavActive } from './bottomNavRoutes';
import { BottomNav } from './parts/BottomNav';
import { useHasBottomNav } from './useBottomNavContentInset';
import { useFocusedRoute } from './useFocusedRoute';

/** The wallet and the profile light up their tab themselves, for they are opened from elsewhere too. */
function openTab(tab: BottomNavTab): void {
  const { setLobbyTab, setContextTab, bumpHomeEntry } = useBottomNavStore.getState();
  if (tab === 'carteira') openRoute('Wallet');
  else if (tab === 'perfil') openRoute('Profile');
  else if (tab === 'social') {
    setContextTab(tab);
    openRoute('Social');
  } else {
    setLobbyTab(tab);
    setContextTab(tab);
    if (tab === 'inicio') bumpHomeEntry();
    openRoute('Main', { tab });
  }
}

export function PersistentBottomNavHost() {
  const route = useFocusedRoute();
  const lobbyTab = useBottomNavStore((state) => state.lobbyTab);
  const contextTab = useBottomNavStore((state) => state.contextTab);
  const isShown = useHasBottomNav(route?.name);
  if (!isShown) return null;

  const params = route?.params as { tab?: string; navContext?: string } | undefined;
  const active = resolveBottomNavActive({ route: route?.name, params, lobbyTab, contextTab });
  return (
    <View style={styles.pinned}>
      <BottomNav tabs={drawnBottomNavTabs(routeExists)} active={active} onSelect={openTab} />
    </View>
  );
}

const styles = StyleSheet.create({
  pinned: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: LAYERS.bottomNavigation,
    pointerEvents: 'box-none',
  },
});
