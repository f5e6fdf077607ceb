import { HOUR_MS } from '../calendar';
const ADULT_YEARS = 18;

/**
 * The day that a device means by its own midnight, told as an instant: that midnight lies within half a day of the
 * one at UTC, west or east. A plain date stands for itself. Nothing for a day that no calendar has.
 */
export function calendarDateOf(instant: string): string | null {
  if (!/^(19|20)\d\d-\d\d-\d\d(T\d\d:\d\d:\d\d(\.\d+)?Z)?$/.test(instant)) return null;
  const at = Date.parse(instant);
  const day = instant.slice(0, 10);
  // A 31st of February would roll over into March.
  if (Number.isNaN(at) || !new Date(at).toISOString().startsWith(day)) return null;
  return new Date(at + 12 * HOUR_MS).toISOString().slice(0, 10);
}

/** By the calendar of São Paulo, which has kept to UTC−3 all year since 2019. */
export function isOfAge(date: string, now: number): boolean {
  const today = new Date(now - 3 * HOUR_MS).toISOString().slice(0, 10);
  const comesOfAge = `${Number(date.slice(0, 4)) + ADULT_YEARS}${date.slice(4)}`;
  return comesOfAge <= today;
}
