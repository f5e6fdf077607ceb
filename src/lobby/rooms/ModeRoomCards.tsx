import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconAlert } from '../../theme/icons';
import { LoadFailure } from '../../theme/LoadState';
import { Notice, NoticeText } from '../../theme/Notice';
import { StateCard } from '../../theme/StateCard';
import type { LobbyRoom, RoomsLoadState } from '../lobbyRooms';
import type { RoomAccent } from '../model/roomPaint';
import { ROOMS_LOCKED_NOTICE } from '../roomsLock.store';
import { LoadingRooms } from './LoadingRooms';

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
  if (locked)
    return (
      <Notice icon={IconAlert}>
        <NoticeText>{ROOMS_LOCKED_NOTICE}</NoticeText>
      </Notice>
    );
  if (state === 'error') return <LoadFailure text="Não foi possível carregar as mesas." onRetry={onRetry} />;
  if (state === 'ok' && rooms.length === 0) return <StateCard text="Nenhuma mesa disponível no momento." />;
  return (
    <View style={styles.rooms}>
      {state === 'pending' ? <LoadingRooms accent={accent} /> : rooms.map(renderRoom)}
    </View>
  );
}

const styles = StyleSheet.create({ rooms: { gap: 8 } });
