import { normalizeReferralCode, parseReferralCodeFromHref } from './referralCode';

test.each([
  [' ab c\t7 ', 'ABC7'],
  ['23456789ABCDEFGH', '23456789ABCDEFGH'],
  ['23456789ABCDEFGHJ', null],
  [' ', null],
  [undefined, null],
])('takes %j for the code %j', (text, code) => {
  expect(normalizeReferralCode(text)).toBe(code);
});

test.each(['0', '1', 'I', 'l', 'O', 'Ç', '-'])('refuses a code with %s', (character) => {
  expect(normalizeReferralCode(`AB${character}`)).toBeNull();
});

test.each([
  ['/?ref=ab+c&ref=zz', 'ABC'],
  ['/ref/abc#?ref=abc', null],
  ['http://[', null],
])('finds in %s the code %s', (href, code) => {
  expect(parseReferralCodeFromHref(href)).toBe(code);
});
