import { StyleSheet } from 'react-native';
import { shouldOfferPhoneOnMoneyScreens } from '../../identity/kycRules';
import { openRoute } from '../../navigation/navigationRef';
import { useAuthStore } from '../../store/auth.store';
import { Button } from '../../theme/Button';

/** For players whose documents are approved, but not their phone. `onLeave` closes the dialog that it stands in. */
export function PhoneOffer({ onLeave }: { onLeave?: () => void }) {
  const isOffered = useAuthStore(({ user }) => shouldOfferPhoneOnMoneyScreens(user));
  if (!isOffered) return null;
  return (
    <Button
      variant="play"
      title="Verificar telefone"
      style={styles.button}
      onPress={() => {
        onLeave?.();
        openRoute('KYC');
      }}
    />
  );
}

const styles = StyleSheet.create({ button: { height: 44, paddingVertical: 0, marginTop: 14 } });
