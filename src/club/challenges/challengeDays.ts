import { twoDigits } from '../../utils/clockTexts';
import { counted } from '../../utils/counted';
import type { PassportEvent } from '../clubChallengeRecord';

const MINUTE_MS = 60_000;
const WEEKDAY_LETTERS = 'DSTQQSS';
export const MONTHS = ['jan', 'fev', 'mar', 'abr', 'mai', 'jun', 'jul', 'ago', 'set', 'out', 'nov', 'dez'];

/** What has passed still reads as a minute: only the server begins the next day. */
export function formatCountdown(time: string, nowMs: number): string {
  const minutes = Math.floor(Math.max(0, Date.parse(time) - nowMs || 0) / MINUTE_MS);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  if (days > 0) return counted(days, 'dia', 'dias');
  return hours > 0 ? `${hours}h ${twoDigits(minutes % 60)}min` : `${Math.max(1, minutes)}min`;
}

/** Of the date itself, wherever the device is. */
export const weekdayLetter = (dayKey: string): string =>
  WEEKDAY_LETTERS[new Date(`${dayKey}T12:00:00Z`).getUTCDay()] ?? '';

export const dayNumber = (dayKey: string): string => dayKey.slice(8, 10);

const monthOf = (dayKey: string): string => MONTHS[Number(dayKey.slice(5, 7)) - 1] ?? '';

/** "5 mar" */
export const dayLabel = (dayKey: string): string => `${Number(dayNumber(dayKey))} ${monthOf(dayKey)}`;

/** "3 → 9 MAR", empty for an event without days. */
export function eventRangeLabel({ days }: PassportEvent): string {
  const [first, last] = [days.at(0), days.at(-1)];
  if (!first || !last) return '';
  return `${Number(dayNumber(first.dayKey))} → ${dayLabel(last.dayKey)}`.toUpperCase();
}
