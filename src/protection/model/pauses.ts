import { api } from '../../services/api';

/** How long players can keep themselves from paid matches. */
export const PAUSES = [
  { hours: 24, title: 'Pausar 24 horas' },
  { hours: 72, title: 'Pausar 72 horas' },
  { hours: 168, title: 'Pausar 7 dias' },
] as const;

export const startPause = (hours: number): Promise<{ data: unknown }> =>
  api.post('/responsible-play/voluntary-pause', { hours }, { tellsOwnErrors: true });

export const dismissPauseSuggestion = (): Promise<unknown> =>
  api.post('/responsible-play/pause-suggestion/dismiss');
