import { StyleSheet, View } from 'react-native';
import { Button } from '../../../theme/Button';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';

/** Brings the result back after a look at the table. */
export function ViewResultPill() {
  const { state } = useGameTable();
  const isViewing = useGameTableState(
    ({ resultOpen, viewingBoard, capturing }) => resultOpen && viewingBoard && !capturing,
  );
  return (
    isViewing && (
      <View style={styles.place}>
        <Button
          title="Ver resultado"
          style={styles.pill}
          onPress={() => state.setState({ viewingBoard: false })}
        />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: '42%',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  pill: { borderRadius: 25 },
});
