import { api } from '../../services/api';
import { deviceTimeOf } from '../../store/serverTime';
import { asRecord } from '../../utils/readFields';
import { fetchProtection } from '../protection.store';
import { changeForSure } from './changeForSure';

/** How long players can keep themselves from paid matches. */
export const PAUSES = [
  { hours: 24, title: 'Pausar 24 horas' },
  { hours: 72, title: 'Pausar 72 horas' },
  { hours: 168, title: 'Pausar 7 dias' },
] as const;

const HOUR_MS = 3_600_000;

/** Gives the status that holds from now on. */
export function startPause(hours: number): Promise<unknown> {
  const startedAt = Date.now();
  return changeForSure({
    send: () => api.post('/responsible-play/voluntary-pause', { hours }, { tellsOwnErrors: true }),
    look: fetchProtection,
    read: (status) => status,
    isDone: (status) => {
      const endsAt = deviceTimeOf(Date.parse(String(asRecord(status).pauseUntil)));
      // The clocks may differ a little.
      return endsAt > startedAt + (hours - 1) * HOUR_MS;
    },
  });
}

export const dismissPauseSuggestion = (): Promise<unknown> =>
  api.post('/responsible-play/pause-suggestion/dismiss');
