/** How long players can keep themselves from paid matches. */
export const PAUSES = [
  { hours: 24, title: 'Pausar 24 horas' },
  { hours: 72, title: 'Pausar 72 horas' },
  { hours: 168, title: 'Pausar 7 dias' },
] as const;
