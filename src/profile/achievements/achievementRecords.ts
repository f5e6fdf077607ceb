import type { PodiumHonor } from '../../theme/player/podiumHonors';
import type { PendingCelebration } from './celebrations';
import { coinsText } from '../ranking/leagueStanding';

export interface AchievementRecord {
  key: string;
  title: string;
  description: string;
  unlocked: boolean;
  /** Its reward in club coins. */
  coins: number;
  creditedCoins: number;
  rewardEnabled: boolean;
  progress: number;
  target: number;
  /** What is counted. */
  progressNoun?: string;
  category?: string;
  completedItems: string[];
  /** Its game mode is closed at the moment. */
  dimmed: boolean;
}

export interface AchievementsSnapshot {
  stats: { wins: number; games: number; streak: number; tournamentWins: number };
  /** Whether club coins are being paid out. */
  distributionEnabled: boolean;
  /** Club coins that today's matches have brought. */
  grantedToday: number;
  currentHonors: PodiumHonor[];
  podiumHistory: PodiumHonor[];
  achievements: AchievementRecord[];
  pendingCelebrations: PendingCelebration[];
  balance?: number;
}

export const CLUB_PACK_NOTE = 'As conquistas também valem em partidas grátis contra outros jogadores.';

const ACHIEVEMENT_CATEGORY_LABEL: Partial<Record<string, string>> = {
  explore: 'Explorar',
  batidas: 'Batidas',
  memorable: 'Jogadas memoráveis',
  look: 'Visual',
  reactions: 'Reações',
};

const MODES = { INDIVIDUAL_1V1: 'Individual 2P', FFA_4P: 'Individual 4P', DOUBLES_2V2: 'Duplas 2x2' };

/** What has to be done for an achievement, by the ids that the server ticks off. */
const ACHIEVEMENT_CHECKLISTS: Partial<Record<string, Record<string, string>>> = {
  club_table_passport: MODES,
  club_versatile_winner: MODES,
  club_batida_trio: { CARROCA: 'Carroça', LELO: 'Lá e lô', CRUZADA: 'Cruzada' },
  club_finish_all_batidas: {
    simples: 'Simples',
    carroca: 'Carroça',
    lelo: 'Lá e lô',
    cruzada: 'Cruzada',
  },
};

type RewardState = 'credited' | 'paused' | 'offered' | 'none';

/** An achievement as it is shown. */
export interface AchievementDisplayRow {
  key: string;
  title: string;
  desc: string;
  earned: boolean;
  /** Only when there are any. */
  coins?: number;
  progress?: { now: number; max: number };
  progressLabel?: string;
  category?: string;
  categoryLabel?: string;
  checklist?: { id: string; label: string; done: boolean }[];
  rewardLabel?: string;
  rewardState: RewardState;
  dimmed: boolean;
}

function achievementRewardCopy(
  record: AchievementRecord,
  isDistributing: boolean,
): { state: RewardState; label?: string } {
  const { unlocked, coins, creditedCoins, rewardEnabled } = record;
  if (creditedCoins > 0) return { state: 'credited', label: `${coinsText(creditedCoins)} creditadas` };
  if (coins <= 0) return { state: 'none' };
  if (unlocked && !(isDistributing && rewardEnabled)) return { state: 'paused', label: 'Moedas pausadas' };
  return { state: 'offered', label: coinsText(coins) };
}

const known = <Value>(table: Partial<Record<string, Value>>, key = ''): Value | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined;

export function mapAchievementRow(record: AchievementRecord, isDistributing = true): AchievementDisplayRow {
  const { key, unlocked, coins, progress, target, progressNoun, category, completedItems } = record;
  const reward = achievementRewardCopy(record, isDistributing);
  const isCounted = !unlocked && target > 1;
  const checklist = known(ACHIEVEMENT_CHECKLISTS, key);
  return {
    key,
    title: record.title,
    desc: record.description,
    earned: unlocked,
    coins: coins > 0 ? coins : undefined,
    progress: isCounted ? { now: progress, max: target } : undefined,
    progressLabel: isCounted
      ? progressNoun
        ? `${progress} de ${target} ${progressNoun}`
        : `${progress}/${target}`
      : undefined,
    category,
    categoryLabel: known(ACHIEVEMENT_CATEGORY_LABEL, category),
    checklist:
      checklist &&
      Object.entries(checklist).map(([id, label]) => ({ id, label, done: completedItems.includes(id) })),
    rewardLabel: reward.label,
    rewardState: reward.state,
    dimmed: record.dimmed && !unlocked,
  };
}

const PROFILE_ACHIEVEMENT_KEYS = [
  'first_win',
  'ten_games',
  'ten_wins',
  'streak_3',
  'streak_5',
  'fifty_games',
  'fifty_wins',
  'tournament_champ',
];

/** A small cell has room for what has to be done; against whom is told in the whole list. */
const inShort = (row: AchievementDisplayRow): AchievementDisplayRow => ({
  ...row,
  desc: row.desc.replace(' contra outros jogadores', ''),
});

/** What the profile shows: the first of its own list that the server knows. */
export const pickProfileAchievements = (
  records: readonly AchievementRecord[],
  count = 4,
): AchievementDisplayRow[] =>
  PROFILE_ACHIEVEMENT_KEYS.flatMap((key) =>
    records
      .filter((record) => record.key === key)
      // The server may repeat one.
      .sort((a, b) => Number(b.unlocked) - Number(a.unlocked)),
  )
    .slice(0, count)
    .map((record) => inShort(mapAchievementRow(record)));
