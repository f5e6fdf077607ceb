import type { BoardEntry, Tile } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';
import { seededRandom } from '../seededRandom';
import { choosePlay } from './judgement';
import {
  dealRound,
  drawTile,
  legalPlays,
  mayDraw,
  passTurn,
  playTile,
  resultOf,
  teamOfSeat,
  type Round,
  type RoundResult,
} from './round';

type Choose = (round: Round) => BoardEntry | undefined;

interface Table {
  mode: GameMode;
  seats: number;
  variant?: 'CRUZADA';
  canDraw?: boolean;
}

const SEED = 1;

const firstLegal: Choose = (round) => legalPlays(round)[0];

function playOut(start: Round, choose: Choose): RoundResult {
  let round = start;
  for (;;) {
    const result = resultOf(round);
    if (result) return result;
    const play = choose(round);
    if (play) round = playTile(round, play);
    else round = mayDraw(round) ? drawTile(round) : passTurn(round);
  }
}

const deals = (table: Table, count: number): Round[] => {
  const random = seededRandom(SEED);
  return Array.from({ length: count }, (_, deal) =>
    dealRound({ variant: '', canDraw: false, ...table, random, opener: deal % table.seats }),
  );
};

/** Every deal is played once from each side, against players who take the first legal tile. */
function measure(table: Table, rounds: number) {
  const { mode, seats } = table;
  const teams = [...new Set(Array.from({ length: seats }, (_, seat) => teamOfSeat(mode, seat)))];
  const results = deals(table, rounds / teams.length).flatMap((start) =>
    teams.map((team) => {
      const judging: Choose = (round) =>
        (teamOfSeat(mode, round.turn) === team ? choosePlay : firstLegal)(round);
      const { team: winner, points } = playOut(start, judging);
      return { isDecided: winner !== null, isWon: winner === team, points };
    }),
  );
  const won = results.filter(({ isWon }) => isWon);
  const decided = results.filter(({ isDecided }) => isDecided);
  const pointsIn = (some: typeof results) => some.reduce((sum, { points }) => sum + points, 0);
  return {
    share: won.length / decided.length,
    points: pointsIn(won) / rounds,
    pointsLost: (pointsIn(decided) - pointsIn(won)) / rounds,
  };
}

test('wins well over half of 10,000 rounds for two, and more points still', () => {
  const { share, points, pointsLost } = measure({ mode: 'INDIVIDUAL_1V1', seats: 2 }, 10_000);
  expect(share).toBeGreaterThan(0.58);
  expect(points).toBeGreaterThan(1.3 * pointsLost);
});

const TABLES: (Table & { atLeast: number })[] = [
  { mode: 'INDIVIDUAL_1V1', seats: 2, variant: 'CRUZADA', atLeast: 0.57 },
  { mode: 'INDIVIDUAL_1V1', seats: 2, canDraw: true, atLeast: 0.6 },
  { mode: 'FFA_4P', seats: 2, atLeast: 0.57 },
  { mode: 'FFA_4P', seats: 3, atLeast: 0.38 },
  { mode: 'FFA_4P', seats: 4, atLeast: 0.29 },
  { mode: 'DOUBLES_SOLO', seats: 4, atLeast: 0.6 },
  { mode: 'DOUBLES_2V2', seats: 4, atLeast: 0.57 },
];

test.each(TABLES)('is ahead at every other table too: %j', ({ atLeast, ...table }) => {
  expect(measure(table, 600).share).toBeGreaterThan(atLeast);
});

test.each(TABLES)('does not depend on tiles that the player cannot see: %j', ({ atLeast: _, ...table }) => {
  const random = seededRandom(SEED);
  const isHidden = ({ mode, turn }: Round, seat: number) =>
    mode === 'DOUBLES_SOLO' ? seat % 2 !== turn % 2 : seat !== turn;

  /** The same table to the eyes of the player on turn. */
  const redealt = (round: Round): Round => {
    const hidden = [
      ...round.boneyard,
      ...round.hands.filter((_hand, seat) => isHidden(round, seat)).flat(),
    ].sort(() => random() - 0.5);
    const hands = round.hands.map((hand, seat) =>
      isHidden(round, seat) ? hidden.splice(0, hand.length) : hand,
    );
    return { ...round, hands, boneyard: hidden };
  };

  for (const start of deals(table, 40))
    playOut(start, (round) => {
      const play = choosePlay(round);
      expect(choosePlay(redealt(round))).toEqual(play);
      return play;
    });
});

test.each<[Tile, Tile]>([
  [
    [2, 0],
    [5, 2],
  ],
  [
    [1, 0],
    [5, 1],
  ],
])('a duo hand opens the way for the other one, which holds %j', (held, expected) => {
  const opponent: Tile[] = [
    [6, 3],
    [4, 3],
  ];
  const own: Tile[] = [
    [5, 2],
    [5, 1],
  ];
  const [start] = deals({ mode: 'DOUBLES_SOLO', seats: 4 }, 1);
  const opened = playTile(start, { tile: [5, 5], side: 'left', flipped: false });
  const round = { ...opened, turn: 0, hands: [own, opponent, [held], opponent] };
  expect(choosePlay(round)?.tile).toEqual(expected);
});
