import { useServerData, type ServerData } from '../../services/useServerData';
import { readTournamentCatalog, type TournamentCatalogReply } from '../tournamentRecord';
import { useTournamentNews } from './useTournamentNews';

const REFRESH_MS = 15_000;

/** One of the lobby's lists, as fresh as the server's news of it. While it `rests` nothing is asked. */
export function useTournamentList(path: string, rests: boolean): ServerData<TournamentCatalogReply> {
  const list = useServerData(path, readTournamentCatalog, { everyMs: REFRESH_MS, rests });
  useTournamentNews(!rests, (overId) => {
    if (list.data?.tournaments.some(({ id }) => id === overId))
      list.hold({ ...list.data, tournaments: list.data.tournaments.filter(({ id }) => id !== overId) });
    void list.reload();
  });
  return list;
}
