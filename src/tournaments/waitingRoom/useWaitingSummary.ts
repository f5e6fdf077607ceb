import { useEffect, useState } from 'react';
import { httpStatus } from '../../services/apiErrors';
import { isApiRateLimited } from '../../services/rateLimit';
import { useServerData } from '../../services/useServerData';
import { useTournamentCatalogStore } from '../../store/tournamentCatalog.store';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { readTournamentBracket } from '../bracket/tournamentBracket';
import { WAITING_BRACKET_POLL } from '../model/tournamentPolls';
import { fetchListedTournament, tournamentDataPath } from '../tournamentRequests';
import { summaryOf } from './waitingRoom';

const POLL = { ...WAITING_BRACKET_POLL, tellsOwnErrors: true };

/**
 * The tournament and its players. While there is no bracket, the list of tournaments tells a part of it. `movedTo` is a
 * start that was told since the room has opened.
 */
export function useWaitingSummary(tournamentId: string, movedTo?: string) {
  const bracket = useServerData(tournamentDataPath(tournamentId, 'bracket'), readTournamentBracket, POLL);
  const { data, failure, hold, reload } = bracket;
  /** Null once the list has been asked and has none. */
  const [listed, setListed] = useState<TournamentRecord | null | undefined>(() =>
    useTournamentCatalogStore.getState().tournaments.find(({ id }) => id === tournamentId),
  );
  useEffect(() => {
    if (movedTo)
      hold(
        (known) => known && { ...known, tournament: { ...known.tournament, effective_starts_at: movedTo } },
      );
  }, [movedTo, hold]);
  const isMissing = data === null && failure !== null;

  useEffect(() => {
    if (!isMissing || httpStatus(failure) === 429 || isApiRateLimited()) return undefined;
    let isWanted = true;
    fetchListedTournament(tournamentId)
      .then((found) => isWanted && setListed(found))
      .catch(() => undefined);
    return () => {
      isWanted = false;
    };
  }, [isMissing, failure, tournamentId]);

  const tournament = data?.tournament ?? listed;
  return {
    bracket,
    /** The service knows of no such tournament. */
    isNone: !tournament && listed === null && httpStatus(failure) === 404,
    summary: tournament ? summaryOf(tournament) : null,
    players: data?.players ?? null,
    /** ISO time, after any extension. */
    startsAt: data ? (data.tournament.effective_starts_at ?? data.tournament.starts_at) : movedTo,
    reload,
  };
}
