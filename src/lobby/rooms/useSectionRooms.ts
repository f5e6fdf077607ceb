import { useMemo } from 'react';
import { useLobbyStore } from '../lobby.store';
import { lobbyRoomsForMode, type LobbyRoom } from '../lobbyRooms';
import { lobbySectionMode, type LobbySection } from '../model/sections';

/** With the prizes that the server pays now. */
export function useSectionRooms(section: LobbySection): LobbyRoom[] {
  const rooms = useLobbyStore((state) => state.rooms);
  const edgePercent = useLobbyStore((state) => state.config.houseEdgePercent);
  return useMemo(
    () => lobbyRoomsForMode(rooms, lobbySectionMode(section), edgePercent / 100),
    [rooms, section, edgePercent],
  );
}
