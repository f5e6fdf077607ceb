import {
  useFocusEffect,
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LogoutDialog } from '../frame/LogoutDialog';
import { useLogout } from '../frame/useLogout';
import { useBottomNavStore } from '../frame/bottomNav.store';
import { useLobbyPageList } from '../frame/LobbyPage';
import { LobbyTopBar } from '../frame/LobbyTopBar';
import { SettingsModal } from '../frame/SettingsModal';
import { openRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { NightGround } from '../theme/NightGround';
import { ProfileMenu } from './home/ProfileMenu';
import { ProfileOverview } from './home/ProfileOverview';

/** Whoever leads here can ask for the settings at once. */
function useSettingsRequest(open: () => void): void {
  const isAsked = useRoute<RouteProp<RouteParams, 'Profile'>>().params?.openModal === 'settings';
  const { setParams } = useNavigation<NavigationProp<RouteParams, 'Profile'>>();
  useEffect(() => {
    if (!isAsked) return;
    open();
    setParams({ openModal: undefined });
  }, [isAsked, open, setParams]);
}

/** The player's profile: who they are, how they stand, and the ways to all that is theirs. */
export function HomeScreen() {
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const openSettings = useCallback(() => setShowsSettings(true), []);
  const closeSettings = () => setShowsSettings(false);
  const logout = useLogout();
  useSettingsRequest(openSettings);
  useCloseOnLeave(() => {
    closeSettings();
    logout.cancel();
  });
  useFocusEffect(useCallback(() => useBottomNavStore.getState().setContextTab('perfil'), []));

  return (
    <NightGround>
      <LobbyTopBar
        user={user}
        onWallet={() => openRoute('Wallet')}
        onSettings={openSettings}
        onExit={logout.ask}
      />
      <ScrollView {...useLobbyPageList({ style: styles.column })}>
        <ProfileOverview onSettings={openSettings} />
        <ProfileMenu onSignOut={logout.ask} />
      </ScrollView>
      <SettingsModal ofProfile visible={showsSettings} onClose={closeSettings} />
      <LogoutDialog logout={logout} title="Sair" text="Tem certeza que deseja sair da sua conta?" />
    </NightGround>
  );
}

const styles = StyleSheet.create({ column: { gap: 8, paddingTop: 12, paddingHorizontal: 12 } });
