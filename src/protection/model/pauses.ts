import { api } from '../../services/api';
import { readProtection, type Protection } from '../paidPlayProtection';
import { refreshProtection } from '../protection.store';
import { changeForSure } from './changeForSure';

/** How long players can keep themselves from paid matches. */
export const PAUSES = [
  { hours: 24, title: 'Pausar 24 horas' },
  { hours: 72, title: 'Pausar 72 horas' },
  { hours: 168, title: 'Pausar 7 dias' },
] as const;

const HOUR_MS = 3_600_000;

export function startPause(hours: number): Promise<Protection> {
  // The clocks may differ a little.
  const leastEnd = Date.now() + (hours - 1) * HOUR_MS;
  return changeForSure({
    send: () => api.post('/responsible-play/voluntary-pause', { hours }, { tellsOwnErrors: true }),
    read: readProtection,
    findOut: refreshProtection,
    isDone: ({ pauseEndsAt }) => pauseEndsAt > leastEnd,
  });
}

export const dismissPauseSuggestion = (): Promise<unknown> =>
  api.post('/responsible-play/pause-suggestion/dismiss');
