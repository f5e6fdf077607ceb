import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

/** An unlocked achievement that the player has not been shown yet. */
export interface PendingCelebration {
  key: string;
  title: string;
  coins: number;
}

export const readPendingCelebrations = (sent: unknown): PendingCelebration[] =>
  asList(sent).flatMap((item) => {
    const { key, title, coins } = asRecord(item);
    // The server knows a key without the spaces around it.
    const name = asText(key)?.trim();
    const shownTitle = asText(title);
    return name && shownTitle ? [{ key: name, title: shownTitle, coins: asFinite(coins) ?? 0 }] : [];
  });

/** As many keys as the server takes at once. */
const SEEN_BATCH = 40;

export function chunkKeys(keys: readonly string[], size = SEEN_BATCH): string[][] {
  const distinct = [...new Set(keys.map((key) => key.trim()))].filter(Boolean);
  return Array.from({ length: Math.ceil(distinct.length / size) }, (_, index) =>
    distinct.slice(index * size, (index + 1) * size),
  );
}
