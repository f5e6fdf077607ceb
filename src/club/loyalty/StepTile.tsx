import { StyleSheet, View } from 'react-native';
import { dominoImage } from '../../table/tiles/dominoImages';
import { TilePicture } from '../../table/tiles/TilePicture';
import { ivory } from '../../theme/tokens';

interface StepTileProps {
  /** From 1: the double of its place, as far as the tiles go. */
  step: number;
  width: number;
  isReached?: boolean;
}

/** A step of the club is a tile; one that is not reached only shows through. */
export function StepTile({ step, width, isReached = true }: StepTileProps) {
  const box = { short: width, long: Math.round((width * 16) / 9) };
  const pips = Math.min(step, 6);
  return (
    <View style={!isReached && styles.ahead}>
      {isReached && (
        <View style={[styles.edge, { width, height: box.long, borderRadius: Math.round(width * 0.15) }]} />
      )}
      <View>
        <TilePicture source={dominoImage([pips, pips])} box={box} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ahead: { opacity: 0.34 },
  edge: { position: 'absolute', left: 1, top: 2, backgroundColor: ivory.edge },
});
