/*
 * Draws a divider and the Google button, and below them whatever came of the last attempt: a line
 * of error text, a panel for reactivating a closed account, or both. All state comes from
 * useGoogleSignIn; a press starts its flow, and the button stays disabled while that runs.
 */
import { StyleSheet, View } from 'react-native';
import { offersGoogleSignIn } from '../../platform/googleSignIn';
import { IconGoogle } from '../../theme/brandIcons';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/fields/FieldError';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { AccountClosedReactivationPanel } from '../reactivation/AccountClosedReactivationPanel';
import { useGoogleSignIn } from './useGoogleSignIn';

/** Nothing where the device has no Google sign-in. */
export function GoogleSignInSection() {
  // Has to stay above the early return, because React needs the same hooks in the same order on
  // each render.
  const { handleGoogleSignIn, loading, error, accountClosed } = useGoogleSignIn();
  if (!offersGoogleSignIn) return null;
  return (
    <View>
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={styles.or}>ou continue com</Text>
        <View style={styles.line} />
      </View>
      <Button
        title="Google"
        variant="secondary"
        before={<IconGoogle size={18} />}
        disabled={loading}
        onPress={() => void handleGoogleSignIn()}
        style={styles.button}
        textStyle={styles.label}
      />
      <FieldError text={error} style={styles.error} />
      {accountClosed && <AccountClosedReactivationPanel payload={accountClosed} />}
    </View>
  );
}

/**
 * Both lines have flex 1, so they share equally the width that the text and the two gaps of 12
 * leave in the row.
 */
const styles = StyleSheet.create({
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 20, marginBottom: 16 },
  line: { flex: 1, height: 1, backgroundColor: 'rgba(255,255,255,0.14)' },
  or: { color: dark.textSecond, ...typeset.hint },
  button: { height: 50, paddingVertical: 0 },
  label: typeset.label,
  error: { marginTop: 8 },
});
