import { normalizeGameState } from './normalizeGameState';
import type { GameSnapshot, Tile } from './types';

const HAND: Tile[] = [
  [0, 1],
  [0, 2],
  [0, 3],
  [0, 4],
  [0, 5],
  [0, 6],
];

const duel: GameSnapshot = {
  id: 'g1',
  mode: 'INDIVIDUAL_1V1',
  rules: { canDraw: true },
  roundNumber: 2,
  players: [{ userId: 'ana', hand: HAND }, { userId: 'rui' }],
};

const seats = (...userIds: string[]) => userIds.map((userId) => ({ userId }));
const ffa: GameSnapshot = { id: 'g1', mode: 'FFA_4P', players: seats('ana', 'rui', 'bia', 'leo') };

test('a bare first snapshot is a table that can be played', () => {
  expect(normalizeGameState({ leftOpen: '3' })).toMatchObject({
    mode: '',
    status: 'playing',
    players: [],
    board: [],
    leftOpen: 3,
    rightOpen: -1,
    roundNumber: 1,
    targetScore: 6,
    matchScores: { 1: 0, 2: 0 },
  });
  expect(normalizeGameState(ffa)).toMatchObject({ targetScore: 3, matchScores: { 1: 0, 2: 0, 3: 0, 4: 0 } });
});

test.each([
  ['requiredFirstTile', [6, 6], [6, 6, 6]],
  ['turnClockPhase', 'reserve', 'TURN'],
  ['matchTimeClock', { version: 1 }, { version: 2 }],
])('takes %s only in the form it knows', (field, known, unknown) => {
  expect(normalizeGameState({ [field]: known })).toHaveProperty(field, known);
  expect(normalizeGameState({ [field]: unknown })).toHaveProperty(field, undefined);
});

test('a dealt hand outlives a snapshot that lacks it, but only at the opening deal', () => {
  const before = normalizeGameState(duel);
  const ownHand = (change: GameSnapshot, player = {}) =>
    normalizeGameState({ ...duel, players: [{ userId: 'ana', hand: [], ...player }], ...change }, before)
      .players[0].hand;

  expect(ownHand({})).toEqual(HAND);
  expect(ownHand({ board: [{ tile: [6, 6], side: 'left', flipped: false }] })).toEqual([]);
  expect(ownHand({ firstPlayMade: true })).toEqual([]);
  expect(ownHand({ roundNumber: 3 })).toEqual([]);
  expect(ownHand({ status: 'finished' })).toEqual([]);
  expect(ownHand({}, { controller: 'OUT' })).toEqual([]);
  expect(ownHand({}, { hand: [[1, 1]] })).toEqual([[1, 1]]);
});

test('a duel keeps its rules for the round and its winner for the match', () => {
  const before = normalizeGameState({ ...duel, winner_id: 'ana', matchScores: { 1: 2, 2: 0 } });
  const rest = { players: duel.players, winnerId: null };
  expect(normalizeGameState(rest, before)).toMatchObject({
    id: 'g1',
    roundNumber: 2,
    rules: { canDraw: true },
    winnerId: 'ana',
    matchScores: { 1: 2, 2: 0 },
  });
  expect(normalizeGameState({ ...rest, roundNumber: 3 }, before)).toMatchObject({
    rules: undefined,
    winnerId: 'ana',
  });
});

test('a free-for-all forgets its winner with the round, or when told so', () => {
  const before = normalizeGameState({ ...ffa, winnerId: 'ana' });
  expect(normalizeGameState(ffa, before).winnerId).toBe('ana');
  expect(normalizeGameState({ ...ffa, winnerId: null, winner_id: 'rui' }, before).winnerId).toBeUndefined();
  expect(normalizeGameState({ ...ffa, roundNumber: 2 }, before).winnerId).toBeUndefined();
});

test('a free-for-all completes its scores from the same match only', () => {
  const before = normalizeGameState({ ...ffa, matchScores: { 1: 1, 3: 1 } });
  const next = { ...ffa, matchScores: { 1: 2 } };
  expect(normalizeGameState(next, before).matchScores).toEqual({ 1: 2, 2: 0, 3: 1, 4: 0 });
  expect(normalizeGameState({ ...next, id: 'g2' }, before).matchScores).toEqual({ 1: 2, 2: 0, 3: 0, 4: 0 });
});

test.each([
  ['four different players', {}, false],
  ['no players', { players: undefined }, true],
  ['one player twice', { players: seats('ana', 'rui', 'ana', 'leo') }, true],
  ['an empty seat', { players: [...seats('ana', 'rui', 'bia'), { userId: 'leo', seat: 2 }] }, true],
  ['a team of another seat', { players: [{ userId: 'ana', team: 2 }, ...seats('rui', 'bia', 'leo')] }, true],
  ['three players of three', { players: seats('ana', 'rui', 'bia'), rules: { playerCount: 3 } }, false],
  ['four players of an unknown count', { rules: { playerCount: 5 } }, false],
])('a free-for-all with %s', (_, change, needsResync) => {
  expect(normalizeGameState({ ...ffa, ...change }).needsResync).toBe(needsResync);
});

test('the size of a free-for-all holds for snapshots without rules', () => {
  const three = { ...ffa, players: seats('ana', 'rui', 'bia') };
  const before = normalizeGameState({ ...three, rules: { playerCount: 3 } });
  expect(normalizeGameState({ ...three, roundNumber: 2 }, before).needsResync).toBe(false);
});

test('each hand of a duo player keeps its own looks', () => {
  const duo = (...titles: (string | undefined)[]): GameSnapshot => ({
    mode: 'DOUBLES_SOLO',
    players: titles.map((title, seat) => ({ userId: seat % 2 ? 'rui' : 'ana', seat, title })),
  });
  const before = normalizeGameState(duo('Mestre', 'Rei', 'Craque', undefined));
  const { players } = normalizeGameState(duo(undefined, undefined, undefined, undefined), before);
  expect(players.map(({ title }) => title)).toEqual(['Mestre', 'Rei', 'Craque', undefined]);
});
