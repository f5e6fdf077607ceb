import { StyleSheet, View } from 'react-native';
import { Gradient } from '../Gradient';
import { CachedImage } from '../images/CachedImage';
import type { CachedImageSource } from '../images/planCachedImage';
import { AvatarBadgeOverlay } from './PlayerMarks';
import { Text } from '../Text';
import { colors } from '../tokens';
import { RANK_LABELS, knownLeagueRank } from '../../utils/leagueRanks';
import { RANK_RIM_GRADIENTS, rimThicknessForRank } from './leagueRims';
import { LeagueRimOrnaments } from './LeagueRimOrnaments';

interface TableRankedAvatarProps {
  source?: CachedImageSource;
  name: string;
  /** The league that is spoken. */
  rank?: string | null;
  /** The league whose rim is drawn; without one, the player's own. */
  frameRank?: string | null;
  /** 24 to 72. */
  size?: number;
  badge?: string | null;
}

/** A round portrait in the rim of its league, for places too small for the league's picture frame. */
export function TableRankedAvatar({
  source,
  name,
  rank,
  frameRank,
  size = 36,
  badge,
}: TableRankedAvatarProps) {
  const league = knownLeagueRank(rank);
  const frame = knownLeagueRank(frameRank ?? rank);
  const side = Math.min(72, Math.max(24, size));
  const thickness = rimThicknessForRank(frame);
  const [initial = '?'] = name.trim().toUpperCase();
  const length = side - 2 * thickness;
  const disc = { width: length, height: length, borderRadius: length / 2, backgroundColor: '#244632' };

  return (
    <View style={[styles.box, { width: side, height: side }]}>
      <Gradient
        accessible
        accessibilityRole="image"
        accessibilityLabel={`${name}, ${league ? `liga ${RANK_LABELS[league]}` : 'perfil'}`}
        colors={RANK_RIM_GRADIENTS[frame ?? 'NONE']}
        start={{ x: 0.15, y: 0 }}
        end={{ x: 0.85, y: 1 }}
        style={{ width: side, height: side, borderRadius: side / 2, padding: thickness }}
      >
        <CachedImage
          isCapturable
          source={source}
          accessible={false}
          style={disc}
          fallback={
            <View style={[disc, styles.noPicture]}>
              <Text style={[styles.initial, { fontSize: Math.round(side * 0.4) }]}>{initial}</Text>
            </View>
          }
        />
      </Gradient>
      {frame && <LeagueRimOrnaments rank={frame} side={side} />}
      <AvatarBadgeOverlay badge={badge} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 0 },
  noPicture: { alignItems: 'center', justifyContent: 'center' },
  initial: { color: colors.textPrimary, fontWeight: '900' },
});
