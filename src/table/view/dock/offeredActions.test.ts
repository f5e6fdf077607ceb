import { normalizeGameState } from '../../rules/normalizeGameState';
import type { GameSnapshot, Tile } from '../../rules/types';
import { readTableNow } from '../TableNowProvider';
import { offeredActions } from './offeredActions';

const BOARD = [{ tile: [6, 3], side: 'right', flipped: false }];
const BOTH_ENDS: Tile = [3, 6];
const ONE_END: Tile = [3, 1];
const NO_END: Tile = [1, 1];

const tableWith = (hand: Tile[], snapshot: GameSnapshot = {}) => {
  const seats = snapshot.mode === 'DOUBLES_SOLO' ? ['me', 'other', 'me', 'other'] : ['me', 'other'];
  const players = seats.map((userId, seat) => ({ userId, seat, hand: seat === 0 ? hand : [[0, 0]] }));
  const game = normalizeGameState({ id: 'g1', board: BOARD, firstPlayMade: true, players, ...snapshot });
  return readTableNow(game, 'me', null);
};

test.each<[string, Tile[], Tile | null, GameSnapshot, string[]]>([
  ['a tile chosen that fits in one place', [ONE_END], ONE_END, {}, ['play', 'cancel']],
  ['a tile chosen that fits at both ends', [BOTH_ENDS], BOTH_ENDS, {}, ['cancel']],
  [
    'the first tile of a round chosen',
    [NO_END],
    NO_END,
    { board: [], firstPlayMade: false },
    ['play', 'cancel'],
  ],
  ['nothing chosen yet', [ONE_END, NO_END], null, { boneyard: [null] }, []],
  ['no tile that fits', [NO_END], null, { boneyard: [null] }, ['draw']],
  ['no tile that fits, none left to draw', [NO_END], null, {}, ['pass']],
  [
    'no tile that fits, no drawing',
    [NO_END],
    null,
    { boneyard: [null], rules: { canDraw: false } },
    ['pass'],
  ],
  ['no tile that fits in a duo hand', [NO_END], null, { boneyard: [null], mode: 'DOUBLES_SOLO' }, []],
  ['the turn elsewhere', [NO_END], null, { boneyard: [null], currentPlayerIndex: 1 }, []],
])('with %s', (_, hand, selected, snapshot, actions) => {
  expect(offeredActions(tableWith(hand, snapshot), selected, false)).toEqual(actions);
});

test('a move on its way leaves nothing to do', () => {
  expect(offeredActions(tableWith([ONE_END]), ONE_END, true)).toEqual([]);
});
