import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { useMatchReadyUiStore } from '../../../store/matchReadyUi.store';
import { Button } from '../../../theme/Button';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';

/** Brings the result back after a look at the table. */
export function ViewResultPill() {
  const { state } = useGameTable();
  const isViewing = useGameTableState(
    ({ resultOpen, viewingBoard, capturing }) => resultOpen && viewingBoard && !capturing,
  );
  // The result of a tournament's match comes back by itself after a call.
  const isTournament = useGameStore(({ gameResult }) => Boolean(gameResult?.tournamentId));
  const isCalled = useMatchReadyUiStore(({ blocksOverlays }) => blocksOverlays);
  return (
    isViewing &&
    !(isTournament && isCalled) && (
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
