import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTrophy } from '../theme/icons';
import { LoadFailure } from '../theme/LoadState';
import { Text } from '../theme/Text';
import { dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { heldFeaturedHeight } from './featuredHeight';
import { shownRoomsState, useLobbyStore } from './lobby.store';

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
  /** Why it is empty. */
  text?: string;
  /** After a failure. */
  onRetry?: () => void;
}

/**
 * The featured tournaments come after the tables, which must not move under a finger: there is as much room as last time,
 * also while there is none.
 */
export function FeaturedPlace({ text, onRetry }: FeaturedPlaceProps) {
  const areTablesMissing = useLobbyStore((state) => shownRoomsState(state) === 'error');
  const [height] = useState(heldFeaturedHeight);
  if (height === 0 || areTablesMissing) return null;
  return (
    <View style={[styles.section, { height }]}>
      <FeaturedHeading />
      {text && onRetry ? (
        <LoadFailure isLow text={text} onRetry={onRetry} />
      ) : (
        <View style={styles.card}>
          <Text style={styles.text}>{text}</Text>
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
    flexDirection: 'row',
    gap: 10,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  text: { flex: 1, alignSelf: 'center', color: dark.textSecond, ...typeset.hint },
  tile: {
    width: 105,
    borderRadius: radius.md,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.24)',
  },
});
