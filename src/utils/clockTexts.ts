export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** As "14/01/2027, 21:42:10"; without a zone in the device's. */
export const dateAndTime = (time: number | string, timeZone?: string): string =>
  new Date(time).toLocaleString('pt-BR', { timeZone });

/** Whole seconds as "05:03". */
export const minutesAndSeconds = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
