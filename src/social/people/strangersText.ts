/** Marks that turn the reading order around, and letters without a width that make two names look the same. */
const DECEPTIVE =
  /[\u0000-\u0009\u000b-\u001f\u007f-\u009f\u00ad\u061c\u200b\u200e\u200f\u2028-\u202e\u2060-\u206f\ufeff]/g;

/** Marks piled on one letter cover the lines around it. */
const PILED_MARKS = /((?:\p{M}\u200d*){3})[\p{M}\u200d]+/gu;

/** More than the longest text that the server takes. */
const LONGEST = 2000;

/** What somebody else has written, without what would reach beyond its own place. Emoji stay whole. */
export const strangersText = (value: unknown): string =>
  typeof value === 'string'
    ? value
        .slice(0, LONGEST)
        .replace(DECEPTIVE, '')
        .replace(PILED_MARKS, '$1')
        .replace(/\n{3,}/g, '\n\n')
    : '';

export const strangersLine = (value: unknown): string => strangersText(value).replace(/\s+/g, ' ').trim();
