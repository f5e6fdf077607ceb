import { birthDateInstant, calendarAge, formatBirthDateInput, parseBirthDate } from './birthDate';

test.each([
  ['31', '31'],
  ['310', '31/0'],
  ['31/01/20001', '31/01/2000'],
  ['31.01.2000', '31/01/2000'],
])('writes %j as %j while it is typed', (typed, shown) => {
  expect(formatBirthDateInput(typed)).toBe(shown);
});

test.each([
  ['29/02/2000', true],
  ['29/02/2001', false],
  ['31/04/2000', false],
  ['00/01/2000', false],
  ['01/13/2000', false],
  ['01/00/2000', false],
  ['01/01/0099', false],
  ['01/01/200', false],
])('%s is a day of the calendar: %s', (text, isDay) => {
  expect(parseBirthDate(text) !== null).toBe(isDay);
});

test.each([
  ['15/06/2008', 17],
  ['14/06/2008', 18],
  ['13/06/2008', 18],
  ['14/07/2008', 17],
  ['30/05/2008', 18],
])('on 14 June 2026 somebody born on %s is %i', (text, age) => {
  expect(calendarAge(parseBirthDate(text)!, new Date(2026, 5, 14, 0, 1))).toBe(age);
});

test.each([
  ['São Paulo', 180, '2000-01-31T03:00:00.000Z'],
  ['Lisbon', 0, '2000-01-31T00:00:00.000Z'],
  ['Tokyo', -540, '2000-01-31T00:00:00.000Z'],
])('sends the typed day from %s', (_place, minutesWestOfUtc, instant) => {
  const offset = jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(minutesWestOfUtc);
  expect(birthDateInstant({ year: 2000, month: 1, day: 31 })).toBe(instant);
  offset.mockRestore();
});
