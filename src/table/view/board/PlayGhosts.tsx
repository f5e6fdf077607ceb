import { Pressable, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '../../../theme/tokens';
import type { BoardGhostRect } from '../../board/boardGhosts';
import { openEnds } from '../../rules/legalPlays';
import { useGameTable } from '../../session/GameTableProvider';
import { useTileDrag, useTileDragState } from '../drag/TileDragProvider';
import { playOnSide } from '../drag/tileSelection';
import { useTableNow } from '../TableNowProvider';
import { placeName } from './placeName';

/** What a finger needs. */
const TOUCH_SIZE = 44;

function Tip({ isAbove, color }: { isAbove: boolean; color: string }) {
  return (
    <View style={[styles.tip, isAbove ? styles.above : styles.below]}>
      <Svg width={10} height={7}>
        <Path d={isAbove ? 'M0 0H10L5 7Z' : 'M0 7H10L5 0Z'} fill={color} />
      </Svg>
    </View>
  );
}

function PlayGhost({ side, x, y, width, height, isBelow, name }: BoardGhostRect & { name: string }) {
  const table = useGameTable();
  const { views } = useTileDrag();
  const isChosen = useTileDragState(({ highlightedSide }) => highlightedSide === side);
  const slopX = Math.max(0, (TOUCH_SIZE - width) / 2);
  const slopY = Math.max(0, (TOUCH_SIZE - height) / 2);
  return (
    <Pressable
      ref={views.targets[side]}
      testID={`place-${side}`}
      accessibilityRole="button"
      accessibilityLabel={name}
      hitSlop={{ left: slopX, right: slopX, top: slopY, bottom: slopY }}
      onPress={() => playOnSide(table, side)}
      style={({ pressed }) => [
        styles.ghost,
        { left: x, top: y, width, height },
        isChosen && styles.chosen,
        pressed && styles.pressed,
      ]}
    >
      <Tip isAbove={!isBelow} color={isChosen ? ORANGE : colors.warning} />
    </Pressable>
  );
}

/** The places beside the open ends where the chosen tile fits. */
export function PlayGhosts({ ghosts }: { ghosts: readonly BoardGhostRect[] }) {
  const ends = openEnds(useTableNow().game);
  return ghosts.map((ghost) => (
    <PlayGhost key={ghost.side} {...ghost} name={placeName(ghost, ghosts, ends)} />
  ));
}

const ORANGE = '#f97316';

const styles = StyleSheet.create({
  ghost: {
    position: 'absolute',
    alignItems: 'center',
    borderWidth: 2,
    borderStyle: 'dashed',
    borderRadius: 4,
    borderColor: colors.primary,
    backgroundColor: 'rgba(28,187,61,0.15)',
  },
  chosen: { borderColor: ORANGE, backgroundColor: 'rgba(249,115,22,0.15)' },
  pressed: { opacity: 0.75 },
  tip: { position: 'absolute', pointerEvents: 'none' },
  above: { top: -13 },
  below: { bottom: -13 },
});
