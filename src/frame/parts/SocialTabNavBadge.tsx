import { NavNotificationDot } from '../NavNotificationDot';
import { useSocialUnreadStore } from '../socialUnread.store';
import { socialNavBadgeVisible } from '../socialUnreadRules';

export function SocialTabNavBadge({ active }: { active: string }) {
  const isVisible = useSocialUnreadStore(({ unseenChat, unseenWall }) =>
    socialNavBadgeVisible(active, unseenChat, unseenWall),
  );
  return isVisible ? <NavNotificationDot /> : null;
}
