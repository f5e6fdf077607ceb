/*
 * Checks how mode, number of players and the drawing rule together decide whether a table has four
 * sides and whether drawing is off.
 */
import { isDrawingOff, isDuoTable, isFfaTable, isFourPlayerTable } from './tableMode';

const players = (count: number) => Array.from({ length: count });

// The two booleans are the expected four sides and drawing off. The row of two pairs has no
// players, so its mode alone must decide.
test.each([
  ['a duel', { mode: 'INDIVIDUAL_1V1', players: players(2) }, false, false],
  ['a duel without drawing', { players: players(2), rules: { canDraw: false } }, false, true],
  ['two pairs', { mode: 'TOURNAMENT_2V2', players: players(0) }, true, true],
  ['a duo table', { mode: 'DOUBLES_SOLO', players: players(4) }, true, true],
  ['a free-for-all of two', { players: players(2), rules: { mode: 'FFA_4P' } }, false, true],
  ['a free-for-all of three', { mode: 'FFA_4P', players: players(3) }, true, true],
])('%s', (_, table, hasFourSeats, drawingOff) => {
  expect(isFourPlayerTable(table)).toBe(hasFourSeats);
  expect(isDrawingOff(table)).toBe(drawingOff);
});

test('the mode of the rules counts like that of the table', () => {
  expect(isFfaTable({ mode: 'TABLE', rules: { mode: 'FFA_4P' } })).toBe(true);
  expect(isDuoTable({ mode: 'TABLE', rules: { mode: 'DOUBLES_SOLO' } })).toBe(true);
});
