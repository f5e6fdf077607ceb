import { subscribeNetworkRestored } from '../platform/networkState';
import { startPoll } from './startPoll';

/** The service may be out of reach for long: players don't all ask for it in the same moment. */
export function retryUntilOnline(ask: () => void): () => void {
  const stopPoll = startPoll(ask, { everyMs: 8000, jitterMs: 4000 });
  const stopWatching = subscribeNetworkRestored(ask);
  return () => {
    stopPoll();
    stopWatching();
  };
}
