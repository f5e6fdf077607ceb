import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../../theme/Text';
import { normalizeRank, RANK_ACCENTS, RANK_COLORS, RANK_LABELS } from '../../utils/leagueRanks';

/** A league's name in its colour. */
export function RankName({ rank, style }: { rank?: string | null; style?: StyleProp<TextStyle> }) {
  const league = normalizeRank(rank);
  const accent = RANK_ACCENTS[league];
  return (
    <Text
      numberOfLines={1}
      style={[
        { color: RANK_COLORS[league] },
        accent && [styles.accented, { borderBottomColor: accent }],
        style,
      ]}
    >
      {RANK_LABELS[league]}
    </Text>
  );
}

// As wide as the name, whatever the parent does.
const styles = StyleSheet.create({ accented: { alignSelf: 'flex-start', borderBottomWidth: 2 } });
