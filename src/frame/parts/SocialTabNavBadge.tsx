import { socialNavBadgeVisible } from '../model/socialUnreadRules';
import { NavNotificationDot } from '../NavNotificationDot';
import { useSocialUnreadStore } from '../socialUnread.store';

export function SocialTabNavBadge({ active }: { active: string }) {
  const isVisible = useSocialUnreadStore(({ unseenChat, unseenWall }) =>
    socialNavBadgeVisible(active, unseenChat, unseenWall),
  );
  return isVisible ? <NavNotificationDot /> : null;
}
