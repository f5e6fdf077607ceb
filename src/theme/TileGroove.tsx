import { StyleSheet, View } from 'react-native';
import { ivory } from './tokens';

interface TileGrooveProps {
  /** How far it ends before the tile's rim. */
  inset: number;
  pinSize?: number;
  /** Of a place without a tile. */
  isEmpty?: boolean;
  /** The tile stands, and its halves lie one above the other. */
  isAcross?: boolean;
}

/** Parts the halves of an `IvoryTile`, and takes no room from them. */
export const TileGroove = ({ inset, pinSize = 7, isEmpty = false, isAcross = false }: TileGrooveProps) => (
  <View
    style={[
      styles.groove,
      isAcross ? [styles.across, { marginHorizontal: inset }] : [styles.along, { marginVertical: inset }],
      isEmpty && styles.emptyGroove,
    ]}
  >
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
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 1,
    backgroundColor: ivory.groove,
  },
  along: { width: 1.5, marginHorizontal: -0.75 },
  across: { height: 1.5, marginVertical: -0.75 },
  // A ring of brass around its light.
  pin: { borderWidth: 1.5, borderColor: '#D9AE55', backgroundColor: '#F6DF9E' },
  emptyGroove: { backgroundColor: 'rgba(255,255,255,0.16)' },
  emptyPin: { borderColor: '#44544C', backgroundColor: '#44544C' },
});
