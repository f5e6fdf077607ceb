import { useEffect, useState } from 'react';
import { subscribeAppState } from '../../platform/appState';
import { api, apiPathSegment } from '../../services/api';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { useAuthStore } from '../../store/auth.store';
import { readPrizeNotice, type TournamentPrizeNotice } from './prizeNotice';

const markSeen = async ({ id }: TournamentPrizeNotice): Promise<void> => {
  await api.post(`/game/tournaments/notices/${apiPathSegment(id)}/seen`).catch(() => undefined);
};

/** The next prize to tell of, asked for at the start, on each return to the app, and when an event is off. */
export function useTournamentPrizeNotice() {
  const accessToken = useAuthStore((state) => state.accessToken);
  const [notice, setNotice] = useState<TournamentPrizeNotice | null>(null);

  useEffect(() => {
    if (!accessToken) return undefined;
    let isOver = false;
    const load = async () => {
      const { data } = await api.get('/game/tournaments/notices/unseen').catch(() => ({ data: null }));
      const next = readPrizeNotice(data);
      if (isOver || !next) return;
      setNotice(next);
      void markSeen(next);
    };
    void load();
    const stops = [
      subscribeAppState((state) => {
        if (state === 'active') void load();
      }),
      observeSocketEvents({ 'tournament:cancelled': () => void load() }),
    ];
    return () => {
      isOver = true;
      stops.forEach((stop) => stop());
      setNotice(null);
    };
  }, [accessToken]);

  const close = () => {
    if (notice) void markSeen(notice);
    setNotice(null);
  };
  return { notice, close };
}
