/** What lies above what, lowest first. */
export const LAYERS = {
  apkUpdate: 29,
  otaUpdate: 30,
  apkGuide: 48,
  /** Behind both of the next two. */
  tournamentVeil: 90,
  tournamentPrize: 100,
  tournamentBar: 110,
  matchReady: 120,
  bottomNavigation: 200,
  toasts: 9999,
} as const;
