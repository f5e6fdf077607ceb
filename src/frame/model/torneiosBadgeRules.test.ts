import {
  formatTorneiosTabCountdown,
  resolveTorneiosTabBadge,
  serverNowMs,
  torneiosCountdownTickMs,
  type BadgeTournament,
} from './torneiosBadgeRules';

const NOW = Date.parse('2027-03-01T12:00:00Z');
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

const startingIn = (ms: number, rest: BadgeTournament = {}): BadgeTournament => ({
  status: 'OPEN',
  starts_at: new Date(NOW + ms).toISOString(),
  created_at: '2027-02-20T12:00:00Z',
  ...rest,
});

const badge = (tournaments: BadgeTournament[], lastSeen = '2027-02-20T12:00:00Z', seenHydrated = true) =>
  resolveTorneiosTabBadge({
    tournaments,
    lastSeenCreatedAtMs: Date.parse(lastSeen),
    seenHydrated,
    serverNow: NOW,
  });

test('counts down to the nearest tournament that still takes players', () => {
  const tournaments = [
    startingIn(2 * HOUR),
    startingIn(90 * SECOND, { status: 'open' }),
    startingIn(10 * SECOND, { registration_locked_now: true }),
    startingIn(20 * SECOND, { status: 'FULL' }),
    startingIn(-HOUR),
    startingIn(0, { starts_at: 'soon' }),
  ];
  expect(badge(tournaments)).toEqual({ kind: 'countdown', remainingMs: 90 * SECOND });
});

test.each([
  ['dot', 'something newer than the marker', [startingIn(-HOUR)], '2027-02-19T12:00:00Z', true],
  ['none', 'nothing newer than the marker', [startingIn(-HOUR)], '2027-02-20T12:00:00Z', true],
  ['none', 'a marker not known yet', [startingIn(-HOUR)], '1970-01-01T00:00:00Z', false],
  ['none', 'unreadable creation times', [{ created_at: 'x' }, {}], '1970-01-01T00:00:00Z', true],
  ['countdown', 'a countdown beside the news', [startingIn(HOUR)], '2027-02-19T12:00:00Z', true],
])('%s for %s', (kind, _, tournaments, lastSeen, hydrated) => {
  expect(badge(tournaments, lastSeen, hydrated).kind).toBe(kind);
});

test.each([
  [3 * 24 * HOUR + 2 * HOUR, '3d', HOUR],
  [24 * HOUR, '1d', HOUR],
  [24 * HOUR - SECOND, '23h59', MINUTE],
  [5 * HOUR + 7 * MINUTE, '5h07', MINUTE],
  [HOUR, '1h00', MINUTE],
  [HOUR - SECOND, '59:59', SECOND],
  [7 * MINUTE + 5 * SECOND + 900, '07:05', SECOND],
])('%i ms reads %s and is refreshed every %i ms', (ms, text, tick) => {
  expect(formatTorneiosTabCountdown(ms)).toBe(text);
  expect(torneiosCountdownTickMs(ms)).toBe(tick);
});

test('an unusable server offset counts as none', () => {
  expect(serverNowMs(-250, NOW)).toBe(NOW - 250);
  expect(serverNowMs(NaN, NOW)).toBe(NOW);
});
