/*
 * Draws a tile on its way between two places, as an edge with its shadow, a face and, where
 * wanted, a trail behind them. The box is fixed at the first render, and `useFlightMotion`
 * supplies the styles that move the parts and calls back at the end. Arrival and removal both
 * report to the parent by the flight's id. A set shared by all instances tells a real removal from
 * a view that is merely made anew.
 */
import { memo, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { rectCenter } from '../../board/rects';
import { dominoImage } from '../../tiles/dominoImages';
import { TILE_EDGE, TILE_SHADE } from '../../tiles/tileLight';
import { TilePicture } from '../../tiles/TilePicture';
import { tileFxSize } from '../tileFxCatalog';
import { TileFxTrail } from '../TileFxTrail';
import { flightBox } from './flightCourse';
import type { TileFlight } from './types';
import { useFlightMotion } from './useFlightMotion';

interface FlightItemProps {
  flight: TileFlight;
  showsTrail: boolean;
  onArrive: (id: number) => void;
  onCancel: (id: number) => void;
}

/**
 * Kept outside the component because a remade view starts with fresh refs: only through this set
 * can the old one's cleanup see its successor.
 */
const shownFlights = new Set<number>();

/** One tile in the air. Tells once that it has arrived, or else that it was taken away before. */
export const FlightItem = memo(function FlightItem({
  flight,
  showsTrail,
  onArrive,
  onCancel,
}: FlightItemProps) {
  const { id, kind, effect, imageTile, to, toRotation, durationMs, landed } = flight;
  const hasArrived = useRef(false);
  // The initializer runs once, so later changes to `flight` do not resize the box in mid-air.
  const [box] = useState(() => flightBox(flight));
  const motion = useFlightMotion(flight, box, () => {
    // The ref is set before the parent is told, so a second call reports nothing.
    if (landed || hasArrived.current) return;
    hasArrived.current = true;
    onArrive(id);
  });

  // Depends on the id alone: a new `onCancel` does not rerun it, and the cleanup calls the one
  // from the render in which the effect ran.
  useLayoutEffect(() => {
    shownFlights.add(id);
    return () => {
      shownFlights.delete(id);
      // A view that is made anew in the same commit goes on with the flight.
      queueMicrotask(() => {
        // Both conditions are read in the microtask, after a successor's layout effect has put the
        // id back.
        if (!hasArrived.current && !shownFlights.has(id)) onCancel(id);
      });
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [id]);

  const { width, height } = box;
  const body = { width, height, borderRadius: width * 0.15 };
  return (
    <MovingView
      testID={`tile-flight-${kind}`}
      ref={motion.place.ref}
      style={[styles.place, box, motion.place.style]}
    >
      {showsTrail && effect && kind !== 'return' && !landed && (
        <TileFxTrail
          effect={effect}
          ms={durationMs}
          heading={headingOf(flight)}
          size={tileFxSize(to.width, to.height)}
        />
      )}
      <MovingView
        ref={motion.edge.ref}
        style={[body, styles.edge, { boxShadow: [shadeOf(toRotation)] }, motion.edge.style]}
      />
      <MovingView testID={`tile-flight-rotate-${id}`} ref={motion.face.ref} style={[body, motion.face.style]}>
        <TilePicture source={dominoImage(imageTile)} box={{ short: width, long: height }} />
      </MovingView>
    </MovingView>
  );
});

/**
 * In degrees, clockwise from the right: 0 for a flight to the right, 90 for one straight down. It
 * follows the straight line between the centres and leaves out the lift.
 */
function headingOf({ from, to }: TileFlight): number {
  const start = rectCenter(from);
  const end = rectCenter(to);
  return (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
}

/** The edge is turned with the tile. Its shadow is laid so that it falls as on the board once the tile is there. */
function shadeOf(turnDeg: number) {
  // The negative angle cancels the turn of the edge. At 90 degrees an offset (x, y) becomes (y,
  // -x), which the turn brings back to (x, y). The edge's own offset is subtracted first because
  // its box is already shifted by it.
  const turn = (-turnDeg * Math.PI) / 180;
  const x = TILE_SHADE.offsetX - TILE_EDGE.offsetX;
  const y = TILE_SHADE.offsetY - TILE_EDGE.offsetY;
  return {
    ...TILE_SHADE,
    offsetX: x * Math.cos(turn) - y * Math.sin(turn),
    offsetY: x * Math.sin(turn) + y * Math.cos(turn),
  };
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, top: 0 },
  edge: {
    position: 'absolute',
    left: TILE_EDGE.offsetX,
    top: TILE_EDGE.offsetY,
    backgroundColor: TILE_EDGE.color,
  },
});
