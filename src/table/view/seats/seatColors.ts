interface SeatColors {
  border: string;
  halo: string;
  /** Opaque, so that each glow may take its own strength. */
  glow: string;
  card: readonly [string, string];
  role: string;
}

const OWN_SIDE: SeatColors = {
  border: 'rgba(74,222,128,0.70)',
  halo: 'rgba(134,239,172,0.95)',
  glow: '#4ade80',
  card: ['rgba(8,38,14,0.97)', 'rgba(32,100,22,0.93)'],
  role: 'rgba(74,222,128,0.9)',
};

const OPPONENT: SeatColors = {
  border: 'rgba(239,68,68,0.70)',
  halo: 'rgba(248,113,113,0.95)',
  glow: '#f87171',
  card: ['rgba(38,8,8,0.97)', 'rgba(100,22,22,0.93)'],
  role: 'rgba(248,113,113,0.9)',
};

export const seatColors = (isOpponent: boolean): SeatColors => (isOpponent ? OPPONENT : OWN_SIDE);
