import { useEffect, useState } from 'react';
import { api } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { isApiRateLimited } from '../../services/rateLimit';
import { useServerData } from '../../services/useServerData';
import { asList, asRecord } from '../../utils/readFields';
import { readTournamentBracket } from '../bracket/tournamentBracket';
import { WAITING_BRACKET_POLL } from '../model/tournamentPolls';
import { summaryOfBracket, summaryOfListed } from './waitingRoom';
import { readTournament, type TournamentRecord } from '../../store/tournamentRecord';
import { tournamentDataPath } from '../tournamentRequests';

async function findListed(tournamentId: string): Promise<TournamentRecord | null> {
  const { data } = await api.get('/game/tournaments', { silentTransport: true });
  const records = asList(asRecord(data).tournaments).map(readTournament);
  return records.find((record) => record?.id === tournamentId) ?? null;
}

/** The tournament and its players. While there is no bracket, the list of tournaments tells a part of it. */
export function useWaitingSummary(tournamentId: string) {
  const {
    data: bracket,
    failure,
    reload,
  } = useServerData(tournamentDataPath(tournamentId, 'bracket'), readTournamentBracket, WAITING_BRACKET_POLL);
  const [listed, setListed] = useState<TournamentRecord | null>(null);
  const isMissing = bracket === null && failure !== null;

  useEffect(() => {
    if (!isMissing || httpStatus(failure) === 429 || isApiRateLimited()) return undefined;
    let isWanted = true;
    findListed(tournamentId)
      .then((found) => isWanted && found && setListed(found))
      .catch(() => undefined);
    return () => {
      isWanted = false;
    };
  }, [isMissing, failure, tournamentId]);

  return {
    summary: bracket ? summaryOfBracket(bracket.tournament) : listed && summaryOfListed(listed),
    players: bracket?.players ?? null,
    /** ISO time. */
    effectiveStart: bracket?.tournament.effective_starts_at,
    reload,
  };
}
