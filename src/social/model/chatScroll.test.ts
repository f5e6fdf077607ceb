import { chatIsNearEnd, chatTailPinAfterScroll } from './chatScroll';

test.each([
  ['a list that fits', 0, 500, 500, true],
  ['a list without a place yet', 0, 4000, 0, true],
  ['just near enough', 411, 1000, 500, true],
  ['just too far', 410, 1000, 500, false],
])('near the end: %s', (_, offset, content, viewport, isNear) =>
  expect(chatIsNearEnd(offset, content, viewport)).toBe(isNear),
);

const JUMPED = { now: 1000, ignoreUntil: 1180 };

test.each([
  [
    'the list jumps on while messages pour in',
    { ...JUMPED, pinned: true, nearEnd: false, upwards: false },
    true,
  ],
  [
    'the player breaks away between two jumps',
    { ...JUMPED, pinned: true, nearEnd: false, upwards: true },
    false,
  ],
  [
    'the player comes back',
    { now: 1180, ignoreUntil: 1180, pinned: false, nearEnd: true, upwards: false },
    true,
  ],
])('%s', (_, scroll, isPinned) => expect(chatTailPinAfterScroll(scroll)).toBe(isPinned));
