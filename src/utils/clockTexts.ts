export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** As "14/01/2027, 21:42:10"; without a zone in the device's. */
export const dateAndTime = (time: number | string, timeZone?: string): string =>
  new Date(time).toLocaleString('pt-BR', { timeZone });

const TO_THE_MINUTE = {
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
} as const;

// Made once: on a phone it takes longer than all else in a row of a list.
const minuteFormat = new Intl.DateTimeFormat('pt-BR', TO_THE_MINUTE);

/** As "14/01/2027, 21:42"; empty for what is no time. */
export function dateAndMinute(time: number | string, format = minuteFormat): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? '' : format.format(date);
}

const brasiliaFormat = new Intl.DateTimeFormat('pt-BR', { ...TO_THE_MINUTE, timeZone: 'America/Sao_Paulo' });

/** For days that begin in Brasília, wherever the player is. */
export const brasiliaDateAndMinute = (time: number | string): string => dateAndMinute(time, brasiliaFormat);

/** Whole seconds as "05:03". */
export const minutesAndSeconds = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
