import { areAppNotificationsActive } from '../../notifications/appNotifications';
import { subscribeAppState } from '../../platform/appState';
import { getSocket } from '../../services/socket';
import { asRecord } from '../../utils/readFields';
import { changeSearch, currentSearch, followSearch } from '../searchControl';

const ANSWER_TIMEOUT_MS = 8000;

let isAsking = false;

/** A player who can be called may leave the app: the server then goes on searching. */
async function requestQueueBackground(): Promise<void> {
  if (isAsking || !currentSearch()) return;
  isAsking = true;
  const goesOn = followSearch();
  try {
    const socket = (await areAppNotificationsActive()) ? getSocket() : null;
    if (!socket?.connected) return;
    const answer: unknown = await socket
      .timeout(ANSWER_TIMEOUT_MS)
      .emitWithAck('queue:background', { background: true });
    if (goesOn() && asRecord(answer).background === true) changeSearch({ isInBackground: true });
  } catch {
    // Without an answer the search stays as it was.
  } finally {
    isAsking = false;
  }
}

export const followAppHiding = (): (() => void) =>
  subscribeAppState((state) => {
    if (state !== 'active') void requestQueueBackground();
  });
