import { useState } from 'react';
import type { PollTimes } from '../../services/startPoll';
import { useServerData } from '../../services/useServerData';
import { readTournamentLive, type TournamentLiveData } from './liveTables';
import { LIVE_POLL } from '../model/tournamentPolls';
import { tournamentDataPath } from '../tournamentRequests';

/** The tables of the round, asked again and again while the screen is in front and `isOn`. The last answer stays. */
export function useTournamentLive(
  tournamentId: string,
  isOn: boolean,
  times: PollTimes = LIVE_POLL,
): TournamentLiveData | null {
  const { data } = useServerData(
    isOn ? tournamentDataPath(tournamentId, 'live') : null,
    readTournamentLive,
    times,
  );
  const [last, setLast] = useState(data);
  if (data && data !== last) setLast(data);
  return data ?? last;
}
