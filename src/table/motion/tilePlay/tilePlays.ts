import type { Point } from '../../board/rects';
import type { BoardEntry } from '../../rules/types';
import type { FlightPlan, TilePlace } from './tileFlights';
import type { LocalPlayInput, TileFlight, TileImpact, TilePlayEnvironment } from './types';

/** Null when the place that the tile leaves cannot be found. */
type TakeOff = (place: TilePlace, layerOrigin: Point) => FlightPlan | null;

/** What does not move when the board is drawn: the layer of the flights, and the middle of the felt in it. */
export interface Ground {
  layerOrigin: Point;
  feltCenter: Point;
}

interface WaitingTile {
  takeOff: TakeOff;
  ground: Ground | null;
}

/** The viewer's own play until the server has decided it. */
export interface LocalPlay {
  readonly input: LocalPlayInput;
  readonly key: string;
  /** Null once the tile lies in the hand again. */
  previewBoard: readonly BoardEntry[] | null;
  isAcked: boolean;
  landedAt: number | null;
  /** The next whole state decides. */
  awaitsVerdict: boolean;
}

/**
 * All that the controller knows. What the table shows is derived from it, so that nothing stays hidden without a
 * tile on its way. Timers are never cancelled: each looks first whether what it was set for still stands.
 */
export interface TilePlays {
  readonly environment: () => TilePlayEnvironment;
  readonly after: (delayMs: number, step: () => void) => void;
  /** Tiles whose place on the board has yet to be drawn. By round tile key, as are the flights. */
  readonly waiting: Map<string, WaitingTile>;
  readonly flights: Map<string, TileFlight>;
  lastFlightId: number;
  local: LocalPlay | null;
  impacts: readonly TileImpact[];
  /** Tiles that were heard to touch the board, and those that have burst: once in a round. */
  readonly heard: Set<string>;
  readonly burst: Set<string>;
}

/** How long the board may take to be drawn with a new tile. */
const DRAWING_MAX_MS = 250;
/** How much later than planned a flight may arrive. */
const ARRIVAL_GRACE_MS = 600;

/** Tiles that a flight shows, or will show, in place of the board. */
export const keysBoundForBoard = ({ waiting, flights }: TilePlays): string[] => [
  ...waiting.keys(),
  ...[...flights.values()].flatMap(({ key, kind }) => (kind === 'return' ? [] : key)),
];

/** The tile shows where the board or the hand has it. */
export function stopTile({ waiting, flights }: TilePlays, key: string): void {
  waiting.delete(key);
  flights.delete(key);
}

export function playContact({ heard, environment }: TilePlays, key: string): void {
  if (heard.has(key)) return;
  heard.add(key);
  environment().playContact();
}

export function setDown(plays: TilePlays, key: string): void {
  stopTile(plays, key);
  playContact(plays, key);
}

/** For a tile that cannot be seen to fly. The viewer's own goes back to the hand until the server's board shows it. */
export function abandonTile(plays: TilePlays, key: string): void {
  if (plays.local?.key === key) {
    stopTile(plays, key);
    plays.local = null;
    plays.environment().requestSync('mask-timeout');
  } else if (plays.flights.get(key)?.kind === 'return') stopTile(plays, key);
  else setDown(plays, key);
}

export const findFlight = ({ flights }: TilePlays, id: number): TileFlight | undefined =>
  [...flights.values()].find((flight) => flight.id === id && !flight.landed);

export function loseFlight(plays: TilePlays, id: number): void {
  const flight = findFlight(plays, id);
  if (flight) abandonTile(plays, flight.key);
}

export function measureGround({ environment }: TilePlays): Ground | null {
  const { measureOverlayOrigin, measureFeltCenter } = environment();
  const layerOrigin = measureOverlayOrigin();
  const felt = measureFeltCenter();
  return (
    layerOrigin &&
    felt && { layerOrigin, feltCenter: { x: felt.x - layerOrigin.x, y: felt.y - layerOrigin.y } }
  );
}

/** Measures before the board is drawn with the tile: right after it the whole page would be laid out for that. */
export function awaitPlace(plays: TilePlays, key: string, takeOff: TakeOff): void {
  stopTile(plays, key);
  const tile = { takeOff, ground: measureGround(plays) };
  plays.waiting.set(key, tile);
  plays.after(DRAWING_MAX_MS, () => {
    if (plays.waiting.get(key) === tile) abandonTile(plays, key);
  });
}

export function launch(plays: TilePlays, key: string, plan: FlightPlan): void {
  const id = ++plays.lastFlightId;
  stopTile(plays, key);
  plays.flights.set(key, { ...plan, id, key, landed: false, startedAt: plays.environment().now() });
  plays.after(plan.durationMs + ARRIVAL_GRACE_MS, () => loseFlight(plays, id));
}
