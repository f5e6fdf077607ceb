import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailure, Loading } from '../../theme/LoadState';
import { Notice, NoticeText } from '../../theme/Notice';
import { StateCard } from '../../theme/StateCard';
import type { LobbyRoom, RoomsLoadState } from '../lobbyRooms';
import { ROOMS_LOCKED_NOTICE } from '../roomsLock.store';

interface RoomsAreaProps {
  /** The service takes no new matches. */
  locked: boolean;
  state: RoomsLoadState;
  rooms: readonly LobbyRoom[];
  onRetry: () => void;
  renderRoom: (room: LobbyRoom) => ReactNode;
}

export function RoomsArea({ locked, state, rooms, onRetry, renderRoom }: RoomsAreaProps) {
  if (locked)
    return (
      <Notice>
        <NoticeText>{ROOMS_LOCKED_NOTICE}</NoticeText>
      </Notice>
    );
  if (state === 'pending') return <Loading text="Carregando mesas…" />;
  if (state === 'error') return <LoadFailure text="Não foi possível carregar as mesas." onRetry={onRetry} />;
  if (rooms.length === 0) return <StateCard text="Nenhuma mesa disponível no momento." />;
  return <View style={styles.rooms}>{rooms.map(renderRoom)}</View>;
}

const styles = StyleSheet.create({ rooms: { gap: 8 } });
