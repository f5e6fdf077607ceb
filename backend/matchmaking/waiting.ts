import type { GameMode } from '../../src/utils/gameModes';
import { SEATS } from '../match/seating';
import type { Search } from './queue';

/** Somebody who waits for company, as far as others may know. */
export type Waiting = Pick<Search, 'id' | 'playerId' | 'wish'>;

function countBy(searches: readonly Waiting[], mode: GameMode): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { wish } of searches)
    if (wish.mode === mode) counts[wish.betAmount] = (counts[wish.betAmount] ?? 0) + 1;
  return counts;
}

/** Payload of "queue:stats". */
export const queueStats = (searches: readonly Waiting[]) => ({
  FFA_4P: { byBet: countBy(searches, 'FFA_4P') },
});

/** Payload of "liquidity:counts". */
export const liquidityCounts = (searches: readonly Waiting[], mode: GameMode) => ({
  mode,
  byStake: Object.fromEntries(
    Object.entries(countBy(searches, mode)).map(([stake, searching]) => [stake, { searching }]),
  ),
});

/** Payload of "queue:waiting-players". */
export const waitingInvites = (searches: readonly Waiting[]) =>
  searches.map(({ id, wish: { mode, betAmount, allowPieceDraw } }) => ({
    mode,
    betAmount,
    searchId: id,
    ...(mode === 'INDIVIDUAL_1V1' && { allowPieceDraw }),
    ...(mode === 'FFA_4P' && {
      waitingCount: countBy(searches, mode)[betAmount],
      requiredCount: SEATS[mode],
    }),
  }));
