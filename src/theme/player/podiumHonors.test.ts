/*
 * Checks which honours are visible at one fixed moment, and in what order. The cases start from a
 * valid weekly honour and override a few of its fields.
 */
import { visiblePodiumHonors, type PodiumHonor } from './podiumHonors';

const NOW = Date.parse('2027-03-05T12:00:00Z');
const honor = (fields: Partial<PodiumHonor>): PodiumHonor => ({
  place: 1,
  kind: 'WEEK',
  periodKey: '2027-W09',
  validFrom: '2027-03-01T00:00:00Z',
  expiresAt: '2027-03-08T00:00:00Z',
  ...fields,
});

test('shows the month before the week, and one of each', () => {
  // Both weekly honours are current, so the earlier one in the list wins, whatever its place.
  const first = honor({ place: 2 });
  const month = honor({ kind: 'MONTH' });
  expect(visiblePodiumHonors([first, honor({ place: 3 }), month], NOW)).toEqual([month, first]);
});

test('shows from the first instant until before the last', () => {
  const starting = honor({ validFrom: new Date(NOW).toISOString() });
  expect(visiblePodiumHonors([starting], NOW)).toEqual([starting]);
  expect(visiblePodiumHonors([honor({ expiresAt: new Date(NOW).toISOString() })], NOW)).toEqual([]);
});

// An unreadable time parses to NaN, which fails every comparison, so the honour drops out without
// an error.
test.each([{ place: 4 }, { kind: 'YEAR' }, { validFrom: 'soon' }, { expiresAt: '' }])(
  'never shows one with %p',
  (fields) => {
    expect(visiblePodiumHonors([honor(fields)], NOW)).toEqual([]);
  },
);
