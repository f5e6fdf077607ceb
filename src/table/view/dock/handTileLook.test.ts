import { handTileLook } from './handTileLook';

const WAITING = { hasTurn: false, canPlay: false, isSelected: false, isMoving: false };

test.each([
  ['between turns', {}, {}],
  ['that does not fit', { hasTurn: true }, { isDimmed: true }],
  ['that fits', { hasTurn: true, canPlay: true }, { isLifted: true, isGlowing: true }],
  ['that is chosen', { hasTurn: true, canPlay: true, isSelected: true }, { isLifted: true }],
  ['that fits while another one is being played', { hasTurn: true, canPlay: true, isMoving: true }, {}],
])('a tile %s', (_, moment, look) => {
  const plain = { isDimmed: false, isLifted: false, isGlowing: false };
  expect(handTileLook({ ...WAITING, ...moment })).toEqual({ ...plain, ...look });
});
