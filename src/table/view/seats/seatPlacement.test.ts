import { normalizeGameState } from '../../rules/normalizeGameState';
import { readTableNow } from '../TableNowProvider';
import { placeSeats } from './seatPlacement';

const PAIRS = ['ana', 'rui', 'bia', 'leo'];
const HANDS = ['ana', 'rui', 'ana', 'rui'];

test.each([
  ['INDIVIDUAL_1V1', ['ana', 'rui'], 'ana', [1]],
  ['INDIVIDUAL_1V1', ['ana', 'rui'], 'rui', [0]],
  ['DOUBLES_2V2', PAIRS, 'ana', [2, 3, 1]],
  ['DOUBLES_2V2', PAIRS, 'leo', [1, 2, 0]],
  ['FFA_4P', PAIRS, 'rui', [3, 0, 2]],
  ['FFA_4P', PAIRS.slice(0, 3), 'ana', [2, undefined, 1]],
  ['FFA_4P', PAIRS.slice(0, 3), 'bia', [0, 1, undefined]],
  ['FFA_4P', PAIRS.slice(0, 2), 'rui', [0]],
  ['DOUBLES_SOLO', HANDS, 'ana', [2, 3, 1]],
  ['DOUBLES_SOLO', HANDS, 'rui', [3, 0, 2]],
  ['DOUBLES_SOLO', HANDS.slice(0, 2), 'ana', [1]],
])('%s of %j, seen by %s', (mode, userIds, viewer, [top, left, right]) => {
  const players = userIds.map((userId) => ({ userId }));
  const seated = placeSeats(readTableNow(normalizeGameState({ mode, players }), viewer, null));
  expect([seated.top?.seat, seated.left?.seat, seated.right?.seat]).toEqual([top, left, right]);
});
