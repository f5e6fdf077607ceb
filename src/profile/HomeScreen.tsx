import {
  useFocusEffect,
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import Trophy from 'lucide-react-native/icons/trophy';
import Users from 'lucide-react-native/icons/users';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { EmailUnconfirmedNotice } from '../accounts/EmailUnconfirmedNotice';
import { LogoutDialog } from '../accounts/LogoutDialog';
import { useLogout } from '../accounts/useLogout';
import { useBottomNavStore } from '../frame/bottomNav.store';
import { LobbyTopBar } from '../frame/LobbyTopBar';
import { SettingsModal } from '../frame/SettingsModal';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { openRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { desktopColumn, screenScrollStyle } from '../theme/layout';
import { LoadState } from '../theme/LoadState';
import { NightGround } from '../theme/NightGround';
import { xpFromMatchStats } from '../utils/playerLevel';
import { ProfileAchievements } from './parts/ProfileAchievements';
import { ProfileHero } from './parts/ProfileHero';
import { ProfileLeagueCard } from './parts/ProfileLeagueCard';
import { ProfileMenu } from './parts/ProfileMenu';
import { StatsRow } from './parts/StatsRow';
import { useProfileOverview } from './useProfileOverview';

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
  const { stats, league, achievements, picks, isLoading } = useProfileOverview();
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
  const bottomInset = useBottomNavContentInset(24);

  const shown = (figure: string) => (isLoading ? '—' : figure);
  const position = league.data?.position;

  return (
    <NightGround>
      <LobbyTopBar
        user={user}
        onWallet={() => openRoute('Wallet')}
        onSettings={openSettings}
        onExit={logout.ask}
      />
      <ScrollView
        style={screenScrollStyle}
        contentContainerStyle={[desktopColumn, styles.column, { paddingBottom: bottomInset }]}
      >
        <ProfileHero
          user={user ?? {}}
          frameRank={league.data?.frameRank ?? (league.failure ? 'BRONZE' : undefined)}
          xp={xpFromMatchStats(stats.games, stats.wins)}
          onSettings={openSettings}
        />
        <EmailUnconfirmedNotice user={user} />
        <View style={styles.league}>
          <LoadState of={league} failureText="Não foi possível carregar sua liga.">
            {(standing) => <ProfileLeagueCard standing={standing} />}
          </LoadState>
        </View>
        <StatsRow
          stats={[
            { icon: Gamepad2, value: shown(stats.games.toLocaleString('pt-BR')), label: 'Jogos' },
            { icon: Trophy, value: shown(stats.wins.toLocaleString('pt-BR')), label: 'Vitórias' },
            { icon: ChartColumn, value: shown(`${stats.winRate}%`), label: 'Taxa de vitória' },
            {
              icon: Users,
              value: position ? `#${position.toLocaleString('pt-BR')}` : '—',
              label: 'Ranking',
              onPress: () => openRoute('Leaderboard', { navContext: 'perfil' }),
            },
          ]}
        />
        <ProfileAchievements picks={picks} hasFailed={achievements.failure !== null} />
        <ProfileMenu onSignOut={logout.ask} />
      </ScrollView>
      <SettingsModal ofProfile visible={showsSettings} onClose={closeSettings} />
      <LogoutDialog logout={logout} title="Sair" text="Tem certeza que deseja sair da sua conta?" />
    </NightGround>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8, paddingTop: 12, paddingHorizontal: 12 },
  // As high as the card that comes, so that nothing below it moves.
  league: { minHeight: 104, justifyContent: 'center' },
});
