import { useEffect, useState } from 'react';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { useTurnToSpeak } from '../../frame/useTurnToSpeak';
import { subscribeNotificationTaps } from '../../platform/pushNotifications';
import { api, apiPathSegment } from '../../services/api';
import { startPoll } from '../../services/startPoll';
import { useIsMatchOn } from '../../store/useIsMatchOn';
import { readAnnouncements, type Announcement } from './readAnnouncements';

const REFRESH_MS = 15_000;

/** Asks while the page is in front, and when a notification was tapped. */
function follow(load: () => void): () => void {
  load();
  const stopPoll = startPoll(load, { everyMs: REFRESH_MS });
  const stopTaps = subscribeNotificationTaps(load);
  return () => {
    stopPoll();
    stopTaps();
  };
}

async function reportClosed(id: string, expectedUserId: string): Promise<void> {
  try {
    await api.post(`/notifications/inbox/${apiPathSegment(id)}/seen`, { expectedUserId });
  } catch {
    // It comes back with the next page.
  }
}

/** What the house says on every page of the web app: one at a time, and never in the way of a match. */
export function usePageAnnouncements(playerId: string) {
  const [published, setPublished] = useState<readonly Announcement[]>([]);
  const [closed, setClosed] = useState<ReadonlySet<string>>(new Set());
  const place = useFocusedRoute()?.name;
  const first = published.find(({ id }) => !closed.has(id));
  const isPlaying = useIsMatchOn() || place === 'Game';
  const isShown = useTurnToSpeak(!isPlaying && first !== undefined);

  useEffect(() => {
    if (isPlaying) return undefined;
    let isOver = false;
    const load = async () => {
      try {
        const path = `/notifications/inbox?expectedUserId=${apiPathSegment(playerId)}`;
        const { data } = await api.get(path, { silentTransport: true });
        if (!isOver) setPublished(readAnnouncements(data));
      } catch {
        // The next question brings them.
      }
    };
    const stop = follow(() => void load());
    return () => {
      isOver = true;
      stop();
    };
  }, [playerId, isPlaying]);

  const close = () => {
    if (!first) return;
    setClosed(new Set([...closed, first.id]));
    void reportClosed(first.id, playerId);
  };

  // Closed is closed: there is nothing more to hide for good. And whoever reads it here wants to be told already.
  const announcement =
    isShown && first ? { ...first, canHideForever: false, invitesToPush: false } : undefined;
  return { announcement, close };
}
