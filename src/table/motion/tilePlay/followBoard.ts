/*
 * Turns the positions of drawn tiles into places on the screen and uses them in three passes:
 * waiting tiles take off, flights are aimed anew, and displaced bursts are dropped. It has to run
 * after a draw, since a waiting tile whose key is not among the drawn ones just goes on waiting.
 */
import { rectsClose } from '../../board/rects';
import { aimFlight, type TilePlace } from './tileFlights';
import { dropDisplacedImpacts } from './tileImpacts';
import { abandonTile, launch, measureGround, type TilePlays } from './tilePlays';

/** A place that has moved by less is still the same. */
const STEADY_PX = 0.5;

/** After the board was drawn: new tiles take off for their place, and whatever flies or bursts follows its own. */
export function followBoard(plays: TilePlays): void {
  const { waiting, flights, impacts, environment } = plays;
  if (waiting.size + flights.size + impacts.length === 0) return;
  const { tiles, origin } = environment().getBoard();
  const drawnTiles = new Map(tiles.map((tile) => [tile.key, tile]));
  // A waiting tile carries its ground, so nothing is measured anew while there is one.
  const [newcomer] = waiting.values();
  const ground = newcomer ? newcomer.ground : measureGround(plays);
  const findPlace = (key: string): TilePlace | null => {
    const drawn = drawnTiles.get(key);
    if (!drawn || !ground) return null;
    const x = ground.feltCenter.x + origin.x + drawn.rect.x;
    const y = ground.feltCenter.y + origin.y + drawn.rect.y;
    return { ...drawn, rect: { ...drawn.rect, x, y } };
  };

  for (const [key, { takeOff }] of waiting) {
    // Not drawn yet means wait; drawn but without a ground or a plan means that the flight is
    // given up.
    if (!drawnTiles.has(key)) continue;
    const place = findPlace(key);
    const plan = place && ground && takeOff(place, ground.layerOrigin);
    if (plan) launch(plays, key, plan);
    else abandonTile(plays, key);
  }
  for (const [key, flight] of flights) {
    // A returning tile heads for the hand, so a moved board must not aim it anew.
    const place = flight.kind === 'return' ? null : findPlace(key);
    if (place && !rectsClose(place.rect, flight.to, STEADY_PX))
      flights.set(key, aimFlight(flight, place.rect, place.rotationDeg));
  }
  dropDisplacedImpacts(plays, (key) => findPlace(key)?.rect);
}
