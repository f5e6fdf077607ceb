import { LEAGUE_RANK_KEYS, RANK_COLORS } from '../../utils/leagueRanks';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readPointRules, type PointRules } from './leagueStanding';

export interface LeaderboardRow {
  userId: string;
  position: number;
  name: string;
  avatar: string | null;
  rank: string;
  /** The league whose rim the avatar wears. */
  frameRank: string;
  points: number;
  isVerified: boolean;
}

export interface RankingPrize {
  place: number;
  coins: number;
}

export interface Leaderboard {
  /** Best first. */
  rows: LeaderboardRow[];
  prizes: RankingPrize[];
  howToEarn: PointRules;
}

/** On the podium, as many as it has steps. */
export const PODIUM_SIZE = 3;

const readRow = (entry: unknown, index: number): LeaderboardRow => {
  const row = asRecord(entry);
  const rank = asText(row.rank) ?? '';
  return {
    userId: asText(row.userId) ?? '',
    position: asFinite(row.position) ?? index + 1,
    name: asText(row.name) || 'Jogador',
    avatar: asText(row.avatar) ?? null,
    rank,
    frameRank: asText(row.display_rank) ?? rank,
    points: asFinite(row.points) ?? 0,
    isVerified: row.is_verified_creator === true,
  };
};

const readRows = (entries: unknown[]): LeaderboardRow[] =>
  entries.filter((entry) => typeof entry === 'object' && entry !== null).map(readRow);

const rankedEntries = (reply: unknown) => asList(asRecord(reply).leaderboard);

/** For who only wants to know the first ones: the list may be long. */
export const readPodium = (reply: unknown): LeaderboardRow[] =>
  readRows(rankedEntries(reply).slice(0, PODIUM_SIZE));

export function readLeaderboard(reply: unknown): Leaderboard {
  const prizes = asList(asRecord(reply).prizes).flatMap((entry) => {
    const { place, coins } = asRecord(entry);
    return asFinite(place) === undefined ? [] : [{ place: Number(place), coins: asFinite(coins) ?? 0 }];
  });
  return {
    rows: readRows(rankedEntries(reply)),
    prizes: prizes.length > 0 ? prizes : [1, 2, 3].map((place) => ({ place, coins: 0 })),
    howToEarn: readPointRules(reply),
  };
}

/** Who stands on the steps, from left to right. */
export function podiumSteps(rows: readonly LeaderboardRow[]): { row: LeaderboardRow; place: number }[] {
  if (rows.length < PODIUM_SIZE) return rows.map((row) => ({ row, place: row.position }));
  return [2, 1, 3].map((place) => ({ row: rows[place - 1], place }));
}

/** The same where each place is kept free for its owner. */
export const podiumPlaces = (rows: readonly LeaderboardRow[]) =>
  [2, 1, 3].map((place) => ({ place, row: rows.filter(({ position }) => position === place).pop() }));

/** Of the points in a row: only the keys themselves count. */
export const pointsColor = (rank: string): string =>
  RANK_COLORS[LEAGUE_RANK_KEYS.find((key) => key === rank) ?? 'BRONZE'];
