import { useState } from 'react';
import { apiPathSegment } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { useServerData } from '../../services/useServerData';
import {
  isTableOver,
  readTournamentSpectateView,
  type TournamentSpectateView,
} from './tournamentSpectateView';
import { tournamentPath } from '../tournamentRequests';

interface SpectatedTableState {
  /** Null until the server has shown it. */
  table: TournamentSpectateView | null;
  isGone: boolean;
}

/** What happens at a table, until its match is over. */
export function useSpectatedTable(tournamentId: string, gameId: string): SpectatedTableState {
  const [overId, setOverId] = useState('');
  const path = tournamentPath(tournamentId, `games/${apiPathSegment(gameId)}/spectate`);
  const { data: table, failure } = useServerData(path, readTournamentSpectateView, {
    everyMs: 2000,
    rests: overId === gameId,
    tellsOwnErrors: true,
  });
  if (table && isTableOver(table) && overId !== gameId) setOverId(gameId);
  return { table, isGone: httpStatus(failure) === 404 };
}
