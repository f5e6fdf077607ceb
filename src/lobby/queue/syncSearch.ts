import { fetchActiveGame } from '../../services/activeGamePoll';
import { currentSearch, endSearch, followSearch, isForSameTable, restoreSearch } from '../searchControl';
import { sendJoinRequest } from './joinQueue';
import { fetchServerQueueEntry, flushPendingQueueCancel } from './serverQueue';

/** Brings the screen into line with the server's queue: nobody waits there unseen, or here in vain. */
export async function syncSearch(): Promise<void> {
  const goesOn = followSearch();
  const wasAdmitted = currentSearch()?.isAdmitted;
  await flushPendingQueueCancel();
  const entry = await fetchServerQueueEntry().catch(() => undefined);
  if (entry === undefined || !goesOn()) return;
  const isUnanswered = () => {
    const search = currentSearch();
    return goesOn() && search !== null && !search.isAdmitted && search.error === null;
  };
  // A place at another table is about to give way to what the player waits for.
  if (entry && (!isUnanswered() || isForSameTable(currentSearch()?.params, entry)))
    return restoreSearch(entry);
  if (wasAdmitted) return endSearch();
  if (!isUnanswered()) return;
  // The request was lost, or its answer, or the news of a game.
  const answer = await fetchActiveGame().catch(() => null);
  if (!isUnanswered()) return;
  if (answer?.game) endSearch();
  else sendJoinRequest();
}
