import { StyleSheet, View } from 'react-native';
import { ivory } from '../../theme/tokens';

/** Parts the halves of a tile that is as wide as the page. */
export const LyingGroove = () => (
  <View style={styles.groove}>
    <View style={styles.pin} />
  </View>
);

const styles = StyleSheet.create({
  groove: {
    height: 2,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 14,
    backgroundColor: ivory.groove,
  },
  pin: {
    width: 10,
    height: 10,
    borderWidth: 1.5,
    borderColor: '#D9AE55',
    borderRadius: 5,
    backgroundColor: '#F6DF9E',
  },
});
