import { rectsClose, toLocalRect } from '../../board/rects';
import { aimFlight, type TilePlace } from './tileFlights';
import { dropDisplacedImpacts } from './tileImpacts';
import { abandonTile, launch, type TilePlays } from './tilePlays';

/** A place that has moved by less is still the same. */
const STEADY_PX = 0.5;

/** After the board was drawn: new tiles take off for their place, and whatever flies or bursts follows its own. */
export function followBoard(plays: TilePlays): void {
  const { waiting, flights, impacts, environment } = plays;
  if (waiting.size + flights.size + impacts.length === 0) return;
  const { getBoardTiles, measureOverlayOrigin, measureBoardOrigin } = environment();
  const drawnTiles = new Map(getBoardTiles().map((tile) => [tile.key, tile]));
  const layer = measureOverlayOrigin();
  const board = measureBoardOrigin();
  const findPlace = (key: string): TilePlace | null => {
    const drawn = drawnTiles.get(key);
    if (!drawn || !layer || !board) return null;
    return { ...drawn, rect: toLocalRect(drawn.rect, { x: layer.x - board.x, y: layer.y - board.y }) };
  };

  for (const [key, takeOff] of waiting) {
    if (!drawnTiles.has(key)) continue;
    const place = findPlace(key);
    const plan = place && layer && takeOff(place, layer);
    if (plan) launch(plays, key, plan);
    else abandonTile(plays, key);
  }
  for (const [key, flight] of flights) {
    const place = flight.kind === 'return' ? null : findPlace(key);
    if (place && !rectsClose(place.rect, flight.to, STEADY_PX))
      flights.set(key, aimFlight(flight, place.rect, place.rotationDeg));
  }
  dropDisplacedImpacts(plays, (key) => findPlace(key)?.rect);
}
