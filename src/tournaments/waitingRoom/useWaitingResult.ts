import { useEffect } from 'react';
import { useServerData } from '../../services/useServerData';
import { WAITING_RESULT_POLL } from '../model/tournamentPolls';
import { endOfWaiting } from './waitingRoom';
import { readTournamentMyResult } from '../result/tournamentMyResult';
import { tournamentDataPath } from '../tournamentRequests';
import { buildTournamentResultParams, showTournamentResult } from '../tournamentResult';

interface WaitingResultOptions {
  hasBegun: boolean;
  isCancelled: boolean;
  cancel: (text: string) => void;
}

/** How the player stands: asked once when the room opens, and again and again from the start on. */
export function useWaitingResult(
  tournamentId: string,
  { hasBegun, isCancelled, cancel }: WaitingResultOptions,
) {
  const { data: result } = useServerData(
    isCancelled ? null : tournamentDataPath(tournamentId, 'my-result'),
    readTournamentMyResult,
    hasBegun ? WAITING_RESULT_POLL : undefined,
  );

  useEffect(() => {
    const end = result && endOfWaiting(result);
    if (!end) return;
    if (end === 'result') showTournamentResult(buildTournamentResultParams(tournamentId, result));
    else cancel(end.cancellation);
  }, [result, tournamentId, cancel]);

  return result;
}
