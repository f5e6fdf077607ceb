export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Whole seconds as "05:03". */
export const minutesAndSeconds = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
