import { Image } from 'react-native';
import { achievementBadgeSource } from './achievementEmblems';

interface AchievementEmblemProps {
  /** The achievement's key. */
  id: string;
  unlocked: boolean;
  size?: number;
}

/** Decoration: the title says beside it what the tile shows. */
export const AchievementEmblem = ({ id, unlocked, size = 48 }: AchievementEmblemProps) => (
  <Image
    source={achievementBadgeSource(id, unlocked)}
    style={{ width: size, height: size }}
    accessible={false}
    importantForAccessibility="no"
    aria-hidden
  />
);
