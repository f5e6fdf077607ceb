import type { UserRecord } from '../../store/userRecord';

const MONTHS = ['Jan', 'Fev', 'Mar', 'Abr', 'Mai', 'Jun', 'Jul', 'Ago', 'Set', 'Out', 'Nov', 'Dez'];

/** Month and year of the device's calendar. */
export function memberSince({ created_at, createdAt }: Partial<UserRecord>): string {
  const date = new Date(created_at ?? createdAt ?? '');
  return Number.isNaN(date.getTime()) ? '—' : `${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}
