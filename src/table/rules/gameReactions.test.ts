import { isEmojiLikeReactionLabel } from './gameReactions';

test.each([
  ['🔥', true],
  ['🔥🔥🔥🔥', true],
  ['🔥🔥🔥🔥🔥', false],
  ['Boa! 👍', true],
  ['Oi', false],
  ['🇧🇷', false],
  ['#', false],
  ['7', false],
])('%s is drawn large: %s', (label, isLarge) => expect(isEmojiLikeReactionLabel(label)).toBe(isLarge));
