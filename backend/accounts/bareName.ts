/** What reads like another letter, and the strokes and pairs that Unicode does not take apart. */
const LETTERS: Record<string, string> = {
  ...{ 0: 'o', 1: 'i', 3: 'e', 4: 'a', 5: 's' },
  ...{
    ø: 'o',
    ı: 'i',
    ł: 'l',
    đ: 'd',
    ð: 'd',
    ħ: 'h',
    ŧ: 't',
    ƀ: 'b',
    ß: 'ss',
    æ: 'ae',
    œ: 'oe',
    '×': 'x',
    ƿ: 'p',
  },
};

/** Names with the same bare form look alike: "davı" and "Dav_1" are "davi". */
export function bareName(name: string): string {
  const letters = [...name.toLowerCase().normalize('NFD').replace(/\p{M}/gu, '')];
  const bare = letters.map((letter) => LETTERS[letter] ?? letter).join('');
  return bare.replaceAll('_', '') || bare;
}
