import { useSettingsStore } from '../store/settings.store';
import { AnnouncementDialog } from './announcements/AnnouncementDialog';
import { usePageAnnouncements } from './announcements/usePageAnnouncements';

const PageAnnouncements = ({ playerId }: { playerId: string }) => (
  <AnnouncementDialog {...usePageAnnouncements(playerId)} />
);

/** For players who want to be told. */
export const GlobalWebNotifications = ({ playerId }: { playerId: string }) =>
  useSettingsStore(({ notificationsEnabled }) => notificationsEnabled) ? (
    <PageAnnouncements playerId={playerId} />
  ) : null;
