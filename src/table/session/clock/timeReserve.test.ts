import { normalizePlayer } from '../../rules/normalizePlayer';
import type { TurnClockPhase } from '../../rules/types';
import {
  activeReserveMs,
  reserveSecondsForPlayer,
  sharedOwnReserveSeconds,
  shouldShowReserveUrgency,
  turnClockCapMs,
} from './timeReserve';

const players = [
  { userId: 'ana', timeReserveMsRemaining: 40_000 },
  { userId: 'rui' },
  { userId: 'ana', timeReserveMsRemaining: 12_001 },
  { userId: 'rui' },
].map((entry, index) => normalizePlayer(entry, index));

test('the two hands of a duo player spend the smaller reserve', () => {
  expect(players.map(reserveSecondsForPlayer)).toEqual([40, null, 13, null]);
  expect(sharedOwnReserveSeconds(players, 'ana')).toBe(13);
  expect(sharedOwnReserveSeconds(players, 'rui')).toBeNull();
  expect(activeReserveMs(players, 0, true)).toBe(12_001);
  expect(activeReserveMs(players, 0, false)).toBe(40_000);
  expect(activeReserveMs(players, 1, true)).toBeNull();
  expect(activeReserveMs([], 0, false)).toBeNull();
});

test('a match without a clock of its own keeps the usual turn time', () => {
  const clock = { version: 1 as const, timeReserveSecondsPerMatch: 90 };
  expect(turnClockCapMs({ matchTimeClock: { ...clock, turnTimeoutSeconds: 20 } }, 30_000)).toBe(20_000);
  expect(turnClockCapMs({ matchTimeClock: { ...clock, turnTimeoutSeconds: 0 } }, 30_000)).toBe(30_000);
  expect(turnClockCapMs({}, 30_000)).toBe(30_000);
});

test.each<[TurnClockPhase, boolean, number, number, boolean]>([
  ['reserve', true, 18, 60, true],
  ['reserve', true, 21, 60, false],
  ['reserve', true, 15, 15, true],
  ['reserve', true, 16, 15, false],
  ['turn', true, 1, 60, false],
  ['reserve', false, 1, 60, false],
])(
  'phase %s, own turn %p, %d of %d s left: warns %p',
  (turnClockPhase, isMyTurn, myReserveSeconds, configured, warns) => {
    const urgency = { isMyTurn, turnClockPhase, myReserveSeconds, configuredReserveSeconds: configured };
    expect(shouldShowReserveUrgency(urgency)).toBe(warns);
  },
);
