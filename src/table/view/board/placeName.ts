import type { BoardSide } from '../../rules/types';

const SIDES: Record<BoardSide, string> = {
  left: 'à esquerda',
  right: 'à direita',
  top: 'em cima',
  bottom: 'embaixo',
};

/** Players call an end by its number; only equal ones also by their side. */
export function placeName(side: BoardSide, ends: ReadonlyMap<BoardSide, number>): string {
  const end = ends.get(side);
  const isAlone = [...ends.values()].filter((other) => other === end).length === 1;
  return `Jogar na ponta ${end}${isAlone ? '' : `, ${SIDES[side]}`}`;
}
