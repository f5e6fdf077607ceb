import { formatCoins } from '../../utils/formatCoins';
import { normalizeRank, RANK_LABELS, type LeagueRank } from '../../utils/leagueRanks';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

/** Where a player stands in a week or a month. */
export interface LeagueStanding {
  rank: LeagueRank;
  /** The league whose frame the avatar wears. */
  frameRank: LeagueRank;
  position: number | null;
  points: number;
  /** Null in the highest league. */
  nextRank: LeagueRank | null;
  pointsToNext: number | null;
  /** The best league ever reached. */
  highestRank: LeagueRank | null;
  previousRank: LeagueRank | null;
  /** The name of the month before, as it is shown. */
  previousRankMonth: string;
  /** Club coins that the close of the month pays; null while they are paused. */
  monthlyCoins: number | null;
}

/** One way to earn league points. */
interface LeaguePointRule {
  points: number;
  label: string;
  /** On top of another rule. */
  isExtra: boolean;
}

const givenRank = (value: unknown): LeagueRank | null => (value ? normalizeRank(value) : null);

export function readLeagueStanding(reply: unknown): LeagueStanding {
  const record = asRecord(reply);
  return {
    rank: normalizeRank(record.rank),
    frameRank: normalizeRank(record.display_rank || record.rank),
    position: asFinite(record.position) ?? null,
    points: asFinite(record.points) ?? 0,
    nextRank: givenRank(record.next_rank),
    pointsToNext: asFinite(record.points_to_next) ?? null,
    highestRank: givenRank(record.highest_rank),
    previousRank: givenRank(record.previous_rank),
    previousRankMonth: asText(record.previous_rank_month) ?? '',
    monthlyCoins: record.monthly_coins_enabled === false ? null : (asFinite(record.monthly_coin_reward) ?? 0),
  };
}

/** How league points are earned. */
export interface PointRules {
  rules: LeaguePointRule[];
  notes: string[];
}

export function readPointRules(reply: unknown): PointRules {
  const { pointRules, pointRulesNotice, resetNote } = asRecord(reply);
  return {
    rules: asList(pointRules).flatMap((entry) => {
      const { points, label, extra } = asRecord(entry);
      const isWhole = asFinite(points) !== undefined && asText(label);
      return isWhole ? [{ points: Number(points), label: String(label), isExtra: extra === true }] : [];
    }),
    notes: [pointRulesNotice, resetNote].flatMap((note) => asText(note) || []),
  };
}

/** Null in the highest league. */
export const nextLeagueLine = ({ nextRank, pointsToNext }: LeagueStanding): string | null =>
  nextRank && pointsToNext !== null
    ? `${pointsToNext === 1 ? 'Falta 1 pt' : `Faltam ${pointsToNext} pts`} para ${RANK_LABELS[nextRank]}`
    : null;

/** Null for who is in their best league. */
export const bestLeagueLine = ({ rank, highestRank }: LeagueStanding): string | null =>
  highestRank && highestRank !== rank ? `Melhor liga: ${RANK_LABELS[highestRank]}` : null;

export const coinsText = (coins: number): string =>
  coins > 0 ? `${formatCoins(coins)} moedas` : 'sem moedas';

export const PAUSED_MONTH_REWARD = 'Premiação do mês pausada';

export const monthRewardLine = ({ monthlyCoins }: LeagueStanding): string =>
  monthlyCoins === null ? PAUSED_MONTH_REWARD : `Fechamento do mês: ${coinsText(monthlyCoins)}`;
