import { useMemo } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { LobbyFrame, useLobbyPageList } from '../frame/LobbyPage';
import { LoadState } from '../theme/LoadState';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useLeague } from './ranking/leagueApi';
import {
  mapAchievementRow,
  type AchievementDisplayRow,
  type AchievementsSnapshot,
} from './achievements/achievementRecords';
import { AchievementCard } from './achievements/AchievementCard';
import { AchievementsHeader } from './achievements/AchievementsHeader';
import { useAchievements } from './achievements/useAchievements';

/** A title before each group that has any. */
const inGroups = (rows: readonly AchievementDisplayRow[]): (string | AchievementDisplayRow)[] =>
  [
    { title: 'Em progresso', group: rows.filter(({ earned }) => !earned) },
    { title: 'Concluídas', group: rows.filter(({ earned }) => earned) },
  ].flatMap(({ title, group }) => (group.length > 0 ? [title, ...group] : []));

const useRows = (snapshot: AchievementsSnapshot | null) =>
  useMemo(
    () =>
      snapshot?.achievements.map((record) => mapAchievementRow(record, snapshot.distributionEnabled)) ?? [],
    [snapshot],
  );

/** What the player has reached, and what is within reach. */
export function AchievementsScreen() {
  const league = useLeague();
  const achievements = useAchievements();
  const hasLeagueAnswer = league.data !== null || league.failure !== null;
  const snapshot = hasLeagueAnswer ? achievements.data : null;
  const rows = useRows(snapshot);
  const items = useMemo(() => inGroups(rows), [rows]);
  const refresh = async () => {
    await Promise.all([league.refresh(), achievements.refresh()]);
  };
  const list = useLobbyPageList({
    style: styles.column,
    refresh: { isRefreshing: achievements.isRefreshing, refresh },
  });

  return (
    <LobbyFrame title="Conquistas" back="Profile">
      <FlatList
        {...list}
        data={items}
        // The server may repeat a key.
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <Text accessibilityRole="header" style={styles.group}>
              {item}
            </Text>
          ) : (
            <AchievementCard achievement={item} />
          )
        }
        ListHeaderComponent={
          <LoadState
            of={{ ...achievements, data: snapshot, refresh }}
            failureText="Não foi possível carregar suas conquistas."
          >
            {(known) => <AchievementsHeader league={league} snapshot={known} rows={rows} />}
          </LoadState>
        }
        // Rows are of many heights, so that the end is where they end: a fling must not catch up with them.
        windowSize={11}
      />
    </LobbyFrame>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 12, paddingHorizontal: 12 },
  group: { marginTop: 20, color: dark.text, ...typeset.money, fontWeight: '800' },
});
