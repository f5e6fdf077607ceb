import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { RANK_CARD_GRADIENTS, RANK_COLORS } from '../../utils/leagueRanks';
import type { RankingPeriod } from './leagueApi';
import { bestLeagueLine, monthRewardLine, nextLeagueLine, type LeagueStanding } from './leagueStanding';
import { RankMedal } from './RankMedal';
import { RankName } from './RankName';

/** Where the player stands in the period. */
export function MyLeagueCard({ standing, period }: { standing: LeagueStanding; period: RankingPeriod }) {
  const { rank, position, points, previousRank } = standing;
  const color = RANK_COLORS[rank];
  const isMonth = period === 'month';
  const lines = [
    position === null ? null : `Sua posição: #${position.toLocaleString('pt-BR')}`,
    nextLeagueLine(standing),
  ];
  const quietLines = [bestLeagueLine(standing), isMonth ? monthRewardLine(standing) : null];
  return (
    <Gradient colors={RANK_CARD_GRADIENTS[rank]} style={[styles.card, { borderColor: `${color}55` }]}>
      <RankMedal rank={rank} size={56} />
      <View style={styles.texts}>
        <Text style={styles.period}>{`Minha Liga · ${isMonth ? 'este mês' : 'esta semana'}`}</Text>
        <RankName rank={rank} style={styles.name} />
        {lines.map(
          (line) =>
            line && (
              <Text key={line} style={styles.line}>
                {line}
              </Text>
            ),
        )}
        {quietLines.map(
          (line) =>
            line && (
              <Text key={line} style={[styles.line, styles.quiet]}>
                {line}
              </Text>
            ),
        )}
        {isMonth && previousRank && (
          <View style={styles.previous}>
            <Text style={[styles.line, styles.quiet]}>{'Mês anterior: '}</Text>
            <RankName rank={previousRank} style={styles.previousName} />
          </View>
        )}
      </View>
      <View style={styles.points}>
        <Text style={[styles.number, { color }]}>{points}</Text>
        <Text style={styles.period}>pontos</Text>
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  texts: { flex: 1, minWidth: 0 },
  period: { color: '#E6E3D8', ...typeset.small },
  name: typeset.title,
  line: { color: dark.text, ...typeset.small },
  quiet: { color: '#E0DFD6' },
  previous: { flexDirection: 'row' },
  previousName: { ...typeset.small, fontWeight: '700' },
  // Over the upper lines, which are short: the others have the whole width.
  points: { position: 'absolute', top: 12, right: 14, alignItems: 'flex-end' },
  number: { fontSize: 24, lineHeight: 29, fontWeight: '800', fontVariant: ['tabular-nums'] },
});
