import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { RANK_CARD_GRADIENTS, RANK_COLORS } from '../../utils/leagueRanks';
import type { LeagueStanding } from '../ranking/leagueStanding';
import { RankMedal } from '../ranking/RankMedal';
import { RankName } from '../ranking/RankName';

/** The player's league this month, and the one of the month before. */
export function CurrentLeagueCard({ standing }: { standing: LeagueStanding }) {
  const { rank, points, previousRank, previousRankMonth } = standing;
  const color = RANK_COLORS[rank];
  return (
    <Gradient colors={RANK_CARD_GRADIENTS[rank]} style={[styles.card, { borderColor: `${color}55` }]}>
      <RankMedal rank={rank} size={56} />
      <View style={styles.texts}>
        <Text style={styles.label}>Liga Atual</Text>
        <RankName rank={rank} style={styles.figure} />
        {previousRank && previousRankMonth ? (
          <View style={styles.previous}>
            <Text style={[styles.previousText, styles.month]}>{`${previousRankMonth}: `}</Text>
            <RankName rank={previousRank} style={[styles.previousText, styles.previousName]} />
          </View>
        ) : null}
      </View>
      <View style={styles.points}>
        <Text style={[styles.figure, { color }]}>{points}</Text>
        <Text style={styles.label}>pontos</Text>
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  texts: { flex: 1, minWidth: 0 },
  label: { color: '#E6E3D8', ...typeset.small },
  figure: { fontSize: 24, lineHeight: 29, fontWeight: '800', fontVariant: ['tabular-nums'] },
  previous: { flexDirection: 'row' },
  previousText: typeset.small,
  month: { color: '#E6E3D8' },
  previousName: { fontWeight: '700' },
  points: { alignItems: 'flex-end' },
});
