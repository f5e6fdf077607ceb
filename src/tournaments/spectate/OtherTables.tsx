import { ScrollView, StyleSheet } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { groupTableTeams, joinedScores, type LiveTournamentTable } from './liveTables';

interface OtherTable extends LiveTournamentTable {
  number: number;
}

interface OtherTablesProps {
  tables: readonly OtherTable[];
  onWatch: (gameId: string) => void;
}

export const OtherTables = ({ tables, onWatch }: OtherTablesProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.row}
  >
    {tables.map((table) => (
      <EdgePressable
        key={table.gameId}
        clicks
        accessibilityLabel={`Assistir mesa ${table.number}`}
        onPress={() => onWatch(table.gameId)}
        style={styles.table}
      >
        <Text style={styles.name}>{`Mesa ${table.number}`}</Text>
        <Text style={styles.scores}>{joinedScores(groupTableTeams(table.players, table.scores, table))}</Text>
      </EdgePressable>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { gap: 8 },
  table: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 5,
    paddingHorizontal: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
  },
  name: { color: dark.textSecond, ...typeset.tiny, fontWeight: '600' },
  scores: { color: dark.text, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
});
