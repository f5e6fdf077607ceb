/*
 * Checks strangersText and strangersLine with hostile or broken input, matching what was sent
 * against the exact text that is shown.
 */
import { strangersLine, strangersText } from './strangersText';

test.each([
  ['a family of one sign', '👩‍👩‍👧‍👦 oi', '👩‍👩‍👧‍👦 oi'],
  ['a text that turns the line around', 'oi \u202Eagadna\u202C', 'oi agadna'],
  ['letters that nobody sees', 'Pedra\u200Bvox', 'Pedravox'],
  ['a letter under a tower of marks', `a${'\u0301'.repeat(80)}b`, `a${'\u0301'.repeat(3)}b`],
  ['markup', '<b>oi</b> https://x.example', '<b>oi</b> https://x.example'],
  ['a wall of empty lines', 'a\n\n\n\n\n\nb', 'a\n\nb'],
  ['no text', { toString: 'x' }, ''],
])('%s is shown as it reads', (_, sent, shown) => expect(strangersText(sent)).toBe(shown));

// strangersLine turns the break and its spaces into one space, then trims the ends.
test('a name stays on its line', () => expect(strangersLine(' Ana\n  Maria ')).toBe('Ana Maria'));
