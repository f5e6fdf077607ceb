import { rectsClose, type Rect } from '../../board/rects';
import type { TilePlays } from './tilePlays';
import type { TileFlight } from './types';

/** A burst that its tile has left behind by more px is taken away. */
const DRIFT_MAX = 12;

/** Bursts where the tile has come to rest. The older of three makes room. */
export function showImpact(plays: TilePlays, { id, key, effect, to }: TileFlight): void {
  if (!effect || plays.burst.has(key)) return;
  plays.burst.add(key);
  plays.impacts = [...plays.impacts.slice(-1), { id, effect, key, rect: to }];
}

export function dropDisplacedImpacts(plays: TilePlays, findRect: (key: string) => Rect | undefined): void {
  const isInPlace = (key: string, rect: Rect) => rectsClose(rect, findRect(key) ?? rect, DRIFT_MAX);
  if (plays.impacts.some(({ key, rect }) => !isInPlace(key, rect)))
    plays.impacts = plays.impacts.filter(({ key, rect }) => isInPlace(key, rect));
}
