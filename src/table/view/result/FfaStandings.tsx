import { StyleSheet, View } from 'react-native';
import { CachedImage } from '../../../theme/images/CachedImage';
import { Text } from '../../../theme/Text';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useIsLowWindow } from '../../../theme/useIsLowWindow';
import { TIGHT_WINDOW } from '../../results/MatchResultSurface';
import type { FfaResultRow } from '../../rules/ffaStandings';

export function FfaStandings({ rows }: { rows: readonly FfaResultRow[] }) {
  const isTight = useIsLowWindow(TIGHT_WINDOW);
  return (
    <View style={styles.standings}>
      {rows.map(({ userId, label, score, winner, left }) => (
        <View
          key={userId}
          accessible
          style={[styles.row, isTight && styles.tightRow, winner && styles.winnerRow]}
        >
          {winner && (
            <CachedImage
              source={require('../../../../assets/images/trofeu.png')}
              accessible={false}
              contentFit="contain"
              style={styles.trophy}
            />
          )}
          <Text
            numberOfLines={1}
            accessibilityLabel={winner ? `🏆 ${label}` : undefined}
            style={[styles.name, winner && styles.winner]}
          >
            {label}
            {left && ' · saiu'}
          </Text>
          <Text style={[styles.score, winner && styles.winner]}>{score}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  standings: { alignSelf: 'stretch', gap: 4 },
  row: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.34)',
  },
  tightRow: { height: 32 },
  winnerRow: { backgroundColor: 'rgba(250,204,21,0.14)' },
  // Nearer to the name than the score is.
  trophy: { width: 18, height: 18, marginRight: -6 },
  name: { flex: 1, color: colors.textPrimary, ...typeset.row, fontWeight: '600' },
  score: {
    color: colors.textPrimary,
    ...typeset.money,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  winner: { color: colors.gold },
});
