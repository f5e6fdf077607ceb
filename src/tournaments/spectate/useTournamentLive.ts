import { useState } from 'react';
import type { PollTimes } from '../../services/startPoll';
import { useServerData } from '../../services/useServerData';
import { readTournamentLive, type TournamentLiveData } from './liveTables';
import { LIVE_POLL } from '../model/tournamentPolls';
import { tournamentDataPath } from '../tournamentRequests';

interface TournamentTables {
  live: TournamentLiveData | null;
  /** The first answer has yet to come. */
  isAwaited: boolean;
}

/** The tables of the round, asked again and again while the screen is in front and `isOn`. The last answer stays. */
export function useTournamentLive(
  tournamentId: string,
  isOn: boolean,
  times: PollTimes = LIVE_POLL,
): TournamentTables {
  const path = isOn ? tournamentDataPath(tournamentId, 'live') : null;
  const { data, failure } = useServerData(path, readTournamentLive, times);
  const [last, setLast] = useState(data);
  if (data && data !== last) setLast(data);
  const live = data ?? last;
  return { live, isAwaited: path !== null && live === null && failure === null };
}
