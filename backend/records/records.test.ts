import type { GameMode } from '../../src/utils/gameModes';
import { DAY_MS } from '../calendar';
import type { Match } from '../match/match';
import { seededRandom } from '../seededRandom';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';

let clock = manualClock();
let backend: Backend;
beforeEach(async () => {
  clock = manualClock();
  backend = await startBackend({ port: 0, clock, random: seededRandom(3), pauses: 0 });
});
afterEach(() => backend.close());

const twoPlayers = () =>
  Promise.all(['Ana', 'Bia'].map((name) => signedInPlayer(backend, { name, realCents: 5000 })));

function playPaidMatch(people: readonly SignedInPlayer[]) {
  const players = people.map(({ id }) => id);
  const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 5, players });
  playOut(match, clock);
  return match;
}

/** What one player reads after a match. */
async function readAll({ accessToken: token }: SignedInPlayer) {
  const read = async (path: string) => (await callApi(backend, path, { token })).body;
  const achievements = (await read('/game/me/achievements')) as {
    pendingCelebrations: { key: string; coins: number }[];
    balance: number;
    currentHonors: { place: number }[];
  };
  const { games: history } = (await read('/game/history')) as { games: Record<string, unknown>[] };
  return {
    achievements,
    history,
    stats: await read('/game/me/stats'),
    league: await read('/game/me/league?period=month'),
    coins: await read('/cosmetics/balance'),
    user: await read('/auth/me'),
  };
}

test('a paid match counts for both players, everywhere alike, and is celebrated and paid once', async () => {
  const people = await twoPlayers();
  const match = playPaidMatch(people);
  const won = ({ id }: SignedInPlayer) => match.winners().some((winner) => winner.id === id);
  const [winner, loser] = [people.find(won)!, people.find((player) => !won(player))!];

  const happy = await readAll(winner);
  expect(happy.stats).toEqual({ games: 1, wins: 1, streak: 1, winRate: 100 });
  expect(happy.league).toMatchObject({ rank: 'BRONZE', points: 13, points_to_next: 137 });
  expect(happy.history).toEqual([
    expect.objectContaining({ id: match.id, result: 'win', entry_paid: 5, payout: 9, end_reason: null }),
  ]);
  const unlocked = happy.achievements.pendingCelebrations;
  expect(unlocked.map(({ key }) => key)).toContain('first_win');
  const earned = 25 + unlocked.reduce((sum, { coins }) => sum + coins, 0);
  expect([happy.achievements.balance, happy.coins.balance]).toEqual([earned, earned]);

  const sad = await readAll(loser);
  expect(sad.stats).toEqual({ games: 1, wins: 0, streak: 0, winRate: 0 });
  expect(sad.league).toMatchObject({ points: 3 });
  expect(sad.history).toEqual([expect.objectContaining({ result: 'loss', entry_paid: 5, payout: null })]);

  const keys = unlocked.map(({ key }) => key);
  const seen = () =>
    callApi(backend, '/game/me/achievements/seen', { token: winner.accessToken, body: { keys } });
  expect([(await seen()).body, (await seen()).body]).toEqual([{ balance: earned }, { balance: earned }]);
  expect((await readAll(winner)).achievements).toMatchObject({ pendingCelebrations: [], balance: earned });
});

test('computer players are practice: no league, no achievement, five coins a day', async () => {
  const ana = await signedInPlayer(backend);
  const practice = () =>
    playOut(
      backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id], fill: 'computer' }),
      clock,
    );
  practice();
  practice();
  const { stats, achievements, league } = await readAll(ana);
  expect(stats).toMatchObject({ games: 2 });
  expect(league).toMatchObject({ points: 0, position: null });
  expect(achievements).toMatchObject({ pendingCelebrations: [], balance: 5, dailyReward: { granted: 5 } });
});

test('practice that is lost ends no streak', async () => {
  const people = await twoPlayers();
  const [{ id }] = playPaidMatch(people).winners();
  const practice = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    players: [id],
    fill: 'computer',
  });
  practice.welcome(id);
  practice.leave(id);
  const { stats } = await readAll(people.find((player) => player.id === id)!);
  expect(stats).toEqual({ games: 2, wins: 1, streak: 1, winRate: 50 });
});

test('what the shop gives away counts as its item, what everybody has does not', async () => {
  const { id } = await signedInPlayer(backend);
  const { catalogue, records, wardrobes } = backend.service;
  const progress = () =>
    ['style_own', 'look_background_first'].map(
      (deed) => records.achievements.records(id).find(({ key }) => key === deed)!.progress,
    );
  expect(progress()).toEqual([0, 0]);
  wardrobes.add(id, catalogue.find('fundo-feltro')!);
  wardrobes.wear(id, 'fundo-feltro');
  expect(progress()).toEqual([1, 1]);
});

test.each<{ name: string; mode: GameMode; end: string; winner: object; loser: object }>([
  {
    name: 'left',
    mode: 'INDIVIDUAL_1V1',
    end: 'LEAVE',
    winner: { result: 'win', end_reason: 'LEAVE', my_forfeit_reason: null },
    loser: { result: 'loss', end_reason: 'LEAVE', my_forfeit_reason: 'LEAVE' },
  },
  {
    name: 'left by all but one',
    mode: 'FFA_4P',
    end: 'LEAVE',
    winner: { result: 'win', end_reason: 'FFA_WO', my_forfeit_reason: null },
    loser: { result: 'loss', end_reason: 'LEAVE', my_forfeit_reason: 'LEAVE' },
  },
])('a match that was $name tells each player their own end', async ({ mode, winner, loser }) => {
  const people = await twoPlayers();
  const match = backend.service.matches.start({ mode, players: people.map(({ id }) => id) });
  for (const { id } of people) match.welcome(id);
  match.leave(people[0].id);
  expect((await readAll(people[0])).history).toEqual([expect.objectContaining(loser)]);
  expect((await readAll(people[1])).history).toEqual([expect.objectContaining(winner)]);
  // Nobody earns coins by leaving.
  expect((await readAll(people[0])).coins).toMatchObject({ balance: 0 });
});

test.each<{ name: string; end: (match: Match) => void }>([
  { name: 'leave', end: (match) => match.leave(match.seats[1].id) },
  {
    name: 'agree',
    end: ({ agreement, seats }) => {
      for (const { id } of seats) agreement.propose(id, agreement.quote(id).quote?.quoteId ?? '0:0');
    },
  },
])('friends who only sit down and $name earn no coins, no points and no achievements', async ({ end }) => {
  const people = await twoPlayers();
  for (let game = 0; game < 3; game += 1) {
    const players = people.map(({ id }) => id);
    const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 2, players });
    for (const id of players) match.enter(id);
    end(match);
    expect(match.stage).toBe('over');
  }
  for (const person of people) {
    const { achievements, league, history } = await readAll(person);
    expect(achievements).toMatchObject({ pendingCelebrations: [], balance: 0 });
    expect(league).toMatchObject({ points: 0, position: null });
    expect(history).toHaveLength(3);
  }
});

test('nobody reads the match of others', async () => {
  const [ana, bia] = await twoPlayers();
  const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id], fill: 'house' });
  match.welcome(ana.id);
  match.leave(ana.id);
  const read = async ({ accessToken: token }: SignedInPlayer) =>
    (await callApi(backend, `/game/history/${match.id}`, { token })).status;
  expect([await read(ana), await read(bia)]).toEqual([200, 404]);
});

test('the close of a month pays once, gives honours for the next one, and begins anew', async () => {
  const renata = await signIn(backend, 'renata@pedravox.example', 'domino-na-praca');
  const read = async (path: string) =>
    (await callApi(backend, path, { token: renata.accessToken })).body as Record<string, unknown>;
  expect(await read('/game/me/league?period=month')).toMatchObject({
    rank: 'GOLD',
    position: 7,
    points: 650,
  });

  clock.advance(31 * DAY_MS);
  // No session lasts as long.
  Object.assign(renata, await signIn(backend, 'renata@pedravox.example', 'domino-na-praca'));
  const paid = { balance: 340 + 250 };
  expect([await read('/cosmetics/balance'), await read('/cosmetics/balance')]).toMatchObject([paid, paid]);
  expect(await read('/game/me/league?period=month')).toMatchObject({
    rank: 'BRONZE',
    display_rank: 'GOLD',
    points: 0,
    previous_rank: 'GOLD',
    previous_rank_month: 'Março',
  });
});

test('who is sent away before a week closes leaves no gap on its podium, and changes nothing by coming back', async () => {
  clock.advance(7 * DAY_MS);
  const people = await twoPlayers();
  const match = playPaidMatch(people);
  const [winner] = match.winners();
  const next = people.find(({ id }) => id !== winner.id)!;
  const honors = async () => {
    Object.assign(next, await signIn(backend, next.email));
    return (await readAll(next)).achievements.currentHonors;
  };
  backend.service.accounts.change(winner.id, { status: 'BANNED' });
  clock.advance(7 * DAY_MS);
  expect(await honors()).toEqual([expect.objectContaining({ place: 1, kind: 'WEEK' })]);
  backend.service.accounts.change(winner.id, { status: 'ACTIVE' });
  expect(await honors()).toEqual([expect.objectContaining({ place: 1, kind: 'WEEK' })]);
});
