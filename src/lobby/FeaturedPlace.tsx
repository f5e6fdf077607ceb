import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTrophy } from '../theme/icons';
import { LoadFailure } from '../theme/LoadState';
import { keptHeight, rememberHeight } from '../theme/placeHeights';
import { Text } from '../theme/Text';
import { dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { shownRoomsState, useLobbyStore } from './lobby.store';

/** Of a heading and one card. */
export const FEATURED_PLACE = { name: 'lobby-featured', firstHeight: 182 };

export const FeaturedHeading = () => (
  <View style={styles.heading}>
    <IconTrophy size={19} strokeWidth={2.2} color={dark.textSecond} />
    {/* Of a part: the lobby itself begins with its first control. */}
    <Text accessibilityRole="header" aria-level={2} style={styles.title}>
      Torneios em destaque
    </Text>
  </View>
);

interface FeaturedPlaceProps {
  /** There are none: only their room stays, for this visit. */
  isEmpty?: boolean;
  /** After a failure. */
  onRetry?: () => void;
}

/**
 * The featured tournaments come after the tables, which must not move under a finger: there is as much room as last time,
 * also while there is none.
 */
export function FeaturedPlace({ isEmpty = false, onRetry }: FeaturedPlaceProps) {
  const areTablesMissing = useLobbyStore((state) => shownRoomsState(state) === 'error');
  const [height] = useState(() => keptHeight(FEATURED_PLACE));
  useEffect(() => {
    if (isEmpty) rememberHeight(FEATURED_PLACE.name, 0);
  }, [isEmpty]);
  if (height === 0 || areTablesMissing) return null;
  if (isEmpty) return <View style={{ height }} />;
  return (
    <View style={[styles.section, { height }]}>
      <FeaturedHeading />
      {onRetry ? (
        <LoadFailure isLow text="Não foi possível carregar os torneios." onRetry={onRetry} />
      ) : (
        <View style={styles.card}>
          <View style={styles.tile} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  card: {
    flex: 1,
    alignItems: 'flex-end',
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  tile: {
    flex: 1,
    width: 105,
    borderRadius: radius.md,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.24)',
  },
});
