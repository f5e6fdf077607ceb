export const LEAGUE_RANKS = ['BRONZE', 'SILVER', 'GOLD', 'PLATINUM', 'DIAMOND', 'MASTER'] as const;

export type LeagueRank = (typeof LEAGUE_RANKS)[number];

export const RANK_LABELS: Record<LeagueRank, string> = {
  BRONZE: 'Bronze',
  SILVER: 'Prata',
  GOLD: 'Ouro',
  PLATINUM: 'Platina',
  DIAMOND: 'Diamante',
  MASTER: 'Mestre',
};

/** Null for a player without a league. */
export function knownLeagueRank(value: unknown): LeagueRank | null {
  const key = String(value).toUpperCase();
  return LEAGUE_RANKS.find((rank) => rank === key) ?? null;
}
