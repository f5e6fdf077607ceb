import type { BoardGhostRect } from '../../board/boardGhosts';
import { rectCenter } from '../../board/rects';
import type { BoardSide } from '../../rules/types';

const meanOf = (numbers: readonly number[]) =>
  numbers.reduce((sum, number) => sum + number, 0) / numbers.length;

/** By where it is seen: the line folds, and on an upright phone its left end begins at the right. */
function whereabouts(place: BoardGhostRect, among: readonly BoardGhostRect[]): string {
  const { x, y } = rectCenter(place);
  const centers = among.map(rectCenter);
  const toRight = x - meanOf(centers.map((center) => center.x));
  const down = y - meanOf(centers.map((center) => center.y));
  if (Math.abs(toRight) >= Math.abs(down)) return toRight < 0 ? 'à esquerda' : 'à direita';
  return down < 0 ? 'em cima' : 'embaixo';
}

/** Players call an end by its number; only equal ones also by where they lie. */
export function placeName(
  place: BoardGhostRect,
  places: readonly BoardGhostRect[],
  ends: ReadonlyMap<BoardSide, number>,
): string {
  const end = ends.get(place.side);
  const equal = places.filter(({ side }) => ends.get(side) === end);
  return `Jogar na ponta ${end}${equal.length > 1 ? `, ${whereabouts(place, equal)}` : ''}`;
}
