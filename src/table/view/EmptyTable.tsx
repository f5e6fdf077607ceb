import { Image, StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { FeltWatermark } from './board/FeltWatermark';
import { useTableLayout } from './layout/TableLayoutProvider';
import { useTableInsets } from './layout/useTableInsets';
import { TableFrame } from './TableFrame';

const FELT = require('../../../assets/images/table-felt.jpg');

/** Rim and felt. They are there on the way to the table, and stay when the players and their tiles come. */
export function EmptyTable() {
  const { isPortrait, measureFelt } = useTableLayout();
  const insets = useTableInsets();
  const measure = ({ nativeEvent }: LayoutChangeEvent) => measureFelt(nativeEvent.layout);
  return (
    <FadeIn style={[styles.layer, insets]}>
      <TableFrame>
        <View
          style={[styles.ground, isPortrait ? styles.uprightGround : styles.lyingGround]}
          onLayout={measure}
        >
          {/* Larger than the table, so that the picture's own edges stay out of sight. */}
          <Image source={FELT} fadeDuration={0} resizeMode="stretch" style={styles.felt} />
          <FeltWatermark />
        </View>
      </TableFrame>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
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
