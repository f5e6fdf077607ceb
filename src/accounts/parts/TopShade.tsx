import { StyleSheet } from 'react-native';
import { Gradient } from '../../theme/Gradient';

/** Darkens the lit pavement behind texts at the very top of a page. */
export const TopShade = () => (
  <Gradient
    colors={['rgba(6,10,8,0.8)', 'rgba(6,10,8,0.7)', 'rgba(6,10,8,0)']}
    locations={[0, 0.6, 1]}
    style={styles.shade}
  />
);

const styles = StyleSheet.create({
  // As wide as any window; the ground cuts off what is too much.
  shade: {
    position: 'absolute',
    top: 0,
    left: -2000,
    right: -2000,
    height: 150,
    zIndex: -1,
    pointerEvents: 'none',
  },
});
