import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { RANK_COLORS, RANK_LABELS } from '../../utils/leagueRanks';
import {
  bestLeagueLine,
  monthRewardLine,
  nextLeagueLine,
  type LeagueStanding,
} from '../model/leagueStanding';
import { LeagueSurface } from './LeagueSurface';
import { LeagueWaves } from './LeagueWaves';
import { RankMedal } from './RankMedal';

/** Where the player stands this month. */
export function ProfileLeagueCard({ standing }: { standing: LeagueStanding }) {
  const { rank, points } = standing;
  const color = RANK_COLORS[rank];
  const bestLeague = bestLeagueLine(standing);
  return (
    <LeagueSurface rank={rank}>
      <LeagueWaves color={color} />
      <RankMedal rank={rank} size={44} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>{`Liga ${RANK_LABELS[rank]}`}</Text>
        <Text style={styles.line}>{`${points} pontos este mês`}</Text>
        <Text style={styles.line}>{nextLeagueLine(standing) ?? 'Você está na liga máxima!'}</Text>
        <Text style={[styles.line, styles.quiet]}>{monthRewardLine(standing)}</Text>
        {bestLeague && <Text style={[styles.line, styles.quiet]}>{bestLeague}</Text>}
      </View>
    </LeagueSurface>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, minWidth: 0 },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  line: { marginTop: 1, color: dark.text, ...typeset.hint },
  quiet: { color: '#DDE3DC' },
});
