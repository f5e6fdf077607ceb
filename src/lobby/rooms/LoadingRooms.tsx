import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RoomAccent } from '../model/roomPaint';
import { RoomSurface } from '../parts/LobbySurfaces';

const USUAL_ROOMS = 5;

/** The rows that the rooms will fill, each with the place of its tile. */
export const LoadingRooms = ({ accent }: { accent: RoomAccent }) =>
  Array.from({ length: USUAL_ROOMS }, (_, index) => (
    <RoomSurface key={index} accent={accent} style={styles.row}>
      <View style={styles.place}>
        {index === 0 && (
          <>
            <ActivityIndicator size={16} color={dark.textSecond} />
            <Text style={styles.text}>Carregando mesas…</Text>
          </>
        )}
      </View>
    </RoomSurface>
  ));

const styles = StyleSheet.create({
  // As wide as a tile, beside the place of its button.
  row: { padding: 8, paddingRight: 108 },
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
