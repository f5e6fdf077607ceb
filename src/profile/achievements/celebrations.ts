import { counted } from '../../utils/counted';
import { formatCoins } from '../../utils/formatCoins';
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
const ACHIEVEMENT_SEEN_BATCH = 40;

export function chunkKeys(keys: readonly string[], size = ACHIEVEMENT_SEEN_BATCH): string[][] {
  const distinct = [...new Set(keys.map((key) => key.trim()))].filter(Boolean);
  return Array.from({ length: Math.ceil(distinct.length / size) }, (_, index) =>
    distinct.slice(index * size, (index + 1) * size),
  );
}

/** More would push the buttons out of a small window. */
const CELEBRATION_MODAL_MAX_VISIBLE_LINES = 4;

export function celebrationModalContent(items: readonly PendingCelebration[]) {
  const further = items.slice(CELEBRATION_MODAL_MAX_VISIBLE_LINES);
  const furtherCoins = further.reduce((sum, { coins }) => sum + Math.max(0, coins), 0);
  const reward = (coins: number) => `+${formatCoins(coins)} Moedas do Clube`;
  return {
    heading: items.length > 1 ? 'Conquistas desbloqueadas!' : 'Conquista desbloqueada!',
    visibleLines: items.slice(0, CELEBRATION_MODAL_MAX_VISIBLE_LINES).map(({ title, coins }) => ({
      title,
      reward: coins > 0 ? reward(coins) : 'Sem moedas do clube nesta conquista',
      hasCoins: coins > 0,
    })),
    overflowSummary:
      further.length > 0
        ? `e mais ${counted(further.length, 'conquista', 'conquistas')}${furtherCoins > 0 ? ` (${reward(furtherCoins)})` : ''}`
        : null,
  };
}
