import { StyleSheet, View } from 'react-native';
import { Text } from '../../../theme/Text';
import { typeset } from '../../../theme/typeset';
import { duoTurnMessage } from '../../rules/duoHands';
import { useGameTableState } from '../../session/GameTableProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isLowScreen } from '../layout/tableSize';
import { followingNow, useTableNow } from '../TableNowProvider';

/** Which of the four hands is to play. Floats over what holds it. */
export const DoublesSoloTurnHeader = followingNow(() => {
  const { game, own, duo } = useTableNow();
  const { isPortrait, height } = useTableLayout();
  const notice = useGameTableState((table) => table.notice);
  if (!duo || game.status !== 'playing') return null;
  const isLow = isLowScreen(height);
  const turn = duoTurnMessage(game.players, game.currentPlayerIndex, own.userId);
  return (
    <View
      style={[
        styles.plate,
        isPortrait && (isLow ? styles.low : styles.roomy),
        isPortrait && !isLow && notice !== null && styles.full,
        !turn && !notice && styles.empty,
      ]}
    >
      {/* Two lines would lie on the board there, or on a clock. */}
      {turn !== '' && !(isLow && notice) && (
        <Text style={[styles.turn, own.isMyTurn && styles.ownTurn]}>{turn}</Text>
      )}
      {notice && <Text style={styles.notice}>{notice}</Text>}
    </View>
  );
});

const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    right: 8,
    bottom: '100%',
    marginBottom: 4,
    alignItems: 'flex-end',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: 'rgba(2,14,8,0.58)',
    pointerEvents: 'none',
  },
  empty: { opacity: 0 },
  roomy: { marginBottom: 12 },
  // Two lines just fit between the last tile and the buttons.
  full: { marginBottom: 2, paddingVertical: 2 },
  // Beside what the viewer's seat says.
  low: { right: 0 },
  turn: { color: 'rgba(255,255,255,0.85)', ...typeset.small, fontWeight: '700' },
  ownTurn: { color: '#4ade80' },
  notice: { color: 'rgba(255,255,255,0.65)', ...typeset.tiny, fontWeight: '600' },
});
