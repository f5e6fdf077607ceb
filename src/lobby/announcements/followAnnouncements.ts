import { invitesToPush } from '../../notifications/devicePush';
import { subscribeAppState } from '../../platform/appState';
import { api } from '../../services/api';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { signedInUserId } from '../../store/auth.store';
import { loadHiddenAnnouncements } from './hiddenAnnouncements';
import { readAnnouncements, type Announcement } from './readAnnouncements';

const ANNOUNCEMENT_REFRESH_DEBOUNCE_MS = 2000;

type Take = (fetched: Announcement[], hidden: ReadonlySet<string>) => void;

/** Fetches the announcements, and again whenever there may be new ones. */
export function followAnnouncements(take: Take): () => void {
  let refreshedAt = Date.now();

  const load = async () => {
    try {
      const { data } = await api.get('/game/announcements', { tellsOwnErrors: true });
      const all = readAnnouncements(data);
      const withInvites = all.some((item) => item.invitesToPush) && (await invitesToPush(signedInUserId()));
      const offered = all.filter((item) => withInvites || !item.invitesToPush);
      take(offered, await loadHiddenAnnouncements());
    } catch {
      // The next occasion brings them.
    }
  };

  /** A phone that wakes up comes to the front and connects at nearly the same time. */
  const refresh = () => {
    if (Date.now() - refreshedAt < ANNOUNCEMENT_REFRESH_DEBOUNCE_MS) return;
    refreshedAt = Date.now();
    void load();
  };

  void load();
  const stopAppState = subscribeAppState((state) => {
    if (state === 'active') refresh();
  });
  const stopSocket = observeSocketEvents({
    'announcement:new': () => void load(),
    connect: refresh,
  });
  return () => {
    stopAppState();
    stopSocket();
  };
}
