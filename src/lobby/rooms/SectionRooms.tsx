import { tableRebateHintKey } from '../../club/clubRebate';
import { useLoyaltyStore } from '../../club/loyalty.store';
import { paidLobbyBlock } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';
import { lobby, shownRoomsState, useLobbyStore } from '../lobby.store';
import type { LobbyRoom } from '../lobbyRooms';
import { accentForLobbySection } from '../model/roomPaint';
import { lobbySectionMode } from '../model/sections';
import { stakeOf } from '../model/stakes';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { useRoomsLockStore } from '../roomsLock.store';
import { LobbyRoomRow } from './LobbyRoomRow';
import { ModeRoomCards } from './ModeRoomCards';
import { liquidityForStake, useLiquidityCounts } from './useLiquidityCounts';
import { retryLobbyData } from './useLobbyData';
import { useSectionRooms } from './useSectionRooms';

const playRoom = (room: LobbyRoom) => void handleSelectRoom(room, lobby().section);

/** The tables of the chosen mode. */
export function SectionRooms() {
  const section = useLobbyStore((state) => state.section);
  const roomsState = useLobbyStore(shownRoomsState);
  const selectingRoomId = useLobbyStore((state) => state.selectingRoomId);
  const protection = useProtectionStore((state) => state.protection);
  const locked = useRoomsLockStore((state) => state.locked);
  const rooms = useSectionRooms(section);
  const rebates = useLoyaltyStore((state) => state.rebates);
  const mode = lobbySectionMode(section);
  const counts = useLiquidityCounts(mode);

  return (
    <ModeRoomCards
      locked={locked}
      accent={accentForLobbySection(section)}
      state={roomsState}
      rooms={rooms}
      onRetry={retryLobbyData}
      renderRoom={(room) => (
        <LobbyRoomRow
          key="room"
          room={room}
          section={section}
          searchingCount={liquidityForStake(counts, stakeOf(room))?.searching ?? null}
          rebateBRL={rebates.get(tableRebateHintKey(mode, stakeOf(room)))}
          joining={selectingRoomId === room.id}
          blockedReason={paidLobbyBlock(protection, stakeOf(room))}
          onJoin={playRoom}
        />
      )}
    />
  );
}
