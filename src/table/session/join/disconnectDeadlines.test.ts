import { disconnectDeadlineMapsEqual, mergeOpponentDisconnectDeadlines } from './disconnectDeadlines';

const before = { rui: 1_000, bia: 2_000 };
const merged = (snapshot: object) => mergeOpponentDisconnectDeadlines(before, 'ana', snapshot);

test.each([
  ['says nothing', {}, before],
  [
    'has a deadline for one of them',
    { disconnectedUserIds: ['ana', 'rui', 'bia', 'leo'], disconnectedGraceDeadlines: { rui: 5_000, ana: 9 } },
    { rui: 5_000, bia: 2_000 },
  ],
  ['lists who is still away', { disconnectedUserIds: ['bia'] }, { bia: 2_000 }],
  [
    'sends no usable deadline',
    { disconnectedUserIds: ['rui'], disconnectedGraceDeadlines: { rui: 0 } },
    { rui: 1_000 },
  ],
  ['lists nobody', { disconnectedGraceDeadlines: { rui: 5_000 } }, {}],
])('a snapshot that %s', (_, snapshot, deadlines) => {
  expect(merged(snapshot)).toEqual(deadlines);
});

test('compares the players and their deadlines', () => {
  expect(disconnectDeadlineMapsEqual(before, { bia: 2_000, rui: 1_000 })).toBe(true);
  expect(disconnectDeadlineMapsEqual(before, { rui: 1_000, leo: 2_000 })).toBe(false);
  expect(disconnectDeadlineMapsEqual(before, { rui: 1_000 })).toBe(false);
});
