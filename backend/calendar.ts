export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

/** As the app is told of a moment. */
export const iso = (at: number): string => new Date(at).toISOString();

/** Brazil has had no summer time since 2019. */
const BRASILIA_OFFSET_MS = -3 * HOUR_MS;

/** The calendar day there, as a date whose UTC fields are those of the clock on the wall. */
const dayOf = (at: number): [year: number, month: number, day: number] => {
  const wall = new Date(at + BRASILIA_OFFSET_MS);
  return [wall.getUTCFullYear(), wall.getUTCMonth(), wall.getUTCDate()];
};

const midnightOf = (year: number, month: number, day = 1): number =>
  Date.UTC(year, month, day) - BRASILIA_OFFSET_MS;

/** The midnights that begin days, weeks and months, as Brazil counts them. */
export const startOfDay = (at: number): number => midnightOf(...dayOf(at));

/** On Monday. */
export function startOfWeek(at: number): number {
  const start = startOfDay(at);
  const weekday = new Date(start + BRASILIA_OFFSET_MS).getUTCDay();
  return start - ((weekday + 6) % 7) * DAY_MS;
}

export function startOfMonth(at: number): number {
  const [year, month] = dayOf(at);
  return midnightOf(year, month);
}

export function startOfNextMonth(at: number): number {
  const [year, month] = dayOf(at);
  return midnightOf(year, month + 1);
}

const two = (number: number): string => String(number).padStart(2, '0');

/** As "2027-01-31". */
export function dayKey(at: number): string {
  const [year, month, day] = dayOf(at);
  return `${year}-${two(month + 1)}-${two(day)}`;
}

/** As "2027-01". */
export function monthKey(at: number): string {
  const [year, month] = dayOf(at);
  return `${year}-${two(month + 1)}`;
}

/** As "2027-W02", in the year that has most of the week. */
export function weekKey(at: number): string {
  const [year] = dayOf(startOfWeek(at) + 3 * DAY_MS);
  const firstWeek = startOfWeek(midnightOf(year, 0, 4));
  return `${year}-W${two(1 + Math.round((startOfWeek(at) - firstWeek) / (7 * DAY_MS)))}`;
}
