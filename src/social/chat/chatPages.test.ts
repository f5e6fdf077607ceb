import { CHAT_MESSAGE_WINDOW, readChatPage, type ChatPage } from './chatMessages';
import {
  addToChat,
  chatPageNeedsCatchUp,
  joinOlderChatPage,
  mergeNewestChat,
  mergeOlderChat,
  type HeldChat,
} from './chatPages';

const message = (number: number) => ({
  id: `m${number}`,
  createdAt: new Date(Date.UTC(2027, 0, 1, 12) + number).toISOString(),
});

/** The messages from one number to another; those before it are on older pages. */
const page = (from: number, to: number, gone: number[] = []): ChatPage =>
  readChatPage({
    messages: Array.from({ length: to - from + 1 }, (_, index) => from + index)
      .filter((number) => !gone.includes(number))
      .map(message),
    hasMore: from > 1,
    nextBefore: String(from),
    cycle: 'today',
  });

const held = (from: number, to: number): HeldChat => ({ ...page(from, to), isBehind: false });
const [said] = page(301, 301).messages;

/** The stretches of numbers without a gap, such as "1-50 70-90", and what the list knows of its ends. */
function describe({ messages, hasMore, nextBefore, isBehind }: HeldChat): string {
  const stretches: number[][] = [];
  for (const number of messages.map(({ id }) => Number(id.slice(1)))) {
    const last = stretches.at(-1);
    if (last && last[1] === number - 1) last[1] = number;
    else stretches.push([number, number]);
  }
  const older = hasMore && (nextBefore ? `before ${nextBefore}` : 'more');
  return [...stretches.map((ends) => ends.join('-')), older, isBehind && 'behind'].filter(Boolean).join(' ');
}

test.each([
  ['nothing was held', null, page(251, 300), true, '251-300 before 251'],
  ['older messages stay', held(201, 260), page(251, 300), true, '201-300 before 201'],
  ['what was taken down goes', held(201, 260), page(251, 300, [255]), true, '201-254 256-300 before 201'],
  ['a full list lets its oldest go', held(91, 290), page(251, 300), true, '101-300 more'],
  ['who reads above stays there', held(91, 290), page(251, 300), false, '91-290 before 91 behind'],
  ['a gap at the end of the list', held(101, 150), page(251, 300), true, '251-300 before 251'],
  ['a gap below the reader', held(101, 150), page(251, 300), false, '101-150 before 101 behind'],
  ['the whole day fits', held(1, 20), page(1, 30, [1]), true, '2-30'],
  ['another day', { ...held(1, 50), cycle: 'yesterday' }, page(1, 3), false, '1-3'],
])('the newest page: %s', (_, before, newest, keepsNewest, after) =>
  expect(describe(mergeNewestChat(before, newest, keepsNewest))).toBe(after),
);

test.each([
  ['room for all', held(101, 150), page(51, 100), '51-150 before 51'],
  ['the newest go', held(101, 250), page(1, 100), '1-200 behind'],
  ['the same again', held(51, 100), page(51, 70), '51-100 before 51'],
])('an older page: %s', (_, before, older, after) =>
  expect(describe(mergeOlderChat(before, older))).toBe(after),
);

test.each([
  ['at the end', held(251, 300), true, '251-301 before 251'],
  ['at the end of a full list', held(101, 300), true, '122-301 more'],
  ['above, with a full list', held(101, 300), false, '101-300 before 101 behind'],
  ['after a gap', { ...held(101, 150), isBehind: true }, true, '101-150 before 101 behind'],
  ['a second time', held(101, 301), true, '101-301 before 101'],
])('a message just said, the reader being %s', (_, before, keepsNewest, after) =>
  expect(describe(addToChat(before, said, keepsNewest))).toBe(after),
);

test('pages are added back to the known message, as far as the app can hold them', () => {
  let pages = page(251, 300);
  while (chatPageNeedsCatchUp(pages, 'm180')) {
    const before = Number(pages.nextBefore);
    pages = joinOlderChatPage(pages, page(before - 50, before - 1));
  }
  expect(describe({ ...pages, isBehind: false })).toBe('151-300 before 151');
  expect(chatPageNeedsCatchUp(page(301 - CHAT_MESSAGE_WINDOW, 300), 'm1')).toBe(false);
  expect(chatPageNeedsCatchUp(page(1, 20), 'gone')).toBe(false);
  expect(chatPageNeedsCatchUp(page(251, 300), undefined)).toBe(false);
});
