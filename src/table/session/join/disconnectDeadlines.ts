import { deviceTimeOf } from '../../../store/serverTime';
import { asFinite, asList, asRecord } from '../../../utils/readFields';
import type { GameSnapshot } from '../../rules/types';
import type { DisconnectDeadlines } from '../gameTable.store';

/** A snapshot lists everybody who is away, but not always with a deadline. */
export function mergeOpponentDisconnectDeadlines(
  previous: DisconnectDeadlines,
  ownUserId: string,
  { disconnectedUserIds, disconnectedGraceDeadlines }: GameSnapshot,
): DisconnectDeadlines {
  if (!disconnectedUserIds && !disconnectedGraceDeadlines) return previous;
  const sent = asRecord(disconnectedGraceDeadlines);
  const merged: Record<string, number> = {};
  for (const userId of asList<unknown>(disconnectedUserIds).map(String)) {
    const news = asFinite(sent[userId]) ?? 0;
    const deadline = news > 0 ? deviceTimeOf(news) : previous[userId];
    if (userId !== ownUserId && deadline) merged[userId] = deadline;
  }
  return merged;
}

export function disconnectDeadlineMapsEqual(a: DisconnectDeadlines, b: DisconnectDeadlines): boolean {
  const userIds = Object.keys(a);
  return userIds.length === Object.keys(b).length && userIds.every((userId) => a[userId] === b[userId]);
}
