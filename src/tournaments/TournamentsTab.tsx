import { useEffect, useMemo, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import { useBottomNavStore } from '../frame/bottomNav.store';
import { useTorneiosTabSeenStore } from '../frame/torneiosTabSeen.store';
import { useInsetOnRoute } from '../frame/useBottomNavContentInset';
import { refreshProtection, useProtectionStore } from '../protection/protection.store';
import { Button } from '../theme/Button';
import { ScrollingPills } from '../theme/fields/ScrollingPills';
import { IconTrophy } from '../theme/icons';
import { desktopColumn, screenColumnStyle } from '../theme/layout';
import { LoadState } from '../theme/LoadState';
import { groupedListPace, inGroups } from '../theme/longListPace';
import { sfx } from '../theme/sound/sfx';
import { StateCard, StateIcon } from '../theme/StateCard';
import { tournamentMatchesTourFilter, visibleTourFilters, type TourFilterKey } from './list/tourFilter';
import { TourPromoBanner } from './list/TourPromoBanner';
import { useLobbyCards } from './list/useLobbyCards';
import { useTournamentList } from './list/useTournamentList';
import { useTournamentCatalogStore } from '../store/tournamentCatalog.store';
import { isMonetaryTournament, type TournamentCatalogReply } from '../store/tournamentRecord';

// The home tab shows some of the cards, and needs no script of its own for them.
export { FeaturedTournaments } from './list/FeaturedTournaments';

const EMPTY_LISTS = {
  pause: {
    title: 'Nenhum torneio grátis agora',
    text: 'Os torneios valendo dinheiro voltam quando sua pausa terminar.',
  },
  filter: {
    title: 'Nenhum torneio neste filtro',
    text: 'Tente outra categoria ou atualize a lista',
  },
  none: {
    title: 'Nenhum torneio disponível agora',
    text: 'Volte em instantes — novos torneios aparecem aqui',
  },
};

interface NoTournamentsProps {
  reason: keyof typeof EMPTY_LISTS;
  onRefresh: () => void;
}

const NoTournaments = ({ reason, onRefresh }: NoTournamentsProps) => (
  <StateCard drawing={<StateIcon icon={IconTrophy} label="Torneios" />} {...EMPTY_LISTS[reason]}>
    <Button variant="quiet" title="Atualizar" style={styles.refresh} onPress={onRefresh} />
  </StateCard>
);

/** What the cards say of the time left is only as fresh as the list. */
const REFRESH_MS = 15_000;

/** What the app knew of the tournaments before the tab asked for them, and what it learns by the tab. */
function useCatalog(rests: boolean) {
  const [known] = useState((): TournamentCatalogReply | null => {
    const { tournaments } = useTournamentCatalogStore.getState();
    return tournaments.length > 0 ? { tournaments } : null;
  });
  const list = useTournamentList('/game/tournaments', {
    everyMs: REFRESH_MS,
    rests,
    tellsOwnErrors: known === null,
  });
  const data = list.data ?? known;
  useEffect(() => {
    if (!data || rests) return;
    useTournamentCatalogStore.getState().setTournaments(data.tournaments);
    void useTorneiosTabSeenStore.getState().markTorneiosTabOpened(data.tournaments);
  }, [data, rests]);
  return { ...list, data };
}

/** All tournaments that the player may see. */
export function TournamentsTab() {
  const rests = useBottomNavStore(({ lobbyTab }) => lobbyTab !== 'torneios');
  const catalog = useCatalog(rests);
  const [filter, setFilter] = useState<TourFilterKey>('all');
  const hidesMoney = useProtectionStore(({ protection }) => protection?.hidesMoneyPromotions === true);
  const isPaused = useProtectionStore(({ protection }) => Boolean(protection?.pausedUntil));
  useEffect(() => {
    if (!rests) void refreshProtection();
  }, [rests]);
  const { data } = catalog;
  const shown = useMemo(
    () =>
      (data?.tournaments ?? []).filter(
        (tournament) =>
          tournamentMatchesTourFilter(tournament, filter) &&
          !(hidesMoney && isMonetaryTournament(tournament)),
      ),
    [data, filter, hidesMoney],
  );
  const groups = useMemo(() => inGroups(shown), [shown]);
  const { renderCard, tapGuard, dialogs } = useLobbyCards({ list: data, shown, rests });
  const paddingBottom = useInsetOnRoute('Main', 20);
  const refresh = () => void catalog.refresh();

  const whyEmpty = (tournaments: TournamentCatalogReply['tournaments']) => {
    const isHidden = tournaments.some((tournament) => tournamentMatchesTourFilter(tournament, filter));
    if (isHidden) return isPaused ? 'pause' : 'none';
    return tournaments.length > 0 ? 'filter' : 'none';
  };

  return (
    <View style={[desktopColumn, screenColumnStyle]}>
      <ScrollingPills
        accessibilityLabel="Torneios"
        options={visibleTourFilters(data?.tournaments ?? [])}
        value={filter}
        onChoose={(key) => {
          sfx.buttonClick();
          setFilter(key);
        }}
        style={styles.filters}
        contentContainerStyle={styles.filterRow}
      />
      <FlatList
        {...groupedListPace}
        data={groups}
        renderItem={({ item: group }) => (
          <>
            {group.map((tournament) => (
              <View key={tournament.id} style={styles.row}>
                {renderCard(tournament)}
              </View>
            ))}
          </>
        )}
        refreshControl={<RefreshControl refreshing={catalog.isRefreshing} onRefresh={refresh} />}
        style={screenColumnStyle}
        contentContainerStyle={[styles.column, tapGuard, { paddingBottom }]}
        ListHeaderComponent={
          <View style={styles.row}>
            <TourPromoBanner />
          </View>
        }
        ListEmptyComponent={
          <LoadState of={catalog} failureText="Não foi possível carregar os torneios.">
            {({ tournaments }) => <NoTournaments reason={whyEmpty(tournaments)} onRefresh={refresh} />}
          </LoadState>
        }
      />
      {dialogs}
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { flexGrow: 0 },
  filterRow: {
    minHeight: 58,
    alignItems: 'flex-start',
    paddingTop: 11,
    paddingBottom: 9,
    paddingHorizontal: 12,
  },
  column: { paddingHorizontal: 12 },
  row: { paddingBottom: 8 },
  refresh: { height: 44, paddingVertical: 0, paddingHorizontal: 20 },
});
