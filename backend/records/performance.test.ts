import { DAY_MS } from '../calendar';
import type { GameMode } from '../../src/utils/gameModes';
import { teamOfSeat } from '../match/round';
import { SEATS } from '../match/seating';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import {
  PERFORMANCE_MODES,
  performanceMatches,
  performanceReport,
  type PerformanceFilters,
} from './performance';
import type { PlayedMatch } from './playedMatch';

const ALL: PerformanceFilters = { days: 30, mode: 'all', draw: 'all' };

/** Points by team, round after round. */
type Rounds = [team: number, points: number][];
const WON: Rounds = [[1, 6]];
const LOST: Rounds = [[2, 6]];

interface Past extends Partial<Omit<PlayedMatch, 'rounds'>> {
  daysAgo?: number;
  score?: Rounds;
}

/** Ana has the first seat of each match. Whoever wins gets 18 reais for 10. */
function openPast(matches: readonly Past[]) {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(2), 0);
  matches.forEach(({ daysAgo = 1, score = WON, ...more }, index) => {
    const mode: GameMode = more.mode ?? 'INDIVIDUAL_1V1';
    const winnerTeam = score.at(-1)![0];
    service.records.remember({
      id: String(index),
      at: clock.now() - daysAgo * DAY_MS,
      mode,
      betCents: 1000,
      canDraw: false,
      metIn: 'queue',
      scores: {},
      winnerTeam,
      ending: 'played',
      players: Array.from({ length: SEATS[mode] }, (_, seat) => ({
        id: `p${seat}`,
        name: '',
        isBot: false,
        seat,
        team: teamOfSeat(mode, seat),
        paidCents: more.betCents ?? 1000,
        wonCents: teamOfSeat(mode, seat) === winnerTeam ? 1800 : 0,
        refundedCents: 0,
        reactions: [],
      })),
      rounds: score.map(([team, points]) => ({
        seat: team - 1,
        team,
        points,
        winType: 'simples' as const,
        isBlocked: false,
        pips: [],
      })),
      ...more,
    });
  });
  return {
    report: (filters: Partial<PerformanceFilters> = {}) =>
      performanceReport(service, 'p0', { ...ALL, ...filters }),
    behind: (metric: 'all' | 'closing' | 'comebacks', page = 1) =>
      performanceMatches(service, 'p0', { ...ALL, metric, page }),
  };
}

test('modes are compared with a level table and with each other, and money with the stake', () => {
  const { report } = openPast([
    {},
    {},
    { score: LOST },
    { mode: 'FFA_4P' },
    { mode: 'FFA_4P', score: LOST, betCents: 500 },
    { mode: 'FFA_4P', score: LOST },
  ]);
  const { modes, winHighlights, financialHighlights, financial, financialByStake } = report();
  expect(modes).toMatchObject([
    { mode: 'INDIVIDUAL_1V1', wins: 2, matches: 3, diffPp: 16.7, netRealCents: 600, smallSample: true },
    { mode: 'FFA_4P', wins: 1, matches: 3, diffPp: 8.3, netRealCents: -700 },
  ]);
  expect([winHighlights, financialHighlights]).toEqual(
    Array(2).fill({ best: 'INDIVIDUAL_1V1', worst: 'FFA_4P' }),
  );
  expect(financial).toEqual({ netRealCents: -100, avgNetRealCents: -17, matches: 6, netBonusCents: 0 });
  expect(financialByStake).toMatchObject([
    { stakeCents: 500, highlight: { mode: 'FFA_4P', kind: 'smallestLoss' } },
    { stakeCents: 1000, highlight: { mode: 'INDIVIDUAL_1V1', kind: 'best' }, modes: [{}, {}] },
  ]);
  expect(report({ stakeCents: 500 })).toMatchObject({
    availableStakesCents: [500, 1000],
    financial: { matches: 1 },
  });
});

test.each<[string, Past]>([
  ['a free one', { betCents: 0 }],
  ['a private one', { metIn: 'invite' }],
  ['a walkover', { ending: 'walkover' }],
  ['one in pairs of two people', { mode: 'DOUBLES_2V2' }],
])('%s is not among the figures', (_, match) => {
  const { report, behind } = openPast([match]);
  expect(report()).toMatchObject({ modes: [], availableStakesCents: [], evolution: { diffPp: null } });
  expect(behind('all')).toEqual({ matches: [], page: 1, pages: 1 });
});

test('a window is compared with the one before it', () => {
  const { report } = openPast([
    { daysAgo: 60 },
    { daysAgo: 59, score: LOST },
    { daysAgo: 30, score: LOST },
    { daysAgo: 29 },
    { daysAgo: 8, score: LOST },
    { daysAgo: 3 },
  ]);
  expect(report().evolution).toEqual({
    current: { wins: 2, matches: 3, rate: 2 / 3 },
    previous: { wins: 0, matches: 2, rate: 0 },
    diffPp: 66.7,
  });
  expect(report({ days: 7 }).evolution).toMatchObject({ current: { matches: 1 }, previous: { matches: 1 } });
});

test.each<[string, Rounds, closing: number, comebacks: number]>([
  [
    'alone at five, and won',
    [
      [1, 5],
      [2, 4],
      [1, 1],
    ],
    1,
    0,
  ],
  [
    'alone at five, and lost',
    [
      [1, 5],
      [2, 4],
      [2, 2],
    ],
    1,
    0,
  ],
  [
    'second at five',
    [
      [2, 5],
      [1, 5],
      [1, 1],
    ],
    0,
    1,
  ],
  [
    'past the five at once',
    [
      [1, 4],
      [1, 3],
    ],
    0,
    0,
  ],
  [
    'two behind, and won',
    [
      [2, 2],
      [1, 4],
      [1, 2],
    ],
    0,
    1,
  ],
  [
    'one behind, and won',
    [
      [2, 1],
      [1, 4],
      [1, 2],
    ],
    0,
    0,
  ],
  [
    'two behind, and lost',
    [
      [2, 4],
      [2, 2],
    ],
    0,
    0,
  ],
])('%s', (_, score, qualified, wins) => {
  const { report, behind } = openPast([{ score }, { score, canDraw: true }, { score, mode: 'DOUBLES_SOLO' }]);
  const { closing, comebacks } = report();
  expect([closing, comebacks]).toMatchObject([
    { considered: 1, qualified },
    { considered: 1, wins },
  ]);
  expect([behind('closing').matches, behind('comebacks').matches]).toMatchObject([
    { length: qualified },
    { length: wins },
  ]);
});

test('a choice about drawing counts for two players alone', () => {
  const { report } = openPast([{}, { canDraw: true }, { mode: 'FFA_4P' }]);
  const matches = (filters: Partial<PerformanceFilters>) => report(filters).financial.matches;
  expect(matches({ draw: 'with' })).toBe(1);
  expect(matches({ draw: 'without' })).toBe(2);
  expect(matches({ draw: 'with', mode: 'FFA_4P' })).toBe(1);
});

test('the matches come in pages, the newest first', () => {
  const { behind } = openPast(Array.from({ length: 11 }, (_, index) => ({ daysAgo: 20 - index })));
  expect(
    behind('all')
      .matches.map(({ gameId }) => gameId)
      .slice(0, 2),
  ).toEqual(['10', '9']);
  expect(behind('all', 2)).toMatchObject({ matches: [{ gameId: '0' }], page: 2, pages: 2 });
});

test('what was staked out of a bonus stands apart, and the club gives back real money', async () => {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(2), 0);
  const { accounts, bonuses, club, ledger, matches } = service;
  const ana = await accounts.add({ name: 'Ana', kycStatus: 'APPROVED' });
  const bia = await accounts.add({ name: 'Bia' });
  for (const { id } of [ana, bia])
    ledger.book({ playerId: id, purse: 'real', cents: 2000, kind: 'demoCredit' }, 'opening');
  bonuses.grant(ana.id, 400, 'gift');
  club.countMatches(ana.id, 60);
  playOut(
    matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 10, players: [ana.id, bia.id], targetScore: 1 }),
    clock,
  );
  const { financial } = performanceReport(service, ana.id, ALL);
  expect(financial.netRealCents).toBe(ledger.balanceCents(ana.id, 'real') - 2000);
  expect(financial.netBonusCents).toBe(ledger.balanceCents(ana.id, 'bonus') - 400);
});

test('the figures are those of the matches that were played', async () => {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(4), 0);
  const { accounts, ledger, matches } = service;
  const names = ['Ana', 'Bia', 'Caio', 'Duda'];
  const people = await Promise.all(names.map((name) => accounts.add({ name, kycStatus: 'APPROVED' })));
  const ids = people.map(({ id }) => id);
  for (const playerId of ids)
    ledger.book({ playerId, purse: 'real', cents: 50_000, kind: 'demoCredit' }, 'opening');

  const expected = { wins: { INDIVIDUAL_1V1: 0, FFA_4P: 0, DOUBLES_SOLO: 0 }, closed: 0, won: 0, turned: 0 };
  for (let count = 0; count < 36; count += 1) {
    const mode = PERFORMANCE_MODES[count % 3];
    const match = matches.start({ mode, betAmount: 5, players: ids.slice(0, SEATS[mode]) });
    playOut(match, clock);
    const hasWon = match.winnerTeam === match.teamOf(ids[0]);
    expected.wins[mode] += Number(hasWon);
    if (mode !== 'INDIVIDUAL_1V1') continue;
    const points = [0, 0];
    let first: number | null = null;
    let wasBehind = false;
    for (const { team, points: scored } of match.rounds) {
      if (team !== null) points[team - 1] += scored;
      if (first === null && Math.max(...points) >= 5) first = points[0] === 5 && points[1] < 5 ? 0 : 1;
      wasBehind ||= points[1] - points[0] >= 2;
    }
    expected.closed += Number(first === 0);
    expected.won += Number(first === 0 && hasWon);
    expected.turned += Number(wasBehind && hasWon);
  }

  const { modes, financial, closing, comebacks } = performanceReport(service, ids[0], ALL);
  expect(modes.map(({ mode, matches: played, wins }) => [mode, played, wins])).toEqual(
    PERFORMANCE_MODES.map((mode) => [mode, 12, expected.wins[mode]]),
  );
  expect(financial.netRealCents).toBe(ledger.balanceCents(ids[0], 'real') - 50_000);
  expect(closing).toMatchObject({ considered: 12, qualified: expected.closed, wins: expected.won });
  expect(comebacks).toMatchObject({ considered: 12, wins: expected.turned });
  // Else the test would compare nothing.
  expect(Math.min(expected.won, expected.turned, ...Object.values(expected.wins))).toBeGreaterThan(0);
});
