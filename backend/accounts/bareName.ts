/** What reads like each letter: digits, strokes and hooks that Unicode does not take apart, and signs that pass for it. */
const LOOKALIKES: Record<string, string> = {
  a: '4',
  ae: 'æ',
  b: 'ƀƃƅ',
  c: 'ƈȼ',
  d: 'đðƌȡ',
  e: '3ɇǝ',
  f: 'ƒ',
  g: 'ǥ',
  h: 'ħ',
  i: '1ıǃ',
  j: 'ȷɉ',
  k: 'ĸƙ',
  l: 'łƚȴǀ',
  n: 'ŋƞȵ',
  o: '0ø',
  oe: 'œ',
  p: 'þƿƥ',
  q: 'ɋ',
  r: 'ɍ',
  s: '5ƨȿƽ',
  ss: 'ß',
  t: 'ŧƫƭȶ',
  x: '×',
  y: 'ƴɏ',
  z: 'ƶȥɀ',
};

const LETTERS = new Map(
  Object.entries(LOOKALIKES).flatMap(([letter, signs]) => [...signs].map((sign) => [sign, letter] as const)),
);

/** Names with the same bare form look alike: "davı" and "Dav_1" are "davi", "rnarlene" is "marlene". */
export function bareName(name: string): string {
  const letters = [
    ...name
      .toLowerCase()
      .normalize('NFKD')
      .replace(/[\p{M}·ʼ]/gu, ''),
  ];
  const bare = letters.map((letter) => LETTERS.get(letter) ?? letter).join('');
  return bare.replace(/[_\s]/g, '').replaceAll('rn', 'm') || bare;
}
