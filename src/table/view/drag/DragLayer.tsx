import { Animated, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { TileHandImage } from '../tiles/TileHandImage';
import { dragGhostRect, type DragAxis } from './dragGeometry';
import { HandReturnZone } from './HandReturnZone';
import type { TileDragSession } from './tileDrag';
import { useTileDrag, useTileDragState } from './TileDragProvider';

/** Above the seats and docks, whose elevation counts on Android. */
const LAYER_Z = 99998;
const GROWTH = 1.06;
const GROWN_AFTER_PX = 70;

/** The dragged tile, over all that belongs to the table. */
export function DragLayer() {
  const { views } = useTileDrag();
  const session = useTileDragState((drag) => drag.session);
  const reducedMotion = useReducedMotion();
  return (
    <View ref={views.layer} aria-hidden style={styles.layer}>
      {session && <ReturnZone session={session} reducedMotion={reducedMotion} />}
      {session && <DragGhost session={session} />}
    </View>
  );
}

interface ReturnZoneProps {
  session: TileDragSession;
  reducedMotion: boolean;
}

function ReturnZone({ session: { axis, returnLineY, layer }, reducedMotion }: ReturnZoneProps) {
  const isActive = useTileDragState((drag) => drag.isReturning);
  const isOverTarget = useTileDragState((drag) => drag.isOverTarget);
  if (returnLineY === null) return null;
  return (
    <HandReturnZone
      axis={axis}
      lineY={returnLineY - layer.y}
      active={isActive}
      showHint={!isOverTarget}
      reducedMotion={reducedMotion}
    />
  );
}

/** The tile grows on its way to the table. */
const growth = (axis: DragAxis, startY: number) =>
  axis === 'up'
    ? { inputRange: [startY - GROWN_AFTER_PX, startY], outputRange: [GROWTH, 1] }
    : { inputRange: [startY, startY + GROWN_AFTER_PX], outputRange: [1, GROWTH] };

function DragGhost({ session: { tile, box, axis, startY, layer, finger } }: { session: TileDragSession }) {
  const { x: left, y: top } = dragGhostRect({ x: 0, y: 0 }, box, axis);
  const scale = finger.y.interpolate({ ...growth(axis, startY - layer.y), extrapolate: 'clamp' });
  const transform = [{ translateX: finger.x }, { translateY: finger.y }, { scale }];
  return (
    <Animated.View style={[styles.ghost, { left, top, transform }]}>
      <GhostTile tile={tile} box={box} />
    </Animated.View>
  );
}

function GhostTile({ tile, box }: Pick<TileDragSession, 'tile' | 'box'>) {
  const isReturning = useTileDragState((drag) => drag.isReturning);
  return (
    <View style={{ opacity: isReturning ? 0.62 : 0.88 }}>
      <TileHandImage tile={tile} box={box} selected />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: LAYER_Z,
    elevation: LAYER_Z,
    pointerEvents: 'none',
  },
  ghost: { position: 'absolute' },
});
