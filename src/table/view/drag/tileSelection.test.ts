/*
 * Taps on hand tiles and places run against a table whose turn it is, and the checks read the
 * selection from the game store and the error line from the table's own state. `playTile` and the
 * sounds are mocks, so a play shows as a recorded call and changes neither the board nor the
 * selection.
 */
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { sfx } from '../../../theme/sound/sfx';
import type { GameSnapshot, Tile } from '../../rules/types';
import { playTile } from '../../session/moves/playTile';
import { handleTileSelect, playOnSide, playSelectedTile } from './tileSelection';

jest.mock('../../session/moves/playTile', () => ({ playTile: jest.fn() }));
jest.mock('../../../theme/sound/sfx', () => ({ sfx: { tileSelect: jest.fn(), buttonClick: jest.fn() } }));

// The error line clears itself.
beforeEach(() => jest.useFakeTimers());

/**
 * Against the 6-3 on the board, these fit in two places, in one place and nowhere, in that order.
 */
const HAND: Tile[] = [
  [3, 6],
  [3, 1],
  [1, 1],
];
const openTable = (snapshot?: GameSnapshot) =>
  tableOnTurn(HAND, {
    board: [{ tile: [6, 3], side: 'right', flipped: false }],
    firstPlayMade: true,
    ...snapshot,
  });
const selection = () => useGameStore.getState().selectedTile;

test('a tap selects, moves the selection and takes it back', () => {
  const table = openTable();
  handleTileSelect(table, [3, 6]);
  handleTileSelect(table, [3, 1]);
  expect(selection()).toEqual({ tile: [3, 1], handIndex: 1 });
  // The second tap on the same tile clears the selection without a sound, which leaves two sounds
  // for three taps.
  handleTileSelect(table, [3, 1]);
  expect(selection()).toBeNull();
  expect(sfx.tileSelect).toHaveBeenCalledTimes(2);
});

test('a tile that fits nowhere says so, and leaves the selection alone', () => {
  const table = openTable();
  handleTileSelect(table, [3, 6]);
  handleTileSelect(table, [1, 1]);
  expect(selection()?.handIndex).toBe(0);
  expect(table.state.getState().error?.text).toBe('Esta pedra não pode ser jogada agora');
});

test('out of turn a tap does nothing', () => {
  const table = openTable({ currentPlayerIndex: 1 });
  // The 1-1 fits nowhere, yet no error shows: the turn is checked before the legal plays.
  handleTileSelect(table, [1, 1]);
  handleTileSelect(table, [3, 6]);
  expect(selection()).toBeNull();
  expect(table.state.getState().error).toBeNull();
});

test('"Jogar" plays a tile that fits in one place; otherwise the place is chosen', () => {
  const table = openTable();
  handleTileSelect(table, [3, 6]);
  // Two plays are open for the 3-6, so this does nothing, and `top` matches neither of them.
  playSelectedTile(table);
  playOnSide(table, 'top');
  expect(playTile).not.toHaveBeenCalled();
  playOnSide(table, 'left');
  expect(playTile).toHaveBeenLastCalledWith(table, [3, 6], { side: 'left', flipped: false });
  handleTileSelect(table, [3, 1]);
  playSelectedTile(table);
  expect(playTile).toHaveBeenLastCalledWith(table, [3, 1], { side: 'right', flipped: false });
});
