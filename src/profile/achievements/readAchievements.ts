import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readPodiumHonors } from '../../utils/readPodiumHonors';
import type { AchievementRecord, AchievementsSnapshot } from './achievementRecords';
import { readPendingCelebrations } from './celebrations';

function readAchievement(sent: unknown): AchievementRecord[] {
  const record = asRecord(sent);
  const [key, title] = [asText(record.key), asText(record.title)];
  if (!key || !title) return [];
  return [
    {
      key,
      title,
      description: asText(record.description) ?? '',
      unlocked: record.unlocked === true,
      coins: asFinite(record.coins) ?? 0,
      creditedCoins: asFinite(record.creditedCoins) ?? 0,
      rewardEnabled: record.rewardEnabled !== false,
      progress: asFinite(record.progress) ?? 0,
      target: asFinite(record.target) ?? 0,
      progressNoun: asText(record.progressNoun),
      category: asText(record.category),
      completedItems: asList(record.completedItems),
      dimmed: record.dimmed === true,
    },
  ];
}

export function readAchievements(reply: unknown): AchievementsSnapshot {
  const snapshot = asRecord(reply);
  const stats = asRecord(snapshot.stats);
  return {
    stats: {
      wins: asFinite(stats.wins) ?? 0,
      games: asFinite(stats.games) ?? 0,
      streak: asFinite(stats.streak) ?? 0,
      tournamentWins: asFinite(stats.tournamentWins) ?? 0,
    },
    distributionEnabled: snapshot.distributionEnabled !== false,
    grantedToday: asFinite(asRecord(snapshot.dailyReward).granted) ?? 0,
    currentHonors: readPodiumHonors(snapshot.currentHonors),
    podiumHistory: readPodiumHonors(snapshot.podiumHistory),
    achievements: asList(snapshot.achievements).flatMap(readAchievement),
    pendingCelebrations: readPendingCelebrations(snapshot.pendingCelebrations),
    balance: asFinite(snapshot.balance),
  };
}
