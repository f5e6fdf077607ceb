import { applyOtpBackspaceOnEmpty, applyOtpCellInput } from './codeCellRules';

/** Cells as one text, a dot for each empty one. */
const cellsOf = (text: string) => [...text].map((digit) => digit.replace('.', ''));

test.each([
  ['a digit', '......', 0, '4', '4.....', 1],
  ['the last digit', '40731.', 5, '6', '407316', 5],
  ['a deletion', '4073..', 3, '', '407...', 2],
  ['a deletion in the first cell', '4.....', 0, '', '......', 0],
  ['a letter in the place of a digit', '407...', 2, 'x', '40....', 1],
  ['a digit after the old one', '407...', 1, '09', '497...', 2],
  ['a digit before the old one', '407...', 1, '90', '497...', 2],
  ['the same digit again', '407...', 1, '00', '407...', 2],
  ['two other digits in a filled cell', '407...', 1, '89', '497...', 2],
  ['two digits in an empty cell', '4.....', 1, '07', '407...', 3],
  ['the whole code with signs', '......', 0, 'G-407 316', '407316', 5],
  ['a code that is too long', '......', 0, '40731699', '407316', 5],
  ['a code over an old one', '111111', 0, '407316', '407316', 5],
  ['an end without its beginning', '......', 2, '7316', '..7316', 5],
  ['a piece in front of filled cells', '...3..', 0, '407', '4073..', 4],
  ['the missing piece', '...316', 0, '407', '407316', 5],
  ['a piece that leaves a gap before it', '....16', 1, '073', '.07316', 3],
])('%s', (_what, before, index, text, after, focusIndex) => {
  const cells = Object.freeze(cellsOf(before));
  expect(applyOtpCellInput(cells, index, text)).toEqual({ cells: cellsOf(after), focusIndex });
});

test.each([
  ['407...', 3, { cells: cellsOf('40....'), focusIndex: 2 }],
  ['407...', 2, null],
  ['......', 0, null],
])('Backspace in %s at %i', (before, index, change) => {
  expect(applyOtpBackspaceOnEmpty(Object.freeze(cellsOf(before)), index)).toEqual(change);
});
