import ChartColumn from 'lucide-react-native/icons/chart-column';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import Trophy from 'lucide-react-native/icons/trophy';
import Users from 'lucide-react-native/icons/users';
import { StyleSheet, View } from 'react-native';
import { EmailUnconfirmedNotice } from '../../accounts/EmailUnconfirmedNotice';
import { ClubLoyaltyCard } from '../../club/ClubLoyaltyCard';
import { LOYALTY_PATH, readLoyaltyStatus } from '../../club/loyaltyStatus';
import { openRoute } from '../../navigation/navigationRef';
import { useServerData } from '../../services/useServerData';
import { useAuthStore } from '../../store/auth.store';
import { LoadState } from '../../theme/LoadState';
import { xpFromMatchStats } from '../../utils/playerLevel';
import { profilePerformanceDestination } from '../../utils/vipMenu';
import { useProfileOverview } from './useProfileOverview';
import { MenuRow } from './MenuRow';
import { ProfileAchievements } from './ProfileAchievements';
import { ProfileHero } from './ProfileHero';
import { ProfileLeagueCard } from './ProfileLeagueCard';
import { StatsRow } from '../parts/StatsRow';

/** Who the player is, and how they stand. */
export function ProfileOverview({ onSettings }: { onSettings: () => void }) {
  const user = useAuthStore((state) => state.user);
  const { stats, league, achievements, picks, isLoading } = useProfileOverview();
  const loyalty = useServerData(LOYALTY_PATH, readLoyaltyStatus);
  const shown = (figure: string) => (isLoading ? '—' : figure);
  const position = league.data?.position;
  const isVip = loyalty.data?.vip?.active === true;
  const performance = profilePerformanceDestination(isVip);
  return (
    <>
      <ProfileHero
        user={user ?? {}}
        frameRank={league.data?.frameRank ?? (league.failure ? 'BRONZE' : undefined)}
        isVip={isVip}
        xp={xpFromMatchStats(stats.games, stats.wins)}
        onSettings={onSettings}
      />
      <EmailUnconfirmedNotice user={user} />
      <View style={styles.league}>
        <LoadState isLow of={league} failureText="Não foi possível carregar sua liga.">
          {(standing) => <ProfileLeagueCard standing={standing} />}
        </LoadState>
      </View>
      <ClubLoyaltyCard loyalty={loyalty} onPress={() => openRoute('ClubLoyalty', { navContext: 'perfil' })} />
      {performance && (
        <MenuRow
          icon={ChartColumn}
          title="Meu Desempenho"
          subtitle={isVip ? 'Ver' : 'VIP'}
          onPress={() => openRoute(performance, { navContext: 'perfil' })}
        />
      )}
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
    </>
  );
}

// As high as the card that comes, so that nothing below it moves.
const styles = StyleSheet.create({ league: { minHeight: 104, justifyContent: 'center' } });
