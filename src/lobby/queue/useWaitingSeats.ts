import { asFinite, asRecord } from '../../utils/readFields';
import { useQueueNewsStore } from './queueNews.store';

/** How many sit at the table for four that is being filled at this stake, the player among them. */
function fourPlayerWaitingSeats(stats: unknown, betAmount: number): number {
  const { byBet } = asRecord(asRecord(stats).FFA_4P);
  const searching = asFinite(asRecord(byBet)[betAmount]) ?? 1;
  return Math.min(3, Math.max(1, searching % 4));
}

export const useWaitingSeats = (betAmount: number): number =>
  useQueueNewsStore(({ stats }) => fourPlayerWaitingSeats(stats, betAmount));
