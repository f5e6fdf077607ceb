import type { BoardSide, Tile } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';
import { seededRandom } from '../seededRandom';
import {
  dealRound,
  drawTile,
  leaveRound,
  legalPlays,
  mayDraw,
  passTurn,
  playTile,
  resultOf,
  type Round,
} from './round';

const newRound = (
  mode: GameMode,
  hands: readonly (readonly Tile[])[],
  given: Partial<Round> = {},
): Round => ({
  ...dealRound({ mode, variant: '', canDraw: false, seats: hands.length, random: seededRandom(1) }),
  hands,
  turn: 0,
  requiredFirstTile: undefined,
  ...given,
});

/** Lays tiles to the right, as if seat 0 had held them all. */
const withBoard = (round: Round, tiles: readonly Tile[]): Round => {
  const laid = tiles.reduce(
    (table, tile) => playTile({ ...table, turn: 0 }, { tile, side: 'right', flipped: false }),
    round,
  );
  return { ...laid, turn: 0 };
};

function playOut(round: Round, random: () => number): Round {
  let current = round;
  while (!resultOf(current)) {
    const plays = legalPlays(current);
    if (plays.length > 0) current = playTile(current, plays[Math.floor(random() * plays.length)]);
    else current = mayDraw(current) ? drawTile(current) : passTurn(current);
  }
  return current;
}

test.each<{ mode: GameMode; seats: number; canDraw?: boolean; variant?: 'CRUZADA' }>([
  { mode: 'INDIVIDUAL_1V1', seats: 2 },
  { mode: 'INDIVIDUAL_1V1', seats: 2, canDraw: true, variant: 'CRUZADA' },
  { mode: 'FFA_4P', seats: 3 },
  { mode: 'DOUBLES_SOLO', seats: 4 },
])('every deal comes to an end, and no tile is lost or doubled: %j', (table) => {
  for (let seed = 1; seed <= 200; seed += 1) {
    const random = seededRandom(seed);
    const end = playOut(dealRound({ variant: '', canDraw: false, ...table, random }), random);
    const tiles = [...end.hands.flat(), ...end.boneyard, ...end.board.map(({ tile }) => tile)];
    expect(tiles).toHaveLength(28);
    expect(new Set(tiles.map(String)).size).toBe(28);
  }
});

test('the same random source deals the same tiles', () => {
  const deal = (seed: number) =>
    dealRound({ mode: 'FFA_4P', variant: '', canDraw: false, seats: 4, random: seededRandom(seed) });
  expect(deal(5)).toEqual(deal(5));
  expect(deal(6).hands).not.toEqual(deal(5).hands);
});

describe('who opens when the one who had to has left', () => {
  test.each<[string, Tile[], Tile[], number, Tile]>([
    [
      'the higher double, not the higher tile',
      [[6, 5]],
      [
        [1, 1],
        [2, 2],
      ],
      2,
      [2, 2],
    ],
    [
      'without doubles the highest tile, as it is held',
      [[4, 6]],
      [
        [5, 4],
        [6, 3],
      ],
      1,
      [4, 6],
    ],
  ])('%s', (_rule, second, third, turn, requiredFirstTile) => {
    const round = newRound('FFA_4P', [[[6, 6]], second, third], { requiredFirstTile: [6, 6] });
    const left = leaveRound(round, 0);
    expect(left).toMatchObject({ turn, requiredFirstTile });
    expect(legalPlays(left).map(({ tile }) => tile)).toEqual([requiredFirstTile]);
  });
});

describe('a round won', () => {
  // Ends 4 and 2, or 4 on both sides.
  const apart: Tile[] = [
    [4, 5],
    [5, 2],
  ];
  const alike: Tile[] = [
    [4, 5],
    [5, 1],
    [1, 4],
  ];

  test.each<[string, Tile[], Tile, number, number]>([
    ['simples', apart, [4, 1], 1, 1],
    ['carroca', apart, [2, 2], 2, 1],
    ['lelo', apart, [2, 4], 3, 2],
    ['lelo', alike, [4, 0], 3, 2],
    ['cruzada', alike, [4, 4], 4, 2],
  ])('%s: on %j the tile %j gives %i, in a free-for-all %i', (winType, board, last, points, ffaPoints) => {
    for (const [mode, expected] of [
      ['INDIVIDUAL_1V1', points],
      ['FFA_4P', ffaPoints],
    ] as const) {
      const round = withBoard(newRound(mode, [[last], [[0, 0]]]), board);
      const [play] = legalPlays(round);
      expect(resultOf(playTile(round, play))).toEqual({
        seat: 0,
        team: 1,
        points: expected,
        winType,
        block: null,
      });
    }
  });
});

describe('a blocked round', () => {
  const low: Tile[] = [[0, 1]];
  const middle: Tile[] = [[1, 2]];
  const high: Tile[] = [[6, 6]];

  test.each<[string, GameMode, Tile[][], number | null, number | null, string]>([
    ['goes to the lowest hand', 'INDIVIDUAL_1V1', [middle, low], 1, 2, 'lowest_individual'],
    ['is nobody’s when the lowest are equal', 'INDIVIDUAL_1V1', [low, low], null, null, 'lowest_individual'],
    [
      'is nobody’s when two of four are equal',
      'FFA_4P',
      [high, low, middle, low],
      null,
      null,
      'lowest_individual',
    ],
    [
      'goes to the pair of the lowest hand',
      'DOUBLES_2V2',
      [high, middle, low, middle],
      2,
      1,
      'lowest_individual',
    ],
    [
      'goes by the sum of pairs in a tie',
      'DOUBLES_2V2',
      [low, high, middle, low],
      0,
      1,
      'team_total_tiebreak',
    ],
    [
      'is nobody’s when the pairs tie too',
      'DOUBLES_2V2',
      [low, middle, middle, low],
      null,
      null,
      'team_total_tiebreak',
    ],
    [
      'goes by both hands of a duo player',
      'DOUBLES_SOLO',
      [low, middle, high, middle],
      1,
      2,
      'doubles_solo_lowest_total',
    ],
    [
      'is nobody’s when the duo sums tie',
      'DOUBLES_SOLO',
      [low, middle, middle, low],
      null,
      null,
      'doubles_solo_total_tie',
    ],
  ])('%s (%s)', (_rule, mode, hands, seat, team, reason) => {
    let round = withBoard(newRound(mode, hands), [[5, 5]]);
    hands.forEach(() => {
      expect(resultOf(round)).toBeNull();
      round = passTurn(round);
    });
    const outcome = team ? 'win' : 'tie';
    expect(resultOf(round)).toMatchObject({ seat, team, points: team ? 1 : 0, block: { reason, outcome } });
  });

  test('waits for those who have not passed, whoever leaves', () => {
    const round = withBoard(newRound('FFA_4P', [low, middle, high, high]), [[5, 5]]);
    const left = leaveRound(passTurn(passTurn(round)), 0);
    expect(resultOf(left)).toBeNull();
    expect(resultOf(passTurn(left))).toBeNull();
    expect(resultOf(passTurn(passTurn(left)))).toMatchObject({ seat: 1 });
    expect(resultOf(leaveRound(passTurn(left), 3))).toMatchObject({ seat: 1 });
  });
});

test('the arms of a cross open once its double stands between two tiles', () => {
  const hand: Tile[] = [[6, 1]];
  const sides = (board: [Tile, BoardSide][]): BoardSide[] => {
    const round = board.reduce(
      (table, [tile, side]) => playTile({ ...table, turn: 1 }, { tile, side, flipped: side === 'left' }),
      newRound('INDIVIDUAL_1V1', [hand, [[0, 0]]], { variant: 'CRUZADA' }),
    );
    return legalPlays({ ...round, turn: 0 }).map(({ side }) => side);
  };
  expect(
    sides([
      [[6, 6], 'left'],
      [[6, 5], 'right'],
    ]),
  ).toEqual(['left']);
  expect(
    sides([
      [[6, 6], 'left'],
      [[6, 5], 'right'],
      [[6, 4], 'left'],
    ]),
  ).toEqual(['top', 'bottom']);
  expect(
    sides([
      [[6, 6], 'left'],
      [[6, 5], 'right'],
      [[6, 4], 'left'],
      [[6, 3], 'bottom'],
    ]),
  ).toEqual(['top']);
});
