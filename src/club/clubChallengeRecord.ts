import { readCosmeticItem, type CosmeticItem } from '../store/cosmetics';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';

/** Any one of a challenge's goals fulfils it. */
export interface ChallengeGoal {
  /** "WINS", "TOURNAMENT_GAMES" or another count. */
  kind: string;
  target: number;
  current: number;
  /** What is counted, in the plural. */
  label: string;
  /** Of the second way to fulfil the challenge. */
  alternate: boolean;
}

export interface ClubChallengeReward {
  /** "COINS", "COSMETIC" or another one, of which only the label is known. */
  kind: string;
  /** Club coins. */
  coins: number;
  label: string;
  item: CosmeticItem | null;
  /** The player has the item already, and gets coins in its place. */
  owned: boolean;
  duplicateCoins: number;
  /** Once delivered: "GRANTED" or "ALREADY_OWNED". */
  outcome?: string;
  grantedCoins: number;
}

export interface TodayChallenge {
  /** "EVENT" on a day of the passport. */
  kind: string;
  /** "AVAILABLE", "IN_PROGRESS", "COMPLETED" or "REWARD_PENDING". */
  state: string;
  title: string;
  description?: string;
  goals: readonly ChallengeGoal[];
  /** "PRIMARY" or "ALT". */
  completedBranch?: string;
  reward: ClubChallengeReward;
  /** 0 to 1. */
  progress: number;
}

export interface PassportDay {
  /** As "2027-03-05", by the calendar of Brasília. */
  dayKey: string;
  /** From 1. */
  index: number;
  title: string;
  /** "FUTURE", "MISSED" or one of today's. */
  state: string;
  goals: readonly ChallengeGoal[];
  progress: number;
  reward: ClubChallengeReward;
}

export interface PassportBonus {
  /** "DISABLED", "COMPLETED", "REWARD_PENDING", "MISSED"; with any other one it can still be won. */
  state: string;
  title: string;
  description?: string;
  reward: ClubChallengeReward;
}

export interface PassportEvent {
  title: string;
  subtitle?: string;
  /** "SCHEDULED" before its first day. */
  phase: string;
  total: number;
  completedCount: number;
  days: readonly PassportDay[];
  bonus: PassportBonus;
}

export interface StreakDay {
  dayKey: string;
  /** "DONE", "TODAY", "MISSED" or a plain day. */
  state: string;
}

/** The everyday challenge, day after day. */
export interface DailyStreak {
  streak: number;
  week: readonly StreakDay[];
  /** The first day, while it is still to come. */
  startsOn?: string;
  rewardCoins: number;
}

/** A reward that the player has not yet been told of. */
export interface ClubChallengeCelebration {
  id: string | number;
  /** "BONUS" for the gift of a whole passport. */
  type: string;
  /** "EVENT" for a day of the passport. */
  kind: string;
  dayIndex?: number;
  totalDays?: number;
  reward: ClubChallengeReward;
}

export interface ClubChallengesSnapshot {
  enabled: boolean;
  /** ISO times. */
  serverNow: string;
  resetsAt: string;
  todayKey: string;
  eligible: boolean;
  /** "NICKNAME" while the account has no public one. */
  ineligibleReason?: string;
  suspended: boolean;
  showLobbyCard: boolean;
  /** Null on a day of rest. */
  today: TodayChallenge | null;
  event: PassportEvent | null;
  daily: DailyStreak | null;
  celebrations: readonly ClubChallengeCelebration[];
}

const count = (value: unknown): number => Math.max(0, asFinite(value) ?? 0);

const share = (value: unknown): number => Math.min(1, count(value));

const readGoals = (value: unknown): ChallengeGoal[] =>
  asList(value).map((goal) => {
    const { alternate, current, kind, label, target } = asRecord(goal);
    return {
      kind: asText(kind) ?? '',
      target: count(target),
      current: count(current),
      label: asText(label) ?? '',
      alternate: alternate === true,
    };
  });

function readReward(value: unknown): ClubChallengeReward {
  const reward = asRecord(value);
  return {
    kind: asText(reward.kind) ?? '',
    coins: count(reward.coins),
    label: asText(reward.label) ?? '',
    item: readCosmeticItem(reward.item),
    owned: reward.owned === true,
    duplicateCoins: count(reward.duplicateCoins),
    outcome: asText(reward.outcome),
    grantedCoins: count(reward.grantedCoins),
  };
}

/** What a challenge, a day of the passport and its gift have in common. */
function readTask(value: unknown) {
  const task = asRecord(value);
  return {
    state: asText(task.state) ?? '',
    title: asText(task.title) ?? '',
    description: asText(task.description) || undefined,
    reward: readReward(task.reward),
  };
}

function readToday(value: unknown): TodayChallenge {
  const { completedBranch, goals, kind, progress } = asRecord(value);
  return {
    ...readTask(value),
    kind: asText(kind) ?? '',
    goals: readGoals(goals),
    completedBranch: asText(completedBranch),
    progress: share(progress),
  };
}

function readEvent(value: unknown): PassportEvent {
  const event = asRecord(value);
  const days = asList(event.days).map((day, place): PassportDay => {
    const { dayKey, goals, index, progress } = asRecord(day);
    const { description: _none, ...task } = readTask(day);
    return {
      ...task,
      dayKey: asText(dayKey) ?? '',
      index: asFinite(index) ?? place + 1,
      goals: readGoals(goals),
      progress: share(progress),
    };
  });
  return {
    title: asText(event.title) ?? '',
    subtitle: asText(event.subtitle) || undefined,
    phase: asText(event.phase) ?? '',
    total: asFinite(event.total) ?? days.length,
    completedCount: count(event.completedCount),
    days,
    bonus: event.bonus ? readTask(event.bonus) : { ...readTask(null), state: 'DISABLED' },
  };
}

function readDaily(value: unknown): DailyStreak {
  const { rewardCoins, startsOn, streak, week } = asRecord(value);
  return {
    streak: count(streak),
    week: asList(week).map((day) => {
      const { dayKey, state } = asRecord(day);
      return { dayKey: asText(dayKey) ?? '', state: asText(state) ?? '' };
    }),
    startsOn: asText(startsOn) || undefined,
    rewardCoins: count(rewardCoins),
  };
}

function readCelebration(value: unknown): ClubChallengeCelebration[] {
  const { dayIndex, id, kind, reward, totalDays, type } = asRecord(value);
  const key = asText(id) || asFinite(id);
  if (key === undefined) return [];
  return [
    {
      id: key,
      type: asText(type) ?? '',
      kind: asText(kind) ?? '',
      dayIndex: asFinite(dayIndex),
      totalDays: asFinite(totalDays),
      reward: readReward(reward),
    },
  ];
}

/** What is missing is closed. */
export function readClubChallenges(reply: unknown): ClubChallengesSnapshot {
  const view = asRecord(reply);
  return {
    enabled: view.enabled === true,
    serverNow: asText(view.serverNow) ?? '',
    resetsAt: asText(view.resetsAt) ?? '',
    todayKey: asText(view.todayKey) ?? '',
    eligible: view.eligible === true,
    ineligibleReason: asText(view.ineligibleReason),
    suspended: view.suspended === true,
    showLobbyCard: view.showLobbyCard === true,
    today: view.today ? readToday(view.today) : null,
    event: view.event ? readEvent(view.event) : null,
    daily: view.daily ? readDaily(view.daily) : null,
    celebrations: asList(view.celebrations).flatMap(readCelebration),
  };
}
