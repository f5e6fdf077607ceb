/** The numbers of the local service. */
export const settings = {
  port: 3001,
  accessTokenLifeMs: 15 * 60_000,
  refreshTokenLifeMs: 30 * 24 * 60 * 60_000,
  /** A reply can get lost, and two tabs can refresh at once: a replaced refresh token still serves this long. */
  replacedTokenGraceMs: 2 * 60_000,
  loginAttempts: { limit: 10, windowMs: 15 * 60_000 },
  /** Of the ready-made players, printed at start. */
  demoPassword: process.env.PEDRAVOX_DEMO_PASSWORD || 'domino-na-praca',
};
