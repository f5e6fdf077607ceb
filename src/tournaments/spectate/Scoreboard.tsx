import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { groupTableTeams, teamLabel } from './liveTables';
import { isTableOver, type TournamentSpectateView } from './tournamentSpectateView';

function factsOf(table: TournamentSpectateView): string[] {
  const { targetScore, handNumber, boneyardCount } = table;
  return [
    targetScore ? `Até ${targetScore} pts` : '',
    handNumber ? `Mão ${handNumber}` : '',
    boneyardCount && !isTableOver(table) ? `Dorme: ${boneyardCount}` : '',
  ].filter(Boolean);
}

export const Scoreboard = ({ table }: { table: TournamentSpectateView }) => (
  <View style={styles.board}>
    <View style={styles.teams}>
      {groupTableTeams(table.seats, table.scores, table).map(({ team, players, score, winner }, index) => (
        <Fragment key={team}>
          {index > 0 && (
            <Text aria-hidden style={styles.times}>
              ×
            </Text>
          )}
          <View accessible style={styles.team}>
            <Text style={[styles.score, winner && styles.winner]}>{score ?? 0}</Text>
            <Text numberOfLines={1} style={styles.name}>
              {teamLabel(players)}
            </Text>
          </View>
        </Fragment>
      ))}
    </View>
    <View style={styles.facts}>
      {factsOf(table).map((fact) => (
        <Text key={fact} style={styles.fact}>
          {fact}
        </Text>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  board: {
    gap: 5,
    paddingTop: 8,
    paddingBottom: 7,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  teams: { flexDirection: 'row' },
  team: { flex: 1, minWidth: 0, alignItems: 'center' },
  score: {
    color: dark.text,
    fontSize: 24,
    lineHeight: 28,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  winner: { color: colors.gold },
  name: { color: dark.textQuiet, ...typeset.small, fontWeight: '600' },
  times: { color: dark.textSecond, ...typeset.money, lineHeight: 28 },
  facts: { flexDirection: 'row', justifyContent: 'center', gap: 14 },
  fact: { color: dark.textSecond, ...typeset.small, fontVariant: ['tabular-nums'] },
});
