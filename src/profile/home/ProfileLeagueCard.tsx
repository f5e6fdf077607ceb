import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { counted } from '../../utils/counted';
import { joinLastWords } from '../../utils/joinLastWords';
import { RANK_CARD_GRADIENTS, RANK_COLORS, RANK_LABELS } from '../../utils/leagueRanks';
import {
  bestLeagueLine,
  monthRewardLine,
  nextLeagueLine,
  type LeagueStanding,
} from '../ranking/leagueStanding';
import { LeagueWaves } from './LeagueWaves';
import { RankMedal } from '../ranking/RankMedal';

/** Where the player stands this month. */
export function ProfileLeagueCard({ standing }: { standing: LeagueStanding }) {
  const { rank, points } = standing;
  const color = RANK_COLORS[rank];
  const bestLeague = bestLeagueLine(standing);
  return (
    <Gradient colors={RANK_CARD_GRADIENTS[rank]} style={[styles.card, { borderColor: `${color}55` }]}>
      <LeagueWaves color={color} />
      <RankMedal rank={rank} size={44} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>{`Liga ${RANK_LABELS[rank]}`}</Text>
        <Text style={styles.line}>{`${counted(points, 'ponto', 'pontos')} este mês`}</Text>
        <Text style={styles.line}>{nextLeagueLine(standing) ?? 'Você está na liga máxima!'}</Text>
        <Text style={[styles.line, styles.quiet]}>{joinLastWords(monthRewardLine(standing))}</Text>
        {bestLeague && <Text style={[styles.line, styles.quiet]}>{bestLeague}</Text>}
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    overflow: 'hidden',
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  texts: { flex: 1, minWidth: 0 },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  line: { marginTop: 1, color: dark.text, ...typeset.hint },
  quiet: { color: '#DDE3DC' },
});
