import { useMemo, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useGameStore } from '../../store/game.store';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { MovingView } from '../../theme/motion/MovingView';
import { useGlide } from '../../theme/motion/useGlide';
import { OFFER_CARD_H } from '../../theme/OfferCard';
import { useLobbyStore } from '../lobby.store';
import { lobbyRoomsForMode } from '../lobbyRooms';
import { lobbySectionMode } from '../model/sections';
import { useQueueNewsStore } from '../queue/queueNews.store';
import { useSearchStore } from '../queue/search.store';
import { useQueueStats } from '../queue/useQueueStats';
import { waitingInviteKey } from '../queue/waitingInvites';
import { matchInvitesToRooms, type WaitingCard } from '../queue/waitingPlayerCards';
import { useRoomsLockStore } from '../roomsLock.store';
import { LIST_GAP, LIST_SIDE, useLobbyColumn } from '../useLobbyColumn';
import { WAITING_CARD_STEP, WaitingPlayerCard } from './WaitingPlayerCard';

const NOBODY: readonly WaitingCard[] = [];

/** The player could sit down with somebody now. */
function useMayBeInvited(): boolean {
  const isSearching = useSearchStore(({ search }) => search !== null);
  const isConfirming = useLobbyStore(({ confirmation }) => confirmation !== null);
  const isIdle = useGameStore(({ queueStatus }) => queueStatus === 'idle');
  return isIdle && !isSearching && !isConfirming;
}

/** Those who wait at one of the lobby's tables, of whatever mode. */
function useWaitingCards(): readonly WaitingCard[] {
  useQueueStats();
  const invites = useQueueNewsStore((state) => state.invites);
  const rooms = useLobbyStore((state) => state.rooms);
  const edgePercent = useLobbyStore((state) => state.config.houseEdgePercent);
  const isLocked = useRoomsLockStore((state) => state.locked);
  return useMemo(
    () =>
      isLocked
        ? NOBODY
        : matchInvitesToRooms(invites, (section) =>
            lobbyRoomsForMode(rooms, lobbySectionMode(section), edgePercent / 100),
          ),
    [isLocked, invites, rooms, edgePercent],
  );
}

interface WaitingPlayersProps {
  /** There are offers beside them. */
  hasOffers: boolean;
  children?: ReactNode;
}

/**
 * Who waits at a table, and the offers. The row grows to the side alone: people come and go all the time, and no table
 * below may move.
 */
export function WaitingPlayers({ hasOffers, children }: WaitingPlayersProps) {
  const cards = useWaitingCards();
  const isCovered = !useMayBeInvited();
  const tapGuard = useTapGuard(cards.map(({ invite }) => waitingInviteKey(invite)).join(), { isNew: false });
  const { width, isWide } = useLobbyColumn();
  const taken = cards.length * WAITING_CARD_STEP;
  // Where there is room for both, the offers stay first: a mouse scrolls no row to the side.
  const staysFirst = isWide && hasOffers;
  const besideOne = staysFirst && taken > 0 ? width - WAITING_CARD_STEP : width;
  const offersWidth = hasOffers ? besideOne : 0;
  const offers = useGlide(staysFirst ? 0 : taken);
  const isEmpty = !hasOffers && cards.length === 0;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={WAITING_CARD_STEP}
      decelerationRate="fast"
      disableIntervalMomentum
      style={isEmpty ? styles.empty : styles.row}
      contentContainerStyle={[{ width: offersWidth + taken + 2 * LIST_SIDE }, tapGuard]}
    >
      <View
        accessibilityLiveRegion="polite"
        // Under a dialog or a search it keeps its place.
        aria-hidden={isCovered}
        style={[
          styles.waiting,
          { left: LIST_SIDE + (staysFirst ? offersWidth + LIST_GAP : 0), width: taken },
          isCovered && styles.covered,
        ]}
      >
        {cards.map((card, place) => (
          <WaitingPlayerCard key={waitingInviteKey(card.invite)} {...card} place={place} />
        ))}
      </View>
      <MovingView ref={offers.ref} style={[styles.offers, { width: offersWidth }, offers.style]}>
        {children}
      </MovingView>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // From edge to edge, whatever the list leaves free at its sides.
  row: { flexGrow: 0, minHeight: OFFER_CARD_H, marginHorizontal: -LIST_SIDE },
  // Nor the gap between it and what follows.
  empty: { flexGrow: 0, height: 0, marginBottom: -LIST_GAP },
  waiting: { position: 'absolute', top: 0, bottom: 0 },
  covered: { pointerEvents: 'none' },
  offers: { minHeight: OFFER_CARD_H, flexDirection: 'row', gap: LIST_GAP, marginLeft: LIST_SIDE },
});
