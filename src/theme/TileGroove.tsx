import { StyleSheet, View } from 'react-native';
import { ivory } from './tokens';

interface TileGrooveProps {
  /** How far it ends before the tile's rim. */
  inset: number;
  pinSize?: number;
  /** Of a place without a tile. */
  isEmpty?: boolean;
}

/** Parts the halves of a lying `IvoryTile`, and takes no room from them. */
export const TileGroove = ({ inset, pinSize = 7, isEmpty = false }: TileGrooveProps) => (
  <View style={[styles.groove, isEmpty && styles.emptyGroove, { marginVertical: inset }]}>
    <View
      style={[
        styles.pin,
        isEmpty && styles.emptyPin,
        { width: pinSize, height: pinSize, borderRadius: pinSize / 2 },
      ]}
    />
  </View>
);

const styles = StyleSheet.create({
  groove: {
    width: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: -0.75,
    borderRadius: 1,
    backgroundColor: ivory.groove,
  },
  // A ring of brass around its light.
  pin: { borderWidth: 1.5, borderColor: '#D9AE55', backgroundColor: '#F6DF9E' },
  emptyGroove: { backgroundColor: 'rgba(255,255,255,0.16)' },
  emptyPin: { borderColor: '#44544C', backgroundColor: '#44544C' },
});
