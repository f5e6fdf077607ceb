import { DAY_MS, HOUR_MS } from '../calendar';
import type { NewMatch } from '../match/seating';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import type { ChallengePlan, PassportPlan, Prize } from './challengePlans';
import { challengesRecord } from './challengesRecord';

const COINS: Prize = { coins: 15 };

const play = (target: number, prize: Prize = COINS): ChallengePlan => ({
  title: `Jogar ${target}`,
  goals: [{ kind: 'MATCHES', target }],
  prize,
});

/** Noon in Brasília. Every match is over with the first point. */
async function openClub(everyday: readonly ChallengePlan[] = [play(2)]) {
  const clock = manualClock(Date.parse('2026-03-04T15:00:00Z'));
  const service = new Service(clock, seededRandom(5), 0);
  const { accounts, clubChallenges, matches, wardrobes } = service;
  clubChallenges.everyday = everyday;
  for (let hired = 0; hired < 3; hired += 1) matches.hire(await accounts.add({ name: 'Casa' }));
  const ana = await accounts.add({ name: 'Ana' });
  const start = (more: Partial<NewMatch> = {}) =>
    matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id], fill: 'house', targetScore: 1, ...more });
  return {
    service,
    clock,
    ana,
    start,
    play: (more?: Partial<NewMatch>) => {
      const match = start(more);
      playOut(match, clock);
      return match;
    },
    record: () => challengesRecord(service, ana),
    holds: (itemId: string) => wardrobes.of(ana.id).held.some(({ id }) => id === itemId),
    nextDay: () => clock.advance(DAY_MS),
  };
}

type Club = Awaited<ReturnType<typeof openClub>>;

test.each<[string, (club: Club) => unknown, number]>([
  ['a match against people', (club) => club.play(), 1],
  ['one of a tournament', (club) => club.play({ owner: { marks: { tournamentId: 'copa', round: 1 } } }), 1],
  ['a private one', (club) => club.play({ owner: { marks: { isPrivate: true } } }), 0],
  ['one agreed on in the chat', (club) => club.play({ owner: { marks: { socialChallenge: true } } }), 0],
  ['one against the computer', (club) => club.play({ fill: 'computer' }), 0],
  ['one that the player leaves', ({ start, ana }) => start().leave(ana.id), 0],
  [
    'one that the others leave',
    ({ start, ana }) => {
      const match = start();
      match.welcome(ana.id);
      match.leave(match.people().find(({ id }) => id !== ana.id)!.id);
    },
    0,
  ],
])('%s', async (_, happen, current) => {
  const club = await openClub();
  happen(club);
  expect(club.record().today).toMatchObject({ goals: [{ current, target: 2 }], progress: current / 2 });
});

test('only victories bring a victory closer, and either way is enough', async () => {
  const goals = [
    { kind: 'WINS', target: 2 },
    { kind: 'MATCHES', target: 5 },
  ] as const;
  const { ana, play: playMatch, record } = await openClub([{ title: 'Mão boa', goals, prize: COINS }]);
  let wins = 0;
  for (let played = 1; played <= 5 && wins < 2; played += 1) {
    const before = record().today!;
    expect(before).toMatchObject({
      state: played === 1 ? 'AVAILABLE' : 'IN_PROGRESS',
      goals: [{ current: wins }, { current: played - 1 }],
    });
    if (
      playMatch()
        .winners()
        .some(({ id }) => id === ana.id)
    )
      wins += 1;
  }
  expect(record().today).toMatchObject({
    state: 'COMPLETED',
    completedBranch: wins === 2 ? 'PRIMARY' : 'ALT',
    progress: 1,
  });
});

test('a reward comes once, and is celebrated until the player has seen it', async () => {
  const { service, ana, play: playMatch, record } = await openClub();
  playMatch();
  playMatch();
  const { celebrations } = record();
  expect(celebrations).toEqual([
    expect.objectContaining({
      kind: 'DAILY',
      reward: expect.objectContaining({ coins: 15, outcome: 'GRANTED' }),
    }),
  ]);
  playMatch();
  for (let times = 0; times < 2; times += 1) {
    service.clubChallenges.acknowledge(ana.id, [celebrations[0].id, 'unknown']);
    expect(record().celebrations).toEqual([]);
  }
  const grants = service.clubCoins.entriesOf(ana.id).filter(({ kind }) => kind === 'clubChallenge');
  expect(grants).toMatchObject([{ coins: 15 }]);
});

test('a match counts on the day on which it ends, as the clocks of Brasília say', async () => {
  const { clock, play: playMatch, record, start } = await openClub();
  playMatch();
  clock.advance(12 * HOUR_MS - 20_000);
  expect(record()).toMatchObject({ todayKey: '2026-03-04', resetsAt: '2026-03-05T03:00:00.000Z' });
  const late = start();
  clock.advance(20_000);
  expect(record().today).toMatchObject({ goals: [{ current: 0 }], state: 'AVAILABLE' });
  playOut(late, clock);
  expect(record()).toMatchObject({ todayKey: '2026-03-05', today: { goals: [{ current: 1 }] } });
  playMatch();
  expect(record()).toMatchObject({
    today: { state: 'COMPLETED' },
    daily: { streak: 1 },
    celebrations: [{ id: '2026-03-05' }],
  });
});

test('an item goes into the collection, and who has it gets coins', async () => {
  const prize = { itemId: 'titulo-majestade-da-mesa' };
  const { holds, nextDay, play: playMatch, record } = await openClub([play(1, prize)]);
  playMatch();
  expect(holds(prize.itemId)).toBe(true);
  nextDay();
  expect(record().today!.reward).toMatchObject({ owned: true, duplicateCoins: 40 });
  playMatch();
  expect(record().celebrations.map(({ reward }) => [reward.outcome, reward.grantedCoins])).toEqual([
    ['GRANTED', 0],
    ['ALREADY_OWNED', 40],
  ]);
});

const PASSPORT: PassportPlan = {
  title: 'Passaporte',
  days: [play(1), play(1), play(2)],
  gift: { title: 'Presente', description: '', prize: { itemId: 'batida-coroa-de-pedras' } },
};

test.each([
  ['whoever has every day gets the gift', [1, 1, 2], 'COMPLETED', 3],
  ['a missed day costs the gift alone', [1, 0, 2], 'MISSED', 2],
])('%s', async (_, matchesADay, state, completedCount) => {
  const { clock, service, holds, nextDay, play: playMatch, record } = await openClub([play(1)]);
  playMatch();
  nextDay();
  service.clubChallenges.openPassport(clock.now() + DAY_MS, PASSPORT);
  // The eve is for rest.
  expect(record()).toMatchObject({
    today: null,
    event: { phase: 'SCHEDULED' },
    daily: { streak: 1, startsOn: '2026-03-09' },
  });
  for (const matches of matchesADay) {
    nextDay();
    for (let played = 0; played < matches; played += 1) playMatch();
  }
  const { event, celebrations } = record();
  expect(event).toMatchObject({ completedCount, bonus: { state } });
  expect(holds('batida-coroa-de-pedras')).toBe(state === 'COMPLETED');
  expect(celebrations.at(-1)).toMatchObject({
    type: state === 'COMPLETED' ? 'BONUS' : 'CHALLENGE',
    dayIndex: completedCount,
  });

  // The streak goes on where it stood.
  nextDay();
  playMatch();
  expect(record()).toMatchObject({ event: null, daily: { streak: 2, startsOn: undefined } });
  nextDay();
  nextDay();
  expect(record().daily.streak).toBe(0);
});

test('what is done while the challenges rest, or without a nickname, counts afterwards', async () => {
  const { service, ana, play: playMatch, record } = await openClub([play(1)]);
  service.clubChallenges.isPaused = true;
  service.accounts.change(ana.id, { nicknameChangeRequired: true });
  playMatch();
  expect(record()).toMatchObject({ suspended: true, today: { state: 'IN_PROGRESS' }, celebrations: [] });
  service.clubChallenges.isPaused = false;
  expect(record()).toMatchObject({ eligible: false, ineligibleReason: 'NICKNAME', celebrations: [] });
  service.accounts.change(ana.id, { nicknameChangeRequired: false });
  expect(record()).toMatchObject({ eligible: true, today: { state: 'COMPLETED' } });
  expect(record().celebrations).toHaveLength(1);
});
