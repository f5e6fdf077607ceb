import { StyleSheet, View } from 'react-native';
import { DOMINO_IMAGES } from '../../tiles/dominoImages';
import { TilePicture } from '../../tiles/TilePicture';

const PIXEL = { short: 1, long: 1 };

/** Has every picture decoded before the first tile is dealt. */
export const DominoImagePreloader = () => (
  <View aria-hidden style={styles.hidden}>
    {Object.entries(DOMINO_IMAGES).map(([key, source]) => (
      <TilePicture key={key} source={source} box={PIXEL} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  hidden: {
    position: 'absolute',
    width: 1,
    height: 1,
    opacity: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
});
