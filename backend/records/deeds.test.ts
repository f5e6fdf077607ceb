import type { GameMode } from '../../src/utils/gameModes';
import { teamOfSeat } from '../match/round';
import { DEEDS } from './deeds';
import { PlayerPast } from './playerPast';
import type { PlayedMatch, PlayedRound } from './playedMatch';

/** "carroca" closed by the seat; "tranca" blocked, with what was left in each hand. */
type Ending = [seat: number, winType: PlayedRound['winType'] | 'tranca', points?: number, pips?: number[]];

/** The player has the first seat and wins unless told otherwise. */
function match(mode: GameMode, endings: Ending[], winnerTeam = 1): PlayedMatch {
  const seats = mode === 'INDIVIDUAL_1V1' ? 2 : 4;
  const people = mode === 'DOUBLES_SOLO' ? 2 : seats;
  return {
    id: `${mode} ${JSON.stringify(endings)}`,
    at: 0,
    mode,
    betCents: 0,
    canDraw: false,
    metIn: 'queue',
    scores: {},
    winnerTeam,
    ending: 'played',
    players: Array.from({ length: people }, (_, seat) => ({
      id: `p${seat}`,
      name: `P${seat}`,
      isBot: false,
      seat,
      team: teamOfSeat(mode, seat),
      paidCents: 0,
      wonCents: 0,
      refundedCents: 0,
      reactions: [],
    })),
    rounds: endings.map(([seat, winType, points = 1, pips = []]) => ({
      seat,
      team: teamOfSeat(mode, seat),
      points,
      winType: winType === 'tranca' ? 'simples' : winType,
      isBlocked: winType === 'tranca',
      pips,
    })),
  };
}

const isDone = (key: string, ...matches: PlayedMatch[]): boolean => {
  const { items, count, target = 1 } = DEEDS.find((deed) => deed.key === key)!;
  const doings = { past: new PlayerPast('p0', matches), tournaments: [], honors: [], held: [], worn: [] };
  return (items?.(doings).length ?? count!(doings)) >= target;
};

test.each<[key: string, done: PlayedMatch[], notYet: PlayedMatch[]]>([
  [
    'club_batida_encore',
    [
      match('INDIVIDUAL_1V1', [
        [0, 'lelo'],
        [0, 'carroca'],
      ]),
    ],
    [
      match('INDIVIDUAL_1V1', [
        [0, 'lelo'],
        [1, 'simples'],
        [0, 'carroca'],
      ]),
      match('FFA_4P', [[0, 'lelo']]),
    ],
  ],
  [
    'club_score_comeback',
    [
      match('INDIVIDUAL_1V1', [
        [1, 'cruzada', 4],
        [0, 'cruzada', 4],
        [0, 'lelo', 3],
      ]),
    ],
    [
      match('INDIVIDUAL_1V1', [
        [1, 'lelo', 3],
        [0, 'cruzada', 4],
        [0, 'lelo', 3],
      ]),
      match(
        'INDIVIDUAL_1V1',
        [
          [1, 'cruzada', 4],
          [0, 'simples'],
          [1, 'lelo', 3],
        ],
        2,
      ),
    ],
  ],
  [
    'club_one_pip_margin',
    [match('DOUBLES_SOLO', [[2, 'tranca', 1, [9, 6, 5, 20]]])],
    [
      match('DOUBLES_SOLO', [[2, 'tranca', 1, [6, 7, 5, 20]]]),
      match('INDIVIDUAL_1V1', [[1, 'tranca', 1, [6, 5]]]),
    ],
  ],
  [
    'club_solo_both_hands_close',
    [
      match('DOUBLES_SOLO', [
        [0, 'simples'],
        [1, 'simples'],
        [2, 'simples'],
      ]),
    ],
    [
      match('DOUBLES_SOLO', [[0, 'simples']]),
      match('DOUBLES_SOLO', [
        [2, 'simples'],
        [3, 'simples'],
      ]),
    ],
  ],
  [
    'club_duo_both_close',
    [
      match('DOUBLES_2V2', [
        [0, 'simples'],
        [2, 'simples'],
      ]),
    ],
    [
      match('DOUBLES_2V2', [
        [0, 'simples'],
        [1, 'simples'],
      ]),
      match(
        'DOUBLES_2V2',
        [
          [0, 'simples'],
          [2, 'simples'],
        ],
        2,
      ),
    ],
  ],
  [
    'streak_3',
    [match('FFA_4P', []), match('FFA_4P', []), match('FFA_4P', []), match('FFA_4P', [], 2)],
    [match('FFA_4P', []), match('FFA_4P', []), match('FFA_4P', [], 2), match('FFA_4P', [])],
  ],
])('%s is reached by this, and not by that', (key, done, notYet) => {
  expect([isDone(key, ...done), isDone(key, ...notYet)]).toEqual([true, false]);
});

test('a lost match begins a streak anew, so that nobody is told one win is missing when three are', () => {
  const past = new PlayerPast('p0', [match('FFA_4P', []), match('FFA_4P', []), match('FFA_4P', [], 2)]);
  expect(past.winsInARow(3)).toBe(0);
});
