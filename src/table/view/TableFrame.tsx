import { Image, StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { isTablet } from '../../theme/scale';
import { FeltWatermark } from './board/FeltWatermark';
import { TableBoard } from './board/TableBoard';
import { useTableLayout } from './layout/TableLayoutProvider';
import { targetTableHeight } from './layout/tableSize';
import { TableSeats } from './seats/TableSeats';

const FELT = require('../../../assets/images/table-felt.jpg');

/** The table itself: its rim, the felt with the board, and the seats around it. */
export function TableFrame() {
  const layout = useTableLayout();
  const { isPortrait, measureFelt } = layout;
  const measure = ({ nativeEvent }: LayoutChangeEvent) => measureFelt(nativeEvent.layout);

  return (
    <View style={isPortrait ? styles.uprightArea : styles.lyingArea}>
      <View
        style={[
          styles.frame,
          isPortrait ? styles.upright : [styles.lying, { height: targetTableHeight(layout) }],
        ]}
      >
        <View
          style={[styles.ground, isPortrait ? styles.uprightGround : styles.lyingGround]}
          onLayout={measure}
        >
          {/* Larger than the table, so that the picture's own edges stay out of sight. */}
          <Image source={FELT} fadeDuration={0} resizeMode="stretch" style={styles.felt} />
          <FeltWatermark />
        </View>
        <TableSeats />
        {/* Over the seats: a place for a tile may reach them. */}
        <TableBoard />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  uprightArea: { flex: 1, alignItems: 'center' },
  lyingArea: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: { alignSelf: 'center' },
  upright: { flex: 1, width: '100%', maxWidth: 480 },
  lying: isTablet ? { width: '97%', maxWidth: 1280 } : { width: '92%', maxWidth: 1020 },
  ground: { position: 'absolute', inset: 0, overflow: 'hidden', backgroundColor: '#0A2A1A' },
  uprightGround: { borderRadius: 32, borderWidth: 2, borderColor: 'rgba(255,236,190,0.16)' },
  lyingGround: {
    borderRadius: 999,
    borderWidth: 8,
    borderColor: '#0B1510',
    // The rim's outer line: without one it melts into the pavement.
    boxShadow: [
      { offsetX: 0, offsetY: 0, blurRadius: 0, spreadDistance: 1, color: 'rgba(255,236,190,0.16)' },
    ],
  },
  felt: { position: 'absolute', left: '-8%', top: '-8%', width: '116%', height: '116%' },
});
