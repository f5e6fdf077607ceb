import { useServerData, type ServerData } from '../../services/useServerData';
import { readTournamentCatalog, type TournamentCatalogReply } from '../../store/tournamentRecord';
import { useTournamentNews } from './useTournamentNews';

interface ListTimes {
  /** Nothing is asked meanwhile. */
  rests: boolean;
  /** Without it only the server's news are followed. */
  everyMs?: number;
  /** As of `useServerData`. */
  tellsOwnErrors?: boolean;
}

/** One of the lobby's lists, as fresh as the server's news of it. */
export function useTournamentList(path: string, times: ListTimes): ServerData<TournamentCatalogReply> {
  const { rests } = times;
  const list = useServerData(path, readTournamentCatalog, times);
  useTournamentNews(!rests, (overId) => {
    if (list.data?.tournaments.some(({ id }) => id === overId))
      list.hold({ ...list.data, tournaments: list.data.tournaments.filter(({ id }) => id !== overId) });
    void list.reload();
  });
  return list;
}
