export const OTP_CELL_COUNT = 6;
const LAST_CELL = OTP_CELL_COUNT - 1;

/** What a key or a paste makes of the cells, each of which holds one digit or nothing. */
export interface CodeCellsChange {
  cells: string[];
  focusIndex: number;
}

export const extractOtpDigits = (text: string): string => text.replace(/\D/g, '');

const withDigit = (cells: readonly string[], index: number, digit: string): string[] =>
  cells.map((cell, position) => (position === index ? digit : cell));

/** Of the digits in a filled cell, the one that was typed beside the old one. */
const typedBeside = (old: string, digits: string): string =>
  digits[0] !== old && digits[1] === old ? digits[0] : digits[1];

function spreadDigits(cells: readonly string[], index: number, digits: string): CodeCellsChange {
  const filled = cells.map((cell, position) => digits[position - index] ?? cell);
  const lastWritten = Math.min(index + digits.length - 1, LAST_CELL);
  const nextEmpty = filled.indexOf('', lastWritten + 1);
  if (nextEmpty >= 0) return { cells: filled, focusIndex: nextEmpty };
  return { cells: filled, focusIndex: filled.includes('') ? lastWritten : LAST_CELL };
}

/** After the text of a cell has become `text`: typed, deleted, pasted or filled in by the device. */
export function applyOtpCellInput(cells: readonly string[], index: number, text: string): CodeCellsChange {
  const old = cells[index];
  const digits = extractOtpDigits(text);
  if (digits === '') return { cells: withDigit(cells, index, ''), focusIndex: Math.max(0, index - 1) };
  const isTyped = digits.length === 1 || (digits.length === 2 && old !== '');
  if (!isTyped) return spreadDigits(cells, index, digits);
  const digit = digits.length === 1 ? digits : typedBeside(old, digits);
  return { cells: withDigit(cells, index, digit), focusIndex: Math.min(index + 1, LAST_CELL) };
}

/** Backspace in an empty cell takes the digit before it. Elsewhere the key only changes the cell's text. */
export function applyOtpBackspaceOnEmpty(cells: readonly string[], index: number): CodeCellsChange | null {
  if (index === 0 || cells[index] !== '') return null;
  return { cells: withDigit(cells, index - 1, ''), focusIndex: index - 1 };
}
