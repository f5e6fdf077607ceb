import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconAlert } from '../../theme/icons';
import { LoadFailure } from '../../theme/LoadState';
import { Notice, NoticeText } from '../../theme/Notice';
import { StateCard } from '../../theme/StateCard';
import type { LobbyRoom, RoomsLoadState } from '../lobbyRooms';
import type { RoomAccent } from '../model/roomPaint';
import { LIST_GAP, useLobbyColumn } from '../useLobbyColumn';
import { ROOMS_LOCKED_NOTICE } from '../roomsLock.store';
import { LoadingRoom } from './LoadingRoom';

const USUAL_ROOMS = 5;

interface RoomsAreaProps {
  /** The service takes no new matches. */
  locked: boolean;
  accent: RoomAccent;
  state: RoomsLoadState;
  rooms: readonly LobbyRoom[];
  onRetry: () => void;
  renderRoom: (room: LobbyRoom) => ReactNode;
}

export function ModeRoomCards({ locked, accent, state, rooms, onRetry, renderRoom }: RoomsAreaProps) {
  const column = useLobbyColumn();
  if (locked)
    return (
      <Notice icon={IconAlert}>
        <NoticeText>{ROOMS_LOCKED_NOTICE}</NoticeText>
      </Notice>
    );
  if (state === 'error') return <LoadFailure text="Não foi possível carregar as mesas." onRetry={onRetry} />;
  if (state === 'ok' && rooms.length === 0) return <StateCard text="Nenhuma mesa disponível no momento." />;
  const width = column.isWide ? (column.width - LIST_GAP) / 2 : column.width;
  const shown =
    state === 'pending'
      ? Array.from({ length: USUAL_ROOMS }, (_, place) => (
          <LoadingRoom key={place} accent={accent} isFirst={place === 0} />
        ))
      : rooms.map(renderRoom);
  return (
    <View style={styles.rooms}>
      {/* By its place: another mode changes what stands in the rows, which stay. */}
      {shown.map((room, place) => (
        <View key={place} style={{ width }}>
          {room}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rooms: { flexDirection: 'row', flexWrap: 'wrap', gap: LIST_GAP },
});
