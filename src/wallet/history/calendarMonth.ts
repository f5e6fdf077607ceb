import { historyDayOf, type HistoryDay } from './walletHistory';

const MONTHS = [
  ...['Janeiro', 'Fevereiro', 'Março', 'Abril', 'Maio', 'Junho'],
  ...['Julho', 'Agosto', 'Setembro', 'Outubro', 'Novembro', 'Dezembro'],
];

const CELLS = 42;

export interface CalendarCell {
  day: HistoryDay;
  date: number;
  /** Of the month that is shown. */
  isInside: boolean;
}

/** Noon, so that no change of the clocks moves it to another day. */
export const firstOfMonth = (day: HistoryDay | null): Date => {
  const date = day ? new Date(`${day}T12:00:00`) : new Date();
  return new Date(date.getFullYear(), date.getMonth(), 1, 12);
};

export const monthTitle = (month: Date): string => `${MONTHS[month.getMonth()]} ${month.getFullYear()}`;

export const monthBeside = (month: Date, step: -1 | 1): Date =>
  new Date(month.getFullYear(), month.getMonth() + step, 1, 12);

/** Six weeks from Sunday on, with the ends of the months around. */
export const monthCells = (month: Date): CalendarCell[] =>
  Array.from({ length: CELLS }, (_, index) => {
    const date = new Date(month.getFullYear(), month.getMonth(), index - month.getDay() + 1, 12);
    return { day: historyDayOf(date), date: date.getDate(), isInside: date.getMonth() === month.getMonth() };
  });
