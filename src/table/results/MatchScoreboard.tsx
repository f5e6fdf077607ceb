import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { TeamScoreRow } from './teamScoreRows';

const Side = ({ score, label, winner, mine }: TeamScoreRow) => (
  <View accessible style={styles.side}>
    <Text style={[styles.score, winner && styles.winner]}>{score}</Text>
    <Text numberOfLines={2} style={[styles.label, mine && styles.mine]}>
      {label}
    </Text>
  </View>
);

/** Two sides face each other; any other number has no board. */
export function MatchScoreboard({ rows }: { rows: readonly TeamScoreRow[] }) {
  if (rows.length !== 2) return null;
  const [left, right] = rows;
  return (
    <View style={styles.board}>
      <Side {...left} />
      <Text aria-hidden style={styles.times}>
        ×
      </Text>
      <Side {...right} />
    </View>
  );
}

const styles = StyleSheet.create({
  board: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingTop: 4,
    paddingBottom: 2,
  },
  side: { flex: 1, alignItems: 'center' },
  score: {
    color: colors.textPrimary,
    fontSize: 32,
    lineHeight: 38,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  winner: { color: colors.gold },
  label: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  mine: { color: colors.textPrimary, fontWeight: '700' },
  times: { color: dark.textSecond, fontSize: typeset.title.fontSize, lineHeight: 38 },
});
