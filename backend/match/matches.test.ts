import crypto from 'node:crypto';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import { HOUSE_ID } from '../money/stakes';
import type { Match } from './match';
import type { NewMatch } from './seating';

const START_CENTS = 10_000;

async function openService({ random }: { random?: () => number } = { random: seededRandom(7) }) {
  const clock = manualClock();
  const service = new Service(clock, random, 0);
  const { ledger, accounts, matches } = service;
  const newPlayer = async (cents = START_CENTS) => {
    const account = await accounts.add({ name: 'Ana' });
    if (cents > 0) ledger.book({ playerId: account.id, purse: 'real', cents, kind: 'demoCredit' }, 'opening');
    return account;
  };
  for (let hired = 0; hired < 4; hired += 1) matches.hire(await newPlayer());
  const [ana, bia] = [await newPlayer(), await newPlayer()];
  const balance = (id: string) => ledger.balanceCents(id, 'real');
  const allMoney = () =>
    [HOUSE_ID, ...accounts.all().map(({ id }) => id)].reduce((sum, id) => sum + balance(id), 0);

  return {
    service,
    clock,
    matches,
    newPlayer,
    ana: ana.id,
    bia: bia.id,
    balance,
    allMoney,
    playOut: (match: Match) => playOut(match, clock),
  };
}

test.each<Omit<NewMatch, 'players'> & { winners: number; prize: number; counts?: boolean }>([
  { mode: 'INDIVIDUAL_1V1', betAmount: 5, winners: 1, prize: 900, counts: true },
  { mode: 'DOUBLES_SOLO', betAmount: 2, winners: 1, prize: 360, counts: true },
  { mode: 'FFA_4P', betAmount: 25, winners: 1, prize: 9000, counts: true },
  // 1.188 for two: the house keeps what cannot be halved.
  { mode: 'DOUBLES_2V2', betAmount: 0.33, winners: 2, prize: 59 },
  { mode: 'FFA_4P', betAmount: 0, winners: 1, prize: 0 },
])('$mode for $betAmount reais: entries become prizes, and no cent is lost', async (game) => {
  const { winners, prize, counts = false, ...wanted } = game;
  const { service, matches, ana, bia, balance, allMoney, playOut } = await openService();
  const before = allMoney();
  const match = matches.start({ ...wanted, players: [ana, bia], fill: 'house' });
  expect(balance(ana)).toBe(START_CENTS - match.rules.betCents);
  playOut(match);
  const won = match.people().filter(({ id }) => balance(id) === START_CENTS - match.rules.betCents + prize);
  const others = match.people().filter((player) => !won.includes(player));
  if (prize > 0) {
    expect(won.map(({ id }) => match.teamOf(id))).toEqual(Array(winners).fill(match.winnerTeam));
    expect(others.every(({ id }) => balance(id) === START_CENTS - match.rules.betCents)).toBe(true);
  }
  expect(allMoney()).toBe(before);
  expect(service.club.status(ana).paidMatches).toBe(Number(counts));
});

test('who cannot pay keeps the match from beginning, and nobody pays', async () => {
  const { matches, newPlayer, ana, balance } = await openService();
  const poor = await newPlayer(499);
  expect(() => matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 5, players: [ana, poor.id] })).toThrow(
    RangeError,
  );
  expect([balance(ana), balance(poor.id)]).toEqual([START_CENTS, 499]);
  expect(matches.activeGame(ana)).toBeNull();
});

test.each([0, 5])('a match for %d reais to which nobody comes is called off', async (betAmount) => {
  const { matches, clock, ana, bia, balance } = await openService();
  const match = matches.start({ mode: 'INDIVIDUAL_1V1', betAmount, players: [ana, bia] });
  clock.advance(60_000);
  await match.ended;
  expect(match.winnerTeam).toBeNull();
  expect([balance(ana), balance(bia)]).toEqual([START_CENTS, START_CENTS]);
  expect(matches.activeGame(ana)).toBeNull();
});

test('a paid match that is left before everybody has come costs nobody anything', async () => {
  const { matches, clock, ana, bia, balance } = await openService();
  const match = matches.start({ mode: 'FFA_4P', betAmount: 5, players: [ana, bia], fill: 'house' });
  match.enter(ana);
  match.leave(ana);
  match.enter(bia);
  clock.advance(60_000);
  expect(match).toMatchObject({ stage: 'over', hasBegun: false });
  expect(match.people().map(({ id }) => balance(id))).toEqual(Array(4).fill(START_CENTS));
});

test('a player has one match at a time, and is free as soon as it is left', async () => {
  const { matches, ana, bia } = await openService();
  const wanted: NewMatch = { mode: 'FFA_4P', players: [ana], fill: 'computer' };
  const match = matches.start(wanted);
  expect(matches.activeGame(ana)).toEqual({ id: match.id, status: 'PLAYING', mode: 'FFA_4P', betAmount: 0 });
  expect(() => matches.start(wanted)).toThrow(RangeError);
  expect(matches.find(match.id, bia)).toBeNull();
  match.leave(ana);
  expect(matches.activeGame(ana)).toBeNull();
  expect(matches.start(wanted).id).not.toBe(match.id);
});

test.each<NewMatch>([
  { mode: 'INDIVIDUAL_1V1', players: ['ana'] },
  { mode: 'INDIVIDUAL_1V1', players: ['ana', 'ana'] },
  { mode: 'DOUBLES_2V2', players: ['ana', 'bia'] },
  { mode: 'FFA_4P', players: ['ana', 'nobody'] },
  { mode: 'INDIVIDUAL_1V1', players: ['ana'], fill: 'computer', betAmount: 2 },
])('refuses %j', async (wanted) => {
  const { matches, ana, bia, allMoney } = await openService();
  const before = allMoney();
  const ids: Record<string, string> = { ana, bia };
  const players = wanted.players.map((name) => ids[name] ?? name);
  expect(() => matches.start({ ...wanted, players })).toThrow(RangeError);
  expect(allMoney()).toBe(before);
});

test('whom a match is played for hears of its end once, when the money has moved and no player knows', async () => {
  const { service, matches, ana, bia, balance } = await openService();
  const told = jest.spyOn(service.players, 'send');
  const seen: unknown[] = [];
  const match = matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    players: [ana, bia],
    owner: {
      marks: { isPrivate: true },
      onEnded: (ended) =>
        seen.push(
          ended,
          balance(bia),
          told.mock.calls.filter(([, event]) => event === 'game:ended'),
        ),
    },
  });
  for (const id of [ana, bia]) match.enter(id);
  expect(matches.activeGame(ana)).toMatchObject({ id: match.id, isPrivate: true });
  match.leave(ana);
  match.leave(bia);
  expect(seen).toEqual([match, START_CENTS + 400, []]);
  for (const id of [ana, bia])
    expect(told).toHaveBeenCalledWith(id, 'game:ended', expect.objectContaining({ isPrivate: true }));
});

test('the tiles of one round tell nothing of the next', async () => {
  const { matches, ana, bia, newPlayer, playOut } = await openService({});
  const [caio, davi] = [await newPlayer(), await newPlayer()];
  const luck = jest.spyOn(crypto, 'randomInt').mockReturnValue((2 ** 31) as never);
  const [one, other] = [
    [ana, bia],
    [caio.id, davi.id],
  ].map((players) => matches.start({ mode: 'INDIVIDUAL_1V1', players }));
  luck.mockRestore();
  expect(one.round.hands).toEqual(other.round.hands);
  playOut(one);
  playOut(other);
  expect(one.round.board).not.toEqual(other.round.board);
});

test('the same random source plays the same match to the tile', async () => {
  const boards = await Promise.all(
    [1, 2].map(async () => {
      const { matches, ana, playOut } = await openService();
      const match = matches.start({ mode: 'DOUBLES_2V2', players: [ana], fill: 'house' });
      playOut(match);
      return [match.roundNumber, match.scores, match.round.board];
    }),
  );
  expect(boards[0]).toEqual(boards[1]);
});
