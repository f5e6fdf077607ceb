import {
  chunkModeTabs,
  isFourSeatMode,
  lobbyModeDisplayLabel,
  modeHistoryLabel,
  normalizeGameMode,
} from './gameModes';

test.each([
  ['CUP_1V1', 'INDIVIDUAL_1V1', false, 'Individual 2P'],
  ['TOURNAMENT_2V2', 'DOUBLES_2V2', true, 'Duplas 2x2'],
  ['FFA_4P', 'FFA_4P', true, 'Individual 4P'],
  ['DOUBLES_SOLO', 'DOUBLES_SOLO', false, 'Duplas 1x1'],
  ['ffa_4p', null, false, 'Individual 2P'],
  [' FFA_4P', null, false, 'Individual 2P'],
  [undefined, null, false, 'Individual 2P'],
])('reads the mode %j', (value, mode, hasFourSeats, label) => {
  expect(normalizeGameMode(value)).toBe(mode);
  expect(isFourSeatMode(value)).toBe(hasFourSeats);
  expect(modeHistoryLabel(value)).toBe(label);
});

test('the lobby knows no older ids', () => {
  expect(lobbyModeDisplayLabel('INDIVIDUAL_1V1')).toBe('Solo 2P');
  expect(lobbyModeDisplayLabel('ARENA_1V1')).toBe('Duplas 2x2');
});

test.each([
  [[], []],
  [[1, 2, 3], [[1, 2, 3]]],
  [
    [1, 2, 3, 4],
    [[1, 2, 3], [4]],
  ],
])('breaks the tabs %j into rows', (tabs, rows) => {
  expect(chunkModeTabs(tabs)).toEqual(rows);
});
