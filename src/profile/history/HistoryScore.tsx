import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../store/auth.store';
import { IvoryTile } from '../../theme/IvoryTile';
import { GroupTitle } from '../../theme/RowGroup';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { historyRows, historySides, type HistorySide, type MatchHistoryRecord } from './matchHistory';
import { HistoryPlayers } from './HistoryPlayers';

const Side = ({ name, points }: HistorySide) => (
  <View style={styles.side}>
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    <Text style={styles.points}>{points}</Text>
  </View>
);

/** Two sides on the halves of a tile; players on their own in rows. */
export function HistoryScore({ match }: { match: MatchHistoryRecord }) {
  const ownId = useAuthStore(({ user }) => user?.id);
  if (!match.scores) return null;
  if (match.mode === 'FFA_4P') {
    const rows = historyRows(match, ownId);
    return (
      <HistoryPlayers
        title="Placar"
        players={rows.map(({ player }) => player)}
        points={rows.map(({ points }) => points)}
      />
    );
  }
  const sides = historySides(match, ownId);
  return (
    <View>
      <GroupTitle>Placar</GroupTitle>
      <View accessible accessibilityLabel={sides.map(({ name, points }) => `${name}: ${points}`).join(' · ')}>
        <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
          <Side {...sides[0]} />
          <TileGroove inset={10} pinSize={9} />
          <Side {...sides[1]} />
        </IvoryTile>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { height: 78, flexDirection: 'row', marginBottom: 3, borderRadius: 12 },
  side: { flex: 1, minWidth: 0, alignItems: 'center', paddingTop: 11, paddingHorizontal: 10 },
  name: { color: ivory.label, ...typeset.small, fontWeight: '700' },
  points: {
    color: ivory.ink,
    fontSize: 32,
    lineHeight: 38,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
});
