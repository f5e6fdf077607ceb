export const LEAGUE_RANK_KEYS = ['BRONZE', 'SILVER', 'GOLD', 'PLATINUM', 'DIAMOND', 'MASTER'] as const;

export type LeagueRank = (typeof LEAGUE_RANK_KEYS)[number];

export const RANK_LABELS: Record<LeagueRank, string> = {
  BRONZE: 'Bronze',
  SILVER: 'Prata',
  GOLD: 'Ouro',
  PLATINUM: 'Platina',
  DIAMOND: 'Diamante',
  MASTER: 'Mestre',
};

export const RANK_COLORS: Record<LeagueRank, string> = {
  BRONZE: '#cd7f32',
  SILVER: '#a8a9ad',
  GOLD: '#ffd700',
  PLATINUM: '#e5e4e2',
  DIAMOND: '#b9f2ff',
  MASTER: '#E5B85C',
};

/** Underlines the label of the highest league. */
export const MASTER_RUBY_ACCENT = '#C51D46';

export const RANK_ACCENTS: Partial<Record<LeagueRank, string>> = { MASTER: MASTER_RUBY_ACCENT };

/** From top to bottom, of a card about the league. */
export const RANK_CARD_GRADIENTS: Record<LeagueRank, readonly [string, string]> = {
  BRONZE: ['#2d1a06', '#110800'],
  SILVER: ['#2a2a30', '#111118'],
  GOLD: ['#3d2f00', '#1a1200'],
  PLATINUM: ['#3a3a3a', '#1a1a1a'],
  DIAMOND: ['#1e3a5f', '#0a1f3a'],
  MASTER: ['#4A3018', '#2A1018'],
};

/** Null for a player without a league. */
export function knownLeagueRank(value: unknown): LeagueRank | null {
  const key = String(value).toUpperCase();
  return LEAGUE_RANK_KEYS.find((rank) => rank === key) ?? null;
}

/** For what always shows some league. */
export const normalizeRank = (value: unknown): LeagueRank => knownLeagueRank(value) ?? 'BRONZE';
