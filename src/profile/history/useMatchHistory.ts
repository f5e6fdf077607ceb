import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api, apiPathSegment } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import {
  readMatchHistoryPage,
  readMatchHistoryRecord,
  withFirstPage,
  withNextPage,
  type MatchHistory,
  type MatchHistoryPage,
} from './matchHistory';

const pagePath = (page: number) => `/game/history?page=${page}`;

const NOTHING: MatchHistory = { games: [], hasMore: false, page: 0 };

const AT_ITS_PLACE = { remembers: true, tellsOwnErrors: true };

/** The player's matches, newest first; older ones follow as the player scrolls. */
export function useMatchHistory() {
  const newest = useServerData(pagePath(1), readMatchHistoryPage, AT_ITS_PLACE);
  const [history, setHistory] = useState(NOTHING);
  const [joined, setJoined] = useState<MatchHistoryPage | null>(null);
  if (newest.data !== joined) {
    setJoined(newest.data);
    // Another question, as for another player or with a filter, has no answer yet: the list begins anew.
    setHistory(newest.data ? withFirstPage(history, newest.data) : NOTHING);
  }

  const { isBusy, run } = useSingleRequest();
  const [hasFailed, setHasFailed] = useState(false);
  const askForMore = () =>
    run(
      async () => {
        setHasFailed(false);
        if (newest.failure) await newest.reload();
        const reply = await api.get(pagePath(history.page + 1));
        const page = readMatchHistoryPage(reply.data);
        // The list may have begun anew meanwhile.
        setHistory((known) => (known.page === history.page ? withNextPage(known, page) : known));
      },
      () => setHasFailed(true),
    );

  return {
    newest,
    games: history.games,
    hasMore: history.hasMore,
    isLoadingMore: isBusy,
    hasFailed: hasFailed || newest.failure !== null,
    askForMore,
  };
}

/** No request goes out for an id that no match can have. */
function recordPath(gameId: string | undefined): string | null {
  try {
    return `/game/history/${apiPathSegment(gameId)}`;
  } catch {
    return null;
  }
}

/** Null when there can be none. */
export function useMatchHistoryRecord(gameId: string | undefined) {
  const path = recordPath(gameId);
  const record = useServerData(path, readMatchHistoryRecord, AT_ITS_PLACE);
  return path === null ? null : record;
}
