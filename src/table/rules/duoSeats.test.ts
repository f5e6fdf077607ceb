import { duoOwnSeatIndices, duoTableLayoutForViewer, ownSeatIndexForTurn } from './duoSeats';
import { normalizePlayer } from './normalizePlayer';

const table = (...entries: object[]) => entries.map((entry, index) => normalizePlayer(entry, index));
const ana = { userId: 'ana' };
const rui = { userId: 'rui' };
const duo = table(ana, rui, ana, rui);

test('each player sees the own first hand below and the second one on top', () => {
  expect(duoTableLayoutForViewer(duo, 'ana')).toEqual({
    anchorSeat: 0,
    mao1Index: 0,
    mao2Index: 2,
    topIndex: 2,
    leftIndex: 3,
    rightIndex: 1,
  });
  expect(duoTableLayoutForViewer(duo, 'rui')).toMatchObject({ mao1Index: 1, topIndex: 3, leftIndex: 0 });
  expect(duoTableLayoutForViewer(duo, 'bia')).toBeNull();
  expect(duoTableLayoutForViewer(table(ana, rui, ana), 'ana')).toBeNull();
});

test('the hand that the server names first comes first', () => {
  const players = table({ ...ana, handSlot: 2 }, rui, { ...ana, handSlot: 1 }, rui);
  expect(duoOwnSeatIndices(players, 'ana')).toEqual([2, 0]);
});

test.each([
  [duo, 0, 'ana', 0],
  [duo, 1, 'ana', 2],
  [duo, 3, 'ana', 0],
  [duo, -1, 'ana', 0],
  [duo, 0, '', -1],
  [table(ana, rui), 0, 'rui', 1],
  [[], 0, 'ana', -1],
])('acts with the hand on turn, else with the next one', (players, current, viewer, index) => {
  expect(ownSeatIndexForTurn(players, current, viewer)).toBe(index);
});
