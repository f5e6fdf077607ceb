import { useState } from 'react';
import { apiPathSegment } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { useServerData } from '../../services/useServerData';
import { isTableOver, readTournamentSpectateView } from './tournamentSpectateView';
import { tournamentPath } from '../tournamentRequests';

/** What happens at a table, until its match is over. */
export function useSpectatedTable(tournamentId: string, gameId: string) {
  const [overId, setOverId] = useState('');
  const path = tournamentPath(tournamentId, `games/${apiPathSegment(gameId)}/spectate`);
  const answer = useServerData(path, readTournamentSpectateView, {
    everyMs: 2000,
    rests: overId === gameId,
    tellsOwnErrors: true,
  });
  const { data: table, failure } = answer;
  if (table && isTableOver(table) && overId !== gameId) setOverId(gameId);
  return { answer, table, isGone: httpStatus(failure) === 404 };
}
