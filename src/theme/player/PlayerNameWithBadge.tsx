import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../Text';
import { typeset } from '../typeset';
import { GlowName } from './GlowName';
import { COSMETIC_COLOR, VerifiedBadge, VipCapsule } from './PlayerMarks';
import { PodiumBrooches } from './PodiumBrooches';
import { visiblePodiumHonors, type PodiumHonor } from './podiumHonors';
import { usePodiumNow } from './usePodiumNow';

export const NAME_ROW_MIN_HEIGHT = 24;
export const COMPACT_NAME_ROW_MIN_HEIGHT = 16;
const BROOCH_SIZE = 18;

interface PlayerNameWithBadgeProps {
  name: string;
  badge?: string | null;
  vip?: boolean;
  verified?: boolean;
  nameGlow?: string | null;
  nameStyle?: StyleProp<TextStyle>;
  badgeStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  podiumHonors?: readonly PodiumHonor[];
  /** Server time minus device time. */
  serverOffsetMs?: number;
  /** Where the brooches stand: behind the name or under it. */
  podiumLayout?: 'inline' | 'below';
}

export function PlayerNameWithBadge({
  name,
  badge,
  vip = false,
  verified = false,
  nameGlow,
  nameStyle,
  badgeStyle,
  numberOfLines = 1,
  podiumHonors = [],
  serverOffsetMs = 0,
  podiumLayout = 'inline',
}: PlayerNameWithBadgeProps) {
  const isBelow = podiumLayout === 'below';
  const now = usePodiumNow(serverOffsetMs, isBelow && podiumHonors.length > 0);
  const brooches = (
    <PodiumBrooches honors={podiumHonors} serverOffsetMs={serverOffsetMs} size={BROOCH_SIZE} />
  );

  const row = (
    <View style={[styles.row, isBelow && styles.narrow]}>
      {badge?.trim() ? (
        <View style={styles.badge}>
          <Text numberOfLines={1} style={[styles.badgeText, badgeStyle]}>
            {badge.trim()}
          </Text>
        </View>
      ) : null}
      <GlowName
        name={name}
        glow={nameGlow}
        numberOfLines={numberOfLines}
        isTight={isBelow}
        style={nameStyle}
      />
      <VerifiedBadge verified={verified} />
      {vip && <VipCapsule />}
      {!isBelow && brooches}
    </View>
  );

  if (!isBelow) return row;
  return (
    <>
      {row}
      {visiblePodiumHonors(podiumHonors, now).length > 0 && <View style={styles.below}>{brooches}</View>}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: NAME_ROW_MIN_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    width: '100%',
    overflow: 'hidden',
  },
  // What does not fit beside the name goes below it.
  narrow: {
    minHeight: COMPACT_NAME_ROW_MIN_HEIGHT,
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: 0,
  },
  badge: {
    flexShrink: 0,
    maxWidth: 28,
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderRadius: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(250,204,21,0.45)',
    backgroundColor: 'rgba(250,204,21,0.18)',
  },
  badgeText: { color: COSMETIC_COLOR, ...typeset.tiny, fontWeight: '900', textAlign: 'center' },
  below: { height: 24, alignItems: 'center', justifyContent: 'center' },
});
