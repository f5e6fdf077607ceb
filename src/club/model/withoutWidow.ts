/** The last word never stands alone on a line. */
export const withoutWidow = (text: string): string => text.replace(/ (?=\S+$)/, '\u00a0');
