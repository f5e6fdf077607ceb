/** Keeps the last word of a text from standing alone on its line. */
export const joinLastWords = (text: string): string => text.replace(/ (\S+)$/, '\u00A0$1');
