import { StyleSheet, View } from 'react-native';
import { dark } from '../theme/tokens';

const RING = 1.5;

/** Sits on the upper right corner of the icon beside it. */
export const NavNotificationDot = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="Novidades" style={styles.dot} />
);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: -2 - RING,
    right: -4 - RING,
    width: 8 + 2 * RING,
    height: 8 + 2 * RING,
    borderRadius: 4 + RING,
    borderWidth: RING,
    borderColor: dark.bgElev,
    backgroundColor: '#EF4444',
    pointerEvents: 'none',
  },
});
