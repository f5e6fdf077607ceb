import { formatWhen, readTickets } from './tournamentTicket';

test('a ticket with gaps can be shown, and leads to maps only', () => {
  const mapsOf = (mapsUrl: unknown) =>
    readTickets({ tickets: [{ tournament: { mapsUrl } }] })[0].tournament.mapsUrl;
  expect(
    ['geo:-23.5,-46.6', 'https://maps.example', 'javascript:alert(1)', 'intent:x', null].map(mapsOf),
  ).toEqual(['geo:-23.5,-46.6', 'https://maps.example', '', '', '']);
  expect(readTickets({ tickets: [null] })).toHaveLength(1);
  expect(readTickets({})).toEqual([]);
});

test('a time that is missing is not known', () => {
  expect(formatWhen('')).toBe('—');
  expect(formatWhen('2027-01-30T17:00:00Z')).toMatch(/30 de jan\. de 2027, \d\d:00/);
});
