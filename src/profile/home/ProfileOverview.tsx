import ChartColumn from 'lucide-react-native/icons/chart-column';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import Trophy from 'lucide-react-native/icons/trophy';
import Users from 'lucide-react-native/icons/users';
import { StyleSheet } from 'react-native';
import { EmailUnconfirmedNotice } from '../../accounts/EmailUnconfirmedNotice';
import { ClubLoyaltyCard } from '../../club/ClubLoyaltyCard';
import { useLoyalty } from '../../club/useLoyalty';
import { openRoute } from '../../navigation/navigationRef';
import { useAuthStore } from '../../store/auth.store';
import { KeptPlace } from '../../theme/KeptPlace';
import { xpFromMatchStats } from '../../utils/playerLevel';
import { profilePerformanceDestination } from '../../utils/vipMenu';
import { OwnLeague } from '../ranking/OwnLeague';
import { useProfileOverview } from './useProfileOverview';
import { MenuRow } from './MenuRow';
import { ProfileAchievements } from './ProfileAchievements';
import { ProfileHero } from './ProfileHero';
import { ProfileLeagueCard } from './ProfileLeagueCard';
import { StatsRow } from '../parts/StatsRow';

/** Who the player is, and how they stand. */
export function ProfileOverview({ onSettings }: { onSettings: () => void }) {
  const user = useAuthStore((state) => state.user);
  const { stats, figures, league, achievements } = useProfileOverview();
  const loyalty = useLoyalty();
  const isVerified = user?.kyc_document_status === 'APPROVED';
  const position = league.data?.position;
  const isVip = loyalty.data?.vip?.active === true;
  const performance = profilePerformanceDestination(isVip);
  return (
    <>
      <ProfileHero
        user={user ?? {}}
        frameRank={league.data?.frameRank}
        isVip={isVip}
        xp={stats && xpFromMatchStats(stats.games, stats.wins)}
        onSettings={onSettings}
      />
      <EmailUnconfirmedNotice user={user} />
      <KeptPlace
        name="profile-league"
        firstHeight={104}
        isFilled={league.data !== null}
        style={styles.league}
      >
        <OwnLeague of={league}>{(standing) => <ProfileLeagueCard standing={standing} />}</OwnLeague>
      </KeptPlace>
      <KeptPlace name="profile-club" firstHeight={isVerified ? 90 : 124} isFilled={loyalty.data !== null}>
        <ClubLoyaltyCard
          loyalty={loyalty}
          onPress={() => openRoute('ClubLoyalty', { navContext: 'perfil' })}
        />
      </KeptPlace>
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
          { icon: Gamepad2, value: figures?.games.toLocaleString('pt-BR') ?? '—', label: 'Jogos' },
          { icon: Trophy, value: figures?.wins.toLocaleString('pt-BR') ?? '—', label: 'Vitórias' },
          { icon: ChartColumn, value: figures ? `${figures.winRate}%` : '—', label: 'Taxa de vitória' },
          {
            icon: Users,
            value: position ? `#${position.toLocaleString('pt-BR')}` : '—',
            label: 'Ranking',
            onPress: () => openRoute('Leaderboard', { navContext: 'perfil' }),
          },
        ]}
      />
      <ProfileAchievements achievements={achievements} />
    </>
  );
}

const styles = StyleSheet.create({ league: { justifyContent: 'center' } });
