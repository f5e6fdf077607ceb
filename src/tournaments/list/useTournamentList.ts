import { useServerData, type ServerData } from '../../services/useServerData';
import { readTournamentCatalog, type TournamentCatalogReply } from '../../store/tournamentRecord';
import { useTournamentNews } from './useTournamentNews';

interface ListOptions {
  /** Nothing is asked meanwhile. */
  rests: boolean;
  /** As of `useServerData`. */
  tellsOwnErrors?: boolean;
  /** Without it only the server's news are followed. */
  everyMs?: number;
}

/** One of the lobby's lists, as fresh as the server's news of it. */
export function useTournamentList(path: string, options: ListOptions): ServerData<TournamentCatalogReply> {
  const list = useServerData(path, readTournamentCatalog, options);
  useTournamentNews(!options.rests, (overId) => {
    if (list.data?.tournaments.some(({ id }) => id === overId))
      list.hold({ ...list.data, tournaments: list.data.tournaments.filter(({ id }) => id !== overId) });
    void list.reload();
  });
  return list;
}
