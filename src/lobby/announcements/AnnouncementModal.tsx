import { AnnouncementDialog } from './AnnouncementDialog';
import { useAnnouncements } from './useAnnouncements';

/** What the house has to say, over the lobby. It waits while `isHeld`. */
export const AnnouncementModal = ({ isHeld = false }: { isHeld?: boolean }) => (
  <AnnouncementDialog {...useAnnouncements(isHeld)} />
);
