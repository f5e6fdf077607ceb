import { StyleSheet, View } from 'react-native';
import { CachedImage } from '../../theme/images/CachedImage';
import { normalizeRank, RANK_ACCENTS, type LeagueRank } from '../../utils/leagueRanks';

const MEDALS: Record<LeagueRank, number> = {
  BRONZE: require('../../../assets/profile/ranks/bronze.png'),
  SILVER: require('../../../assets/profile/ranks/silver.png'),
  GOLD: require('../../../assets/profile/ranks/gold.png'),
  PLATINUM: require('../../../assets/profile/ranks/platinum.png'),
  DIAMOND: require('../../../assets/profile/ranks/diamond.png'),
  MASTER: require('../../../assets/profile/ranks/master.png'),
};

interface RankMedalProps {
  rank?: string | null;
  size?: number;
}

/** A league's emblem. */
export function RankMedal({ rank, size = 48 }: RankMedalProps) {
  const league = normalizeRank(rank);
  const accent = RANK_ACCENTS[league];
  const picture = (
    <CachedImage
      source={MEDALS[league]}
      accessible={false}
      contentFit="contain"
      style={{ width: size, height: size }}
    />
  );
  if (!accent) return picture;
  return (
    <View style={[styles.box, { width: size, height: size }]}>
      {picture}
      <View
        style={[
          styles.bar,
          {
            width: Math.max(6, Math.round(size * 0.34)),
            height: Math.max(2, Math.round(size * 0.08)),
            backgroundColor: accent,
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  bar: { position: 'absolute', bottom: 0, borderRadius: 999, pointerEvents: 'none' },
});
