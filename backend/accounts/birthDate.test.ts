import { calendarDateOf, isOfAge } from './birthDate';

test.each<[string, string | null, string]>([
  ['2000-01-31T03:00:00.000Z', '2000-01-31', 'São Paulo'],
  ['2000-01-31T05:00:00.000Z', '2000-01-31', 'Rio Branco'],
  ['2000-01-30T15:00:00.000Z', '2000-01-31', 'Tokyo'],
  ['2000-01-31', '2000-01-31', 'nowhere: a plain date'],
  ['2001-02-29T03:00:00.000Z', null, 'no calendar'],
  ['0200-01-31T03:00:00.000Z', null, 'a slip of the finger'],
  ['31/01/2000', null, 'another form'],
])('%s is %s, by the midnight of %s', (instant, date) => {
  expect(calendarDateOf(instant)).toBe(date);
});

test.each([
  ['2008-03-01', '2026-03-01T03:00:00Z', true],
  ['2008-03-02', '2026-03-01T23:59:00Z', false],
  // Not yet the birthday anywhere in Brazil.
  ['2008-03-01', '2026-03-01T01:59:00Z', false],
  ['2008-02-29', '2026-02-28T12:00:00Z', false],
  ['2008-02-29', '2026-03-01T12:00:00Z', true],
])('born on %s, of age at %s: %s', (date, now, expected) => {
  expect(isOfAge(date, Date.parse(now))).toBe(expected);
});
