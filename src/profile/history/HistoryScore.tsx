import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { GroupTitle } from '../../theme/RowGroup';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { MatchHistoryRecord } from './matchHistory';
import { HistoryPlayers } from './HistoryPlayers';

const Side = ({ team, points }: { team: number; points: number }) => (
  <View style={styles.side}>
    <Text style={styles.team}>{`Time ${team}`}</Text>
    <Text style={styles.points}>{points}</Text>
  </View>
);

/** Two sides on the halves of a tile; players on their own in rows. */
export function HistoryScore({ match: { mode, scores, seats } }: { match: MatchHistoryRecord }) {
  if (!scores) return null;
  const pointsOf = (team: number) => scores[team] ?? 0;
  if (mode === 'FFA_4P')
    return (
      <HistoryPlayers
        title="Placar"
        players={seats.map(({ player }) => player)}
        points={seats.map(({ team }) => pointsOf(team))}
      />
    );
  return (
    <View>
      <GroupTitle>Placar</GroupTitle>
      <View accessible accessibilityLabel={`Time 1: ${pointsOf(1)} · Time 2: ${pointsOf(2)}`}>
        <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
          <Side team={1} points={pointsOf(1)} />
          <TileGroove inset={10} pinSize={9} />
          <Side team={2} points={pointsOf(2)} />
        </IvoryTile>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { height: 78, flexDirection: 'row', marginBottom: 3, borderRadius: 12 },
  side: { flex: 1, alignItems: 'center', paddingTop: 11 },
  team: { color: ivory.label, ...typeset.small, fontWeight: '700' },
  points: {
    color: ivory.ink,
    fontSize: 32,
    lineHeight: 38,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
});
