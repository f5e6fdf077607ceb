import type { Tile } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';
import { seededRandom } from '../seededRandom';
import { openTable } from '../testing/openTable';

const MODES: GameMode[] = ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO', 'DOUBLES_2V2'];

const nameOf = ([a, b]: Tile) => `[${Math.min(a, b)},${Math.max(a, b)}]`;

/** Every pair of numbers anywhere in a payload that could be a tile. */
const tilesIn = (payload: unknown): string[] =>
  [...JSON.stringify(payload).matchAll(/\[(\d),(\d)\]/g)].map(([, a, b]) => nameOf([Number(a), Number(b)]));

test.each(MODES)('%s comes to its end with clients that know only what they are sent', (mode) => {
  for (let seed = 1; seed <= 20; seed += 1) {
    const canDraw = mode === 'INDIVIDUAL_1V1' && seed % 2 === 0;
    const table = openTable(mode, { seed, canDraw });
    const { match, clock, letters } = table;
    const luck = seededRandom(seed);
    const anyOf = <Item>(items: Item[]) => items[Math.floor(luck() * items.length)];
    let read = 0;
    while (match.stage !== 'over') {
      if (match.stage === 'playing') table.act(anyOf);
      else clock.advance(7000);
      for (const { to, event, payload } of letters.slice(read)) {
        if (event === 'game:round_ended') continue;
        const own = match.seats.flatMap(({ id }, seat) => (id === to ? match.round.hands[seat] : []));
        const open = [...own, ...match.round.board.map(({ tile }) => tile)].map(nameOf);
        expect(tilesIn(payload).filter((tile) => !open.includes(tile))).toEqual([]);
      }
      read = letters.length;
    }
    expect(match.scores[match.winnerTeam ?? 0]).toBeGreaterThanOrEqual(3);
  }
});

test('the next round begins when the result has been shown, with the hand that has won', () => {
  for (let seed = 1; seed <= 20; seed += 1) {
    const { match, clock, view, playRound } = openTable('DOUBLES_SOLO', { seed, targetScore: 99 });
    const { winnerId, blocked, presentationStartedAt, presentationEndsAt } = playRound();
    expect(presentationEndsAt - presentationStartedAt).toBe(blocked ? 7000 : 5200);
    const winningHand = match.round.hands.findIndex((hand) => hand.length === 0);
    clock.advance(presentationEndsAt - clock.now() - 1);
    expect(view('p0')).toMatchObject({ roundNumber: 1, currentPlayerIndex: -1 });
    clock.advance(1);
    expect(view('p0')).toMatchObject({ roundNumber: 2, turnCount: 0, board: [] });
    if (!blocked) expect(match.round.turn).toBe(winningHand);
    expect(match.round.requiredFirstTile === undefined).toBe(winnerId !== null);
  }
});

test('a pass that the table would have made by itself does not outlive its turn', () => {
  const { match, clock, playRound } = openTable('INDIVIDUAL_1V1', { targetScore: 99 });
  while (!playRound().blocked) clock.advance(7000);
  // The next deal.
  expect([match.stage, clock.waiting()]).toEqual(['result', 1]);
});

describe('a move', () => {
  const seated = () => {
    const table = openTable('DOUBLES_SOLO');
    const playerId = table.current();
    const move = table.legalMove(playerId);
    if (!move) throw new Error('The opening tile can always be played');
    return { ...table, playerId, other: playerId === 'p0' ? 'p1' : 'p0', move };
  };

  test('counts once, however often and late it comes', () => {
    const { match, clock, playerId, move, playRound } = seated();
    expect(match.play(playerId, move)).toEqual({ ok: true });
    expect(match.play(playerId, move)).toEqual({ ok: true });
    expect(match.round.board).toHaveLength(1);
    playRound();
    clock.advance(7000);
    expect(match.play(playerId, { ...move, autoResends: 1 })).toEqual({ ok: true });
    match.leave(playerId);
    expect(match.play(playerId, move)).toEqual({ ok: true });
    expect(match.play(playerId, { ...move, clientMoveId: 'new' })).toEqual({
      ok: false,
      code: 'GAME_NOT_ACTIVE',
    });
  });

  test.each<[string, Record<string, unknown>]>([
    ['STALE_ROUND', { roundNumber: 0 }],
    ['STALE_ROUND', { roundNumber: '1' }],
    ['STALE_TURN', { turnCount: 1 }],
    ['NOT_YOUR_TURN', { seat: 3 }],
    ['MOVE_REJECTED', { tile: [0, 7] }],
    ['MOVE_REJECTED', { tile: null }],
    ['MOVE_REJECTED', { tile: { toString: null } }],
    ['MOVE_REJECTED', { side: 'top' }],
    ['MOVE_REJECTED', { flipped: true }],
    ['MOVE_REJECTED', { clientMoveId: undefined }],
  ])('is refused with %s for %j', (code, change) => {
    const { match, playerId, move } = seated();
    expect(match.play(playerId, { ...move, ...change })).toEqual({ ok: false, code });
    expect(match.round.board).toHaveLength(0);
  });

  test('is refused from anybody who is not on turn', () => {
    const { match, other, move } = seated();
    expect(match.play(other, move)).toEqual({ ok: false, code: 'NOT_YOUR_TURN' });
    expect(match.play('stranger', move)).toEqual({ ok: false, code: 'NOT_PLAYING' });
  });

  test('is stale while the result of its round stands', () => {
    const { match, playerId, move, playRound } = seated();
    playRound();
    const late = { ...move, clientMoveId: 'late', turnCount: match.round.turnCount };
    expect(match.play(playerId, late)).toEqual({ ok: false, code: 'STALE_TURN' });
  });
});

test('a pass counts only for a hand on turn that has no play', () => {
  const { match, current, legalMove, act } = openTable('FFA_4P', { seed: 3 });
  while (legalMove(current())) {
    match.pass(current());
    expect(match.round.passedSeats).toEqual([]);
    act();
  }
  const { turn } = match.round;
  match.pass(match.seats[(turn + 1) % 4].id);
  expect(match.round.turn).toBe(turn);
  match.pass(current());
  expect(match.round.passedSeats).toEqual([turn]);
});

test.each<[GameMode, number]>([
  ['DOUBLES_SOLO', 900],
  ['DOUBLES_2V2', 5000],
])('%s: a hand that can do nothing passes by itself after %i ms', (mode, afterMs) => {
  const { match, clock, current, legalMove, act, heard } = openTable(mode, { seed: 3 });
  while (legalMove(current())) act();
  const { turn } = match.round;
  clock.advance(afterMs - 1);
  expect(match.round.turn).toBe(turn);
  clock.advance(1);
  expect(match.round.turn).toBe((turn + 1) % 4);
  const told = { userId: match.seats[turn].id, seat: turn, handSlot: turn < 2 ? 1 : 2 };
  const notices = heard('p0', 'game:auto_pass');
  expect(notices).toEqual(mode === 'DOUBLES_SOLO' ? [{ gameId: match.id, ...told }] : []);
});

describe('the clock', () => {
  test('takes what a turn needs beyond its time from the reserve, which has to last', () => {
    const { match, clock, current, view, act, heard } = openTable('INDIVIDUAL_1V1');
    const slow = current();
    clock.advance(30_000);
    expect(view('p0')).toMatchObject({ turnClockPhase: 'reserve', turnDeadlineAt: clock.now() + 90_000 });
    expect(heard(slow, 'game:timeout')).toEqual([
      { userId: slow, reserveStarted: true, reason: 'time_reserve' },
    ]);
    clock.advance(50_000);
    act();
    expect(match.turnClock.reserveMs(slow)).toBe(40_000);
    while (current() !== slow) act();
    clock.advance(69_999);
    expect(match.stage).toBe('playing');
    clock.advance(1);
    expect(match).toMatchObject({ stage: 'over', winnerTeam: 3 - match.teamOf(slow) });
    expect(match.forfeits.get(slow)).toBe('AFK_TIMEOUT');
  });

  test('ends every match to which somebody came and then did nothing', () => {
    for (const mode of MODES) {
      const { match, clock } = openTable(mode);
      clock.advance(60 * 60_000);
      expect(match.stage).toBe('over');
      expect(match.winnerTeam).not.toBeNull();
      expect(clock.waiting()).toBe(0);
    }
  });
});

describe('a lost connection', () => {
  test('is told with its deadline and forgiven to who comes back', () => {
    const { match, clock, heard, view } = openTable('DOUBLES_2V2');
    match.miss('p1');
    const deadlineAt = clock.now() + 60_000;
    expect(heard('p0', 'game:player_disconnected')).toEqual([{ userId: 'p1', deadlineAt }]);
    expect(view('p0')).toMatchObject({
      disconnectedUserIds: ['p1'],
      disconnectedGraceDeadlines: { p1: deadlineAt },
    });
    clock.advance(20_000);
    match.welcome('p1');
    expect(heard('p0', 'game:player_reconnected')).toEqual([{ userId: 'p1' }]);
    expect(view('p0')).toMatchObject({ disconnectedUserIds: [], disconnectedGraceDeadlines: {} });
  });

  test('loses the match when its time is up', () => {
    const { match, clock, act } = openTable('INDIVIDUAL_1V1');
    match.miss('p1');
    for (let minute = 0; minute < 60_000 && match.stage === 'playing'; minute += 20_000) {
      clock.advance(20_000);
      act();
    }
    expect(match).toMatchObject({ stage: 'over', winnerTeam: 1 });
    expect(match.forfeits.get('p1')).toBe('DISCONNECT_TIMEOUT');
  });
});
