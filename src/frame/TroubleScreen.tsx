import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';

interface TroubleScreenProps {
  title: string;
  message: string;
  action: string;
  /** What the button has started still runs. */
  isBusy: boolean;
  onPress: () => void;
}

/** In the place of a screen that cannot be shown. It stands on its own feet: nothing else may still work. */
export const TroubleScreen = ({ title, message, action, isBusy, onPress }: TroubleScreenProps) => (
  <View style={styles.screen}>
    <Text style={styles.title} accessibilityRole="header">
      {title}
    </Text>
    <Text style={styles.message}>{message}</Text>
    <Pressable
      accessibilityRole="button"
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || isBusy) && styles.dimmed]}
    >
      <Text style={styles.label}>{action}</Text>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: '#0b0f0c',
  },
  title: { color: colors.textPrimary, ...typeset.title },
  message: {
    marginTop: 8,
    marginBottom: 24,
    color: colors.textSecondary,
    ...typeset.text,
    textAlign: 'center',
  },
  button: {
    minWidth: 200,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 10,
    backgroundColor: colors.primary,
  },
  dimmed: { opacity: 0.6 },
  label: { color: colors.textOnPrimary, ...typeset.label, fontWeight: '700' },
});
