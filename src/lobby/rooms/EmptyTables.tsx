import { StyleSheet, View } from 'react-native';
import { StateCard } from '../../theme/StateCard';

/** The place of a tile that is missing. */
const MissingTile = () => (
  <View style={styles.place}>
    <View style={styles.groove} />
  </View>
);

export const EmptyTables = () => (
  <StateCard drawing={<MissingTile />} text="Nenhuma mesa disponível no momento." />
);

const styles = StyleSheet.create({
  place: {
    width: 64,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.42)',
  },
  groove: { width: 2, height: 22, borderRadius: 1, backgroundColor: 'rgba(220,230,221,0.42)' },
});
