import { ffaLayoutOpponents } from './ffaSeats';
import { normalizePlayer } from './normalizePlayer';

const table = (...userIds: string[]) => userIds.map((userId, index) => normalizePlayer({ userId }, index));

test.each([
  [table('ana', 'rui'), 'rui', 1, { top: 'ana' }],
  [table('ana', 'rui', 'bia'), 'rui', 1, { right: 'bia', left: 'ana' }],
  [table('ana', 'rui', 'bia', 'leo'), 'bia', 2, { right: 'leo', top: 'ana', left: 'rui' }],
])('the turn goes round to the right of the viewer', (players, viewer, seat, expected) => {
  const { top, left, right } = ffaLayoutOpponents(players, viewer, seat);
  expect({ top: top?.userId, left: left?.userId, right: right?.userId }).toEqual(expected);
});
