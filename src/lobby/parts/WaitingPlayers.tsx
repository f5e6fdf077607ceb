import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../store/game.store';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { useLobbyStore } from '../lobby.store';
import { lobbyRoomsForMode } from '../lobbyRooms';
import { lobbySectionMode } from '../model/sections';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { useQueueNewsStore } from '../queue/queueNews.store';
import { useSearchStore } from '../queue/search.store';
import { useQueueStats } from '../queue/useQueueStats';
import { waitingInviteKey } from '../queue/waitingInvites';
import { matchInvitesToRooms } from '../queue/waitingPlayerCards';
import { useRoomsLockStore } from '../roomsLock.store';
import { WaitingPlayerStrip } from './WaitingPlayerStrip';

const playCard = (...choice: Parameters<typeof handleSelectRoom>) => void handleSelectRoom(...choice);

/** The player could sit down with somebody now. */
function useMayBeInvited(): boolean {
  const isSearching = useSearchStore(({ search }) => search !== null);
  const isConfirming = useLobbyStore(({ confirmation }) => confirmation !== null);
  const isIdle = useGameStore(({ queueStatus }) => queueStatus === 'idle');
  return isIdle && !isSearching && !isConfirming;
}

/** Those who wait at one of the lobby's tables, of whatever mode. */
export function WaitingPlayers() {
  useQueueStats();
  const invites = useQueueNewsStore((state) => state.invites);
  const rooms = useLobbyStore((state) => state.rooms);
  const edgePercent = useLobbyStore((state) => state.config.houseEdgePercent);
  const cards = useMemo(
    () =>
      matchInvitesToRooms(invites, (section) =>
        lobbyRoomsForMode(rooms, lobbySectionMode(section), edgePercent / 100),
      ),
    [invites, rooms, edgePercent],
  );
  const isLocked = useRoomsLockStore((state) => state.locked);
  const isCovered = !useMayBeInvited();
  const tapGuard = useTapGuard(cards.map(({ invite }) => waitingInviteKey(invite)).join());
  return (
    !isLocked &&
    cards.length > 0 && (
      // Under a dialog or a search it keeps its place: the tables below would jump.
      <View aria-hidden={isCovered} style={isCovered ? styles.covered : tapGuard}>
        <WaitingPlayerStrip cards={cards} onPlay={playCard} />
      </View>
    )
  );
}

const styles = StyleSheet.create({ covered: { pointerEvents: 'none' } });
