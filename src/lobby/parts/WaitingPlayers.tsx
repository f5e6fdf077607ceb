import { useMemo } from 'react';
import { useGameStore } from '../../store/game.store';
import { useLobbyStore } from '../lobby.store';
import { lobbyRoomsForMode } from '../lobbyRooms';
import { lobbySectionMode } from '../model/sections';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { useQueueNewsStore } from '../queue/queueNews.store';
import { useSearchStore } from '../queue/search.store';
import { useQueueStats } from '../queue/useQueueStats';
import { matchInvitesToRooms } from '../queue/waitingPlayerCards';
import { useRoomsLockStore } from '../roomsLock.store';
import { WaitingPlayerStrip } from './WaitingPlayerStrip';

const playCard = (...choice: Parameters<typeof handleSelectRoom>) => void handleSelectRoom(...choice);

/** The player could sit down with somebody now. */
function useMayBeInvited(): boolean {
  const isLocked = useRoomsLockStore((state) => state.locked);
  const isSearching = useSearchStore(({ search }) => search !== null);
  const isConfirming = useLobbyStore(({ confirmation }) => confirmation !== null);
  const isIdle = useGameStore(({ queueStatus }) => queueStatus === 'idle');
  return isIdle && !isLocked && !isSearching && !isConfirming;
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
  return useMayBeInvited() && cards.length > 0 && <WaitingPlayerStrip cards={cards} onPlay={playCard} />;
}
