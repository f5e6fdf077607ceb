import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { normalizeRank, type LeagueRank } from '../../utils/leagueRanks';

/** Clear over the disc in their middle. */
const FRAMES: Record<LeagueRank, ImageSourcePropType> = {
  BRONZE: require('../../../assets/profile/ranks/frame-bronze.png'),
  SILVER: require('../../../assets/profile/ranks/frame-silver.png'),
  GOLD: require('../../../assets/profile/ranks/frame-gold.png'),
  PLATINUM: require('../../../assets/profile/ranks/frame-platinum.png'),
  DIAMOND: require('../../../assets/profile/ranks/frame-diamond.png'),
  MASTER: require('../../../assets/profile/ranks/frame-master.png'),
};
const DISC_SHARE = 0.52;
const MASTER_SCALE = 0.82;

interface RankedAvatarProps {
  /** Undefined while nobody knows it: the portrait has no frame yet. */
  rank: string | null | undefined;
  size?: number;
  /** A bought figure on a bought ground. */
  avatarUrl?: string | null;
  backgroundUrl?: string | null;
  /** Both in one picture, for who has no figure of their own. */
  uri?: string | null;
  /** What is read aloud. */
  fallbackLetter?: string;
  style?: StyleProp<ViewStyle>;
}

/** A large portrait in the picture frame of its league. */
export function RankedAvatar({
  rank,
  size = 160,
  avatarUrl,
  backgroundUrl,
  uri,
  fallbackLetter = '?',
  style,
}: RankedAvatarProps) {
  const league = normalizeRank(rank);
  const disc = Math.round(size * DISC_SHARE);
  const inset = Math.round((size - disc) / 2);
  const frame = size * (league === 'MASTER' ? MASTER_SCALE : 1);
  const frameInset = (size - frame) / 2;
  return (
    <View style={[{ width: size, height: size }, style]}>
      <View style={[styles.layer, { left: inset, top: inset }]}>
        <AvatarAppearance
          size={disc}
          avatarUrl={avatarUrl}
          backgroundUrl={backgroundUrl}
          composedUrl={avatarUrl ? null : uri}
          accessibilityLabel={fallbackLetter}
        />
      </View>
      {rank !== undefined && (
        <View style={[styles.layer, styles.frame, { left: frameInset, top: frameInset }]}>
          <Image source={FRAMES[league]} resizeMode="contain" style={{ width: frame, height: frame }} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute' },
  frame: { pointerEvents: 'none' },
});
