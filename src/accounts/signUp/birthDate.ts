import { digitsOf } from '../../utils/digitsOf';

const DIGITS = 8;
const MINUTE_MS = 60_000;

interface CalendarDate {
  year: number;
  /** From 1. */
  month: number;
  day: number;
}

/** As far as it is typed: 31/01/2000. */
export function formatBirthDateInput(text: string): string {
  const digits = digitsOf(text).slice(0, DIGITS);
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)].filter(Boolean).join('/');
}

const midnightAtUtc = ({ year, month, day }: CalendarDate): number => Date.UTC(year, month - 1, day);

/** Nothing for a day that no calendar has. */
export function parseBirthDate(text: string): CalendarDate | null {
  const [, day, month, year] = (/^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text) ?? []).map(Number);
  if (!year) return null;
  const date = { year, month, day };
  // A 31st of February would roll over into March.
  const [isoDay] = new Date(midnightAtUtc(date)).toISOString().split('T');
  return isoDay === text.split('/').reverse().join('-') ? date : null;
}

/** Full years until today's date on the device. */
export function calendarAge({ year, month, day }: CalendarDate, today = new Date()): number {
  const daysPast = today.getMonth() + 1 - month || today.getDate() - day;
  return today.getFullYear() - year - (daysPast < 0 ? 1 : 0);
}

/**
 * The day's midnight on the device. East of UTC that still is the day before for a server, which reads the date at
 * UTC, so there it gets the midnight of UTC.
 */
export function birthDateInstant(date: CalendarDate): string {
  const minutesWestOfUtc = new Date(date.year, date.month - 1, date.day).getTimezoneOffset();
  return new Date(midnightAtUtc(date) + Math.max(0, minutesWestOfUtc) * MINUTE_MS).toISOString();
}
