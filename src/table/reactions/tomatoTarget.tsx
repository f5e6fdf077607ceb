import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { useGameTable, useReactionsState } from '../session/GameTableProvider';
import { readOwnUserId } from '../session/ownSeat';
import { throwTomato } from '../session/reactions/tomatoes';

function TomatoTarget({ userId }: { userId: string }) {
  const table = useGameTable();
  const isAiming = useReactionsState((reactions) => reactions.isAiming);
  if (!isAiming || userId === readOwnUserId()) return null;
  return (
    <EdgePressable
      accessibilityLabel="Jogar tomate neste jogador"
      onPress={() => void throwTomato(table, userId)}
      style={styles.target}
    >
      <View style={styles.disc}>
        <Text style={styles.tomato}>🍅</Text>
      </View>
    </EdgePressable>
  );
}

/** Lies over the portrait of a player while the viewer chooses whom to hit. */
export const tomatoTarget = (userId: string) => <TomatoTarget userId={userId} />;

const styles = StyleSheet.create({
  // Larger than the portrait, for the finger.
  target: { position: 'absolute', inset: -5, padding: 5, zIndex: 10 },
  disc: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: 2,
    borderColor: '#ffcf55',
    backgroundColor: 'rgba(225,55,32,0.35)',
  },
  tomato: { fontSize: 24, lineHeight: 30 },
});
