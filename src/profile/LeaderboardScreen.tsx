import { useNavigation, useRoute, type NavigationProp, type RouteProp } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { LobbyFrame, useLobbyPageList } from '../frame/LobbyPage';
import { openRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import type { ServerData } from '../services/useServerData';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../theme/EdgePressable';
import { SegmentedTiles } from '../theme/fields/SegmentedTiles';
import { IconInfo, IconTrophy } from '../theme/icons';
import { LoadState } from '../theme/LoadState';
import { longListPace } from '../theme/longListPace';
import { StateCard } from '../theme/StateCard';
import { Text } from '../theme/Text';
import { dark, ivory, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { counted } from '../utils/counted';
import type { RankingPeriod } from './ranking/leagueApi';
import { PODIUM_SIZE, type Leaderboard } from './ranking/leaderboard';
import type { LeagueStanding } from './ranking/leagueStanding';
import { LeaderboardPodium } from './ranking/LeaderboardPodium';
import { LEADER_ROW_HEIGHT, LeaderRow } from './ranking/LeaderRow';
import { MyLeagueCard } from './ranking/MyLeagueCard';
import { OwnLeague } from './ranking/OwnLeague';
import { RankingPrizes } from './ranking/RankingPrizes';
import { RankingRulesSheet } from './ranking/RankingRulesSheet';
import { useLeaderboard } from './ranking/useLeaderboard';

const PERIODS = [
  { value: 'week', label: 'Esta Semana' },
  { value: 'month', label: 'Este Mês' },
] as const;

function RankingRules({
  howToEarn,
  navContext = 'perfil',
}: Pick<Leaderboard, 'howToEarn'> & { navContext?: string }) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  useCloseOnLeave(close);
  return (
    <>
      <EdgePressable
        accessibilityLabel="Regras do ranking"
        hitSlop={6}
        clicks
        style={styles.rules}
        onPress={() => setIsOpen(true)}
      >
        <IconInfo size={15} color={ivory.link} strokeWidth={2.2} />
        <Text style={styles.rulesText}>Regras</Text>
      </EdgePressable>
      <RankingRulesSheet
        visible={isOpen}
        howToEarn={howToEarn}
        onClose={close}
        onLeagues={() => {
          close();
          openRoute('LeagueGuide', { navContext });
        }}
      />
    </>
  );
}

const NoRanking = () => (
  <StateCard
    drawing={
      <>
        <IconTrophy size={36} color="#ffd700" strokeWidth={1.8} />
        <Text style={styles.noneTitle}>Nenhuma pontuação ainda.</Text>
      </>
    }
    text="Jogue partidas pagas para ganhar pontos de liga!"
  />
);

interface AboveRowsProps {
  ranking: Leaderboard;
  league: ServerData<LeagueStanding>;
  period: RankingPeriod;
}

const AboveRows = ({ ranking: { rows, prizes }, league, period }: AboveRowsProps) => (
  <>
    <RankingPrizes prizes={prizes} />
    <OwnLeague of={league}>{(standing) => <MyLeagueCard standing={standing} period={period} />}</OwnLeague>
    {rows.length > 0 ? <LeaderboardPodium rows={rows} /> : <NoRanking />}
    {rows.length > PODIUM_SIZE && (
      <View style={styles.section}>
        <Text accessibilityRole="header" style={styles.sectionTitle}>
          CLASSIFICAÇÃO GERAL
        </Text>
        <View style={styles.count}>
          <Text style={styles.countText}>{counted(rows.length, 'jogador', 'jogadores')}</Text>
        </View>
      </View>
    )}
  </>
);

/** Who has the most league points of the week or the month. */
export function LeaderboardScreen() {
  const route = useRoute<RouteProp<RouteParams, 'Leaderboard'>>();
  const navigation = useNavigation<NavigationProp<RouteParams, 'Leaderboard'>>();
  const playerId = useAuthStore(({ user }) => user?.id);
  const period: RankingPeriod = route.params?.period === 'week' ? 'week' : 'month';
  const { ranking, league } = useLeaderboard(period);
  const rows = ranking.data?.rows;
  const belowPodium = useMemo(() => rows?.slice(PODIUM_SIZE), [rows]);
  const [headHeight, setHeadHeight] = useState(0);
  const list = useLobbyPageList({ style: styles.column, refresh: ranking });

  return (
    <LobbyFrame title="Ranking">
      <FlatList
        {...list}
        {...longListPace}
        data={belowPodium}
        // A row is a place, whoever has it.
        keyExtractor={(_row, index) => String(index)}
        renderItem={({ item }) => <LeaderRow row={item} isMe={item.userId === playerId} />}
        getItemLayout={(_rows, index) => ({
          length: LEADER_ROW_HEIGHT,
          offset: headHeight + index * LEADER_ROW_HEIGHT,
          index,
        })}
        ListHeaderComponent={
          <View
            style={[styles.head, styles.top]}
            onLayout={({ nativeEvent }) => setHeadHeight(nativeEvent.layout.height)}
          >
            <SegmentedTiles
              role="tab"
              tile="lime"
              accessibilityLabel="Período"
              options={PERIODS}
              value={period}
              onChange={(chosen) => navigation.setParams({ period: chosen })}
              style={styles.periods}
            />
            <LoadState of={ranking} failureText="Não foi possível carregar o ranking.">
              {(data) => (
                <View style={styles.head}>
                  <RankingRules howToEarn={data.howToEarn} navContext={route.params?.navContext} />
                  <AboveRows ranking={data} league={league} period={period} />
                </View>
              )}
            </LoadState>
          </View>
        }
      />
    </LobbyFrame>
  );
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: 12 },
  top: { paddingTop: 12 },
  head: { gap: 8 },
  periods: { height: 46 },
  rules: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  rulesText: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
  noneTitle: {
    color: dark.text,
    ...typeset.money,
    fontWeight: '800',
    textAlign: 'center',
    marginBottom: -10,
  },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 14,
    marginHorizontal: 2,
  },
  sectionTitle: { color: dark.textSecond, ...typeset.small, fontWeight: '700', letterSpacing: 0.6 },
  count: {
    height: 22,
    justifyContent: 'center',
    paddingHorizontal: 9,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.cardHi,
  },
  countText: { color: dark.text, ...typeset.small, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
