/*
 * Works out the plan of a tile's flight as plain data: the picture, the pose it starts in, the
 * pose it ends in, the duration and the lift. A play from the hand or from a seat builds a start
 * pose and then aims it at the place on the board. The way back takes its start pose from a flight
 * that was already launched, so it can set out in mid-air. Nothing is measured or remembered here;
 * the id, key and start time are added at launch.
 */
import { centeredRect, type Point, type Rect } from '../../board/rects';
import { dominoImageRotationDeg, shortestRotationTarget } from '../../board/tileRotation';
import type { Tile } from '../../rules/types';
import {
  easeOutCubic,
  flightCenterAt,
  flightScaleFor,
  tileFlightDuration,
  tileFlightLift,
} from '../flightMath';
import { TILE_RETURN_MS } from '../tileTimings';
import type { TileFlight } from './types';

/** Where a tile lies on the board, in px of the flight layer. */
export interface TilePlace {
  rect: Rect;
  rotationDeg: number;
  displayTile: Tile;
}

/** A flight before it is under way. */
export type FlightPlan = Omit<TileFlight, 'id' | 'key' | 'landed' | 'startedAt'>;

type FlightStart = Pick<TileFlight, 'imageTile' | 'baseW' | 'baseH' | 'from' | 'fromRotation' | 'fromScale'>;

/** Another player's tile grows a little on its way. */
const SEAT_SCALE = 0.82;

const uprightDeg = (tile: Tile) => dominoImageRotationDeg(tile, false);

export function aimFlight<Start extends FlightStart>(start: Start, to: Rect, rotationDeg: number) {
  // The turn comes first because the scale depends on it: a picture on its side fills the place
  // with its other dimension.
  const toRotation = shortestRotationTarget(start.fromRotation, rotationDeg);
  return { ...start, to, toRotation, toScale: flightScaleFor(start.baseW, start.baseH, to, toRotation) };
}

const flyTo = ({ rect, rotationDeg }: TilePlace, start: FlightStart) => ({
  ...aimFlight(start, rect, rotationDeg),
  durationMs: tileFlightDuration(start.from, rect),
  lift: tileFlightLift(start.from, rect),
});

export function flightFromHand(tile: Tile, from: Rect, place: TilePlace): FlightPlan {
  const { width: baseW, height: baseH } = from;
  const start = {
    imageTile: tile,
    baseW,
    baseH,
    from,
    fromRotation: uprightDeg(tile),
    fromScale: { x: 1, y: 1 },
  };
  return { kind: 'local', fadeIn: false, ...flyTo(place, start) };
}

export function flightFromSeat(anchor: Point, place: TilePlace): FlightPlan {
  const { rect, displayTile } = place;
  // The place may lie on its side while the picture is upright, so the shorter side becomes the
  // width: 100 by 50 gives a base of 50 by 100.
  const baseW = Math.min(rect.width, rect.height);
  const baseH = Math.max(rect.width, rect.height);
  const start = {
    imageTile: displayTile,
    baseW,
    baseH,
    from: centeredRect(anchor, baseW, baseH),
    fromRotation: uprightDeg(displayTile),
    fromScale: { x: SEAT_SCALE, y: SEAT_SCALE },
  };
  return { kind: 'remote', fadeIn: true, ...flyTo(place, start) };
}

/** From where the tile is drawn now. */
export function flightBack(flight: TileFlight, hand: Rect, now: number): FlightPlan {
  const { imageTile, baseW, baseH, from, to, fromScale, toScale } = flight;
  // Eased like the drawn way, so that the start fits what is seen: 125 ms into 250 ms the share is
  // 1 - 0.5³ = 0.875. A landed tile counts as 1 whatever the clock says.
  const share = flight.landed ? 1 : easeOutCubic((now - flight.startedAt) / flight.durationMs);
  const mix = (start: number, end: number) => start + (end - start) * share;
  const start = {
    imageTile,
    baseW,
    baseH,
    from: centeredRect(flightCenterAt(from, to, share, flight.lift), baseW, baseH),
    fromRotation: mix(flight.fromRotation, flight.toRotation),
    fromScale: { x: mix(fromScale.x, toScale.x), y: mix(fromScale.y, toScale.y) },
  };
  const aimed = aimFlight(start, hand, uprightDeg(imageTile));
  return { kind: 'return', fadeIn: false, ...aimed, durationMs: TILE_RETURN_MS, lift: 0 };
}
