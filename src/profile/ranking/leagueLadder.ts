import { normalizeRank, RANK_LABELS } from '../../utils/leagueRanks';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readPointRules, type PointRules } from './leagueStanding';

export interface LeagueLadderStep {
  rank: string;
  /** Points of the month from which the league begins. */
  min: number;
  /** Club coins that the close of the month pays. */
  coins: number;
}

/** All that the leagues are about, and where the player stands this month. */
export interface LeagueSummary {
  rank: string;
  points: number;
  nextRank: string | null;
  pointsToNext: number | null;
  /** From the lowest league up. */
  ladder: readonly LeagueLadderStep[];
  howToEarn: PointRules;
  paysCoins: boolean;
}

const DEFAULT_LEAGUE_LADDER: readonly LeagueLadderStep[] = [
  { rank: 'BRONZE', min: 0, coins: 0 },
  { rank: 'SILVER', min: 150, coins: 100 },
  { rank: 'GOLD', min: 400, coins: 250 },
  { rank: 'PLATINUM', min: 900, coins: 500 },
  { rank: 'DIAMOND', min: 1800, coins: 800 },
  { rank: 'MASTER', min: 4000, coins: 1000 },
];

const readLadder = (value: unknown): LeagueLadderStep[] =>
  asList(value).flatMap((entry) => {
    const { rank, min, coins } = asRecord(entry);
    const isWhole = asText(rank) && asFinite(min) !== undefined;
    return isWhole ? [{ rank: String(rank), min: Number(min), coins: asFinite(coins) ?? 0 }] : [];
  });

export function readLeagueSummary(reply: unknown): LeagueSummary {
  const record = asRecord(reply);
  const ladder = readLadder(record.ladder);
  return {
    rank: asText(record.rank) || 'BRONZE',
    points: asFinite(record.points) ?? 0,
    nextRank: asText(record.next_rank) || null,
    pointsToNext: asFinite(record.points_to_next) ?? null,
    ladder: ladder.length > 0 ? ladder : DEFAULT_LEAGUE_LADDER,
    howToEarn: readPointRules(record),
    paysCoins: record.monthly_coins_enabled !== false,
  };
}

const nextStep = ({ ladder, nextRank }: LeagueSummary) => ladder.find(({ rank }) => rank === nextRank);

/** The way from the player's league to the next one, from 0 to 1. */
export function leagueProgress(summary: LeagueSummary): number {
  const next = nextStep(summary);
  if (!next) return 1;
  const { min } = summary.ladder.find(({ rank }) => rank === summary.rank) ?? summary.ladder[0];
  return Math.min(1, Math.max(0, summary.points - min) / Math.max(1, next.min - min));
}

export function leagueProgressLine(summary: LeagueSummary): string {
  const next = nextStep(summary);
  return next && summary.pointsToNext !== null
    ? `${summary.pointsToNext === 1 ? 'Falta 1 ponto' : `Faltam ${summary.pointsToNext} pontos`} para ${RANK_LABELS[normalizeRank(next.rank)]}`
    : 'Você está na liga máxima deste mês.';
}
