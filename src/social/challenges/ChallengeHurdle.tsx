import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface ChallengeHurdleProps {
  error: string;
  /** What leaving the queue is for. */
  leaveFor: 'aceitar' | 'desafiar' | null;
}

/** What stands between the player and a challenge, above the button. */
export const ChallengeHurdle = ({ error, leaveFor }: ChallengeHurdleProps) => (
  <View accessibilityRole="alert" style={styles.hurdle}>
    {error !== '' && <Text style={styles.error}>{error}</Text>}
    {leaveFor && (
      <Text style={styles.text}>{`Você está procurando partida. Para ${leaveFor}, você sai da fila.`}</Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  hurdle: { gap: 6 },
  error: { color: colors.error, ...typeset.hint, fontWeight: '600' },
  text: { color: dark.textQuiet, ...typeset.note },
});
