/*
 * Draws two domino tiles, 2-5 and 5-3, and slides the second one left until its five lies next to
 * the five of the first. Screen readers are told to pass the picture by.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { DominoTileView } from '../../table/tiles/DominoTileView';
import { FeltBand } from '../../theme/FeltBand';
import { animateTo } from '../../theme/motion/animateTo';
import { useReducedMotion } from '../../theme/motion/reducedMotion';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

const WAY_PX = 8;

/** On the felt, a second tile is set down at the first. */
export function MeetingTiles() {
  // The stake under the picture has to be seen too.
  const scale = useIsLowWindow() ? 0.5 : 1;
  // In a low window the box becomes 25 by 44.5 and the band 58 high instead of 116, so the picture
  // keeps its proportions.
  const tile = { horizontal: true, box: { short: 50 * scale, long: 89 * scale } };
  const isStill = useReducedMotion();
  const [distance] = useState(() => new Animated.Value(WAY_PX));
  // `distance` is one object for the life of the component, so the slide starts at mount and not
  // with later renders. With reduced motion the value still runs, but the tile is not bound to it.
  useEffect(() => animateTo(distance, 0, 320), [distance]);

  return (
    <FeltBand
      style={[styles.felt, { height: 116 * scale }]}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    >
      <DominoTileView {...tile} tile={[2, 5]} />
      <Animated.View style={{ transform: [{ translateX: isStill ? 0 : distance }] }}>
        <DominoTileView {...tile} tile={[5, 3]} />
      </Animated.View>
    </FeltBand>
  );
}

const styles = StyleSheet.create({ felt: { gap: 4 } });
