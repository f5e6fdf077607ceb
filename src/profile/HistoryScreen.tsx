import { useRoute, type RouteProp } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native';
import { LobbyFrame, useLobbyPageList } from '../frame/LobbyPage';
import { openRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { Button } from '../theme/Button';
import { LoadState } from '../theme/LoadState';
import { longListPace } from '../theme/longListPace';
import { Spinner } from '../theme/Spinner';
import { StateCard } from '../theme/StateCard';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { HISTORY_ROW_HEIGHT, HistoryCard } from './history/HistoryCard';
import { useMatchHistory } from './history/useMatchHistory';

const TITLE_HEIGHT = 58;

/** In place of `onEndReached`, which misses a scroll that is at the end before the last row is drawn. */
function useLastRowInSight(
  rowCount: number,
  onSeen: () => void,
): NonNullable<FlatListProps<unknown>['onViewableItemsChanged']> {
  const latest = useRef({ rowCount, onSeen });
  useEffect(() => {
    latest.current = { rowCount, onSeen };
  });
  // A list keeps the first one that it is given.
  return useCallback(({ changed }) => {
    const { rowCount: count, onSeen: tell } = latest.current;
    if (changed.some(({ isViewable, index }) => isViewable && index === count - 1)) tell();
  }, []);
}

/** The player's finished matches. */
export function HistoryScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'History'>>();
  const { newest, games, hasMore, isLoadingMore, hasFailed, askForMore } = useMatchHistory();
  const list = useLobbyPageList({ style: styles.column, refresh: newest });
  const navContext = params?.navContext ?? 'perfil';
  const openMatch = useCallback(
    (gameId: string) => void openRoute('MatchHistoryDetail', { gameId, navContext }),
    [navContext],
  );
  const onViewableItemsChanged = useLastRowInSight(games.length, () => {
    if (hasMore && !newest.failure) void askForMore();
  });

  return (
    <LobbyFrame back="Profile">
      <FlatList
        {...list}
        {...longListPace}
        data={games}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <HistoryCard match={item} onOpen={openMatch} />}
        getItemLayout={(_, index) => ({
          length: HISTORY_ROW_HEIGHT,
          offset: TITLE_HEIGHT + index * HISTORY_ROW_HEIGHT,
          index,
        })}
        onViewableItemsChanged={onViewableItemsChanged}
        // Rows that are still far away are drawn between frames.
        onEndReachedThreshold={0.3}
        ListHeaderComponent={
          <Text accessibilityRole="header" style={styles.title}>
            Histórico de partidas
          </Text>
        }
        ListEmptyComponent={
          <LoadState of={newest} failureText="Não foi possível carregar seu histórico.">
            {() => <StateCard text="Nenhuma partida finalizada encontrada." />}
          </LoadState>
        }
        ListFooterComponent={
          // As high in every state: the list takes another height for a new end, and would ask again by itself.
          hasMore ? (
            <View style={styles.end}>
              {isLoadingMore ? (
                <Spinner size={24} color={dark.greenBright} />
              ) : hasFailed ? (
                <Button
                  variant="quiet"
                  size="sm"
                  title="Tentar novamente"
                  onPress={() => void askForMore()}
                />
              ) : null}
            </View>
          ) : null
        }
      />
    </LobbyFrame>
  );
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: 12 },
  title: { height: TITLE_HEIGHT, paddingTop: 16, color: colors.textPrimary, ...typeset.page },
  end: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
