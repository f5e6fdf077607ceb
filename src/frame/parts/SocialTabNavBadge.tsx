import { socialNavBadgeVisible } from '../model/socialUnreadRules';
import { useSocialUnreadStore } from '../socialUnread.store';
import { NavNotificationDot } from './NavNotificationDot';

export function SocialTabNavBadge({ active }: { active: string }) {
  const isVisible = useSocialUnreadStore(({ unseenChat, unseenWall }) =>
    socialNavBadgeVisible(active, unseenChat, unseenWall),
  );
  return isVisible ? <NavNotificationDot /> : null;
}
