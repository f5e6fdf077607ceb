import type { BoardSide } from '../../rules/types';
import { placeName } from './placeName';

test.each<[BoardSide, [BoardSide, number][], string]>([
  [
    'right',
    [
      ['left', 2],
      ['right', 6],
    ],
    'Jogar na ponta 6',
  ],
  [
    'right',
    [
      ['left', 6],
      ['right', 6],
    ],
    'Jogar na ponta 6, à direita',
  ],
  [
    'top',
    [
      ['left', 2],
      ['right', 6],
      ['top', 0],
      ['bottom', 0],
    ],
    'Jogar na ponta 0, em cima',
  ],
])('the place at the %s of %j is called "%s"', (side, ends, name) => {
  expect(placeName(side, new Map(ends))).toBe(name);
});
