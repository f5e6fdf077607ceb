import { mergeEarlierReplies, readWallReplies } from './wallReplyRecords';

const repliesFrom = (first: number, count: number, text = 'Boa!') =>
  readWallReplies({
    replies: Array.from({ length: count }, (_, index) => ({ id: `r${first + index}`, text })),
  }).replies;

test('earlier replies stand above, each once, and take the place of too many', () => {
  const merged = mergeEarlierReplies(repliesFrom(3, 2), repliesFrom(1, 3, 'Antes'));
  expect(merged.map(({ id, text }) => `${id} ${text}`)).toEqual([
    'r1 Antes',
    'r2 Antes',
    'r3 Boa!',
    'r4 Boa!',
  ]);
  expect(mergeEarlierReplies(repliesFrom(31, 150), repliesFrom(1, 30))).toHaveLength(30);
});
