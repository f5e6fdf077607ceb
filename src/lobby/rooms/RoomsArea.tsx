import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { IconAlert } from '../../theme/icons';
import { Notice, NoticeText } from '../../theme/Notice';
import { StateCard } from '../../theme/StateCard';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import type { LobbyRoom, RoomsLoadState } from '../lobbyRooms';
import { ROOMS_LOCKED_NOTICE } from '../roomsLock.store';
import { EmptyTables } from './EmptyTables';

interface RoomsAreaProps {
  /** The service takes no new matches. */
  locked: boolean;
  state: RoomsLoadState;
  rooms: readonly LobbyRoom[];
  onRetry: () => void;
  renderRoom: (room: LobbyRoom) => ReactNode;
}

const AlertSign = () => (
  <View style={styles.sign}>
    <IconAlert size={22} strokeWidth={2.2} color={colors.error} />
  </View>
);

export function RoomsArea({ locked, state, rooms, onRetry, renderRoom }: RoomsAreaProps) {
  if (locked)
    return (
      <Notice>
        <NoticeText>{ROOMS_LOCKED_NOTICE}</NoticeText>
      </Notice>
    );
  if (state === 'pending')
    return (
      <View style={styles.loading}>
        <ActivityIndicator size={28} color={dark.greenBright} />
        <Text style={styles.loadingText}>Carregando mesas…</Text>
      </View>
    );
  if (state === 'error')
    return (
      <StateCard drawing={<AlertSign />} text="Não foi possível carregar as mesas.">
        <Button variant="quiet" title="Tentar novamente" style={styles.retry} onPress={onRetry} />
      </StateCard>
    );
  if (rooms.length === 0) return <EmptyTables />;
  return <View style={styles.rooms}>{rooms.map(renderRoom)}</View>;
}

const styles = StyleSheet.create({
  loading: { alignItems: 'center', gap: 10, padding: 12 },
  loadingText: { color: '#DCE6DD', fontSize: 15, lineHeight: 22 },
  sign: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: 'rgba(248,113,113,0.2)',
  },
  retry: { height: 44, paddingVertical: 0, paddingHorizontal: 20 },
  rooms: { gap: 8 },
});
