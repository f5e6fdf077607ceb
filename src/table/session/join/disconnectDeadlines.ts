import { asFinite, asList, asRecord } from '../../../utils/readFields';
import type { GameSnapshot } from '../../rules/types';

/** User id to the epoch ms by which that player must be back. */
export type DisconnectDeadlines = Readonly<Record<string, number>>;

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
    const deadline = [sent[userId], previous[userId]].map(asFinite).find((known) => known && known > 0);
    if (userId !== ownUserId && deadline) merged[userId] = deadline;
  }
  return merged;
}

export function disconnectDeadlineMapsEqual(a: DisconnectDeadlines, b: DisconnectDeadlines): boolean {
  const userIds = Object.keys(a);
  return userIds.length === Object.keys(b).length && userIds.every((userId) => a[userId] === b[userId]);
}
