import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RoomAccent } from '../model/roomPaint';
import { RoomSurface } from '../parts/RoomSurface';
import { ROOM_ROW_H } from './LobbyRoomRow';

interface LoadingRoomProps {
  accent: RoomAccent;
  /** The first one speaks for all. */
  isFirst: boolean;
}

/** The row that a room will fill, with the place of its tile. */
export const LoadingRoom = ({ accent, isFirst }: LoadingRoomProps) => (
  <RoomSurface accent={accent} style={styles.row}>
    <View style={styles.place}>
      {isFirst && (
        <>
          <Spinner isTold size={16} color={dark.textSecond} />
          <Text style={styles.text}>Carregando mesas…</Text>
        </>
      )}
    </View>
  </RoomSurface>
);

const styles = StyleSheet.create({
  // As wide as a tile, beside the place of its button.
  row: { height: ROOM_ROW_H, justifyContent: 'center', paddingLeft: 8, paddingRight: 108 },
  place: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginBottom: 1,
    borderRadius: 9,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.24)',
  },
  text: { color: dark.textSecond, ...typeset.note },
});
