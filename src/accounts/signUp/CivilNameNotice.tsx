import { StyleSheet, View } from 'react-native';
import { KYC_SUPPORT_EMAIL, openKycSupportEmail } from '../../identity/kycSupport';
import { Text } from '../../theme/Text';

/** In the place of the button: there is nothing that the player could send. */
export const CivilNameNotice = () => (
  <View style={styles.notice}>
    <Text style={styles.text}>
      Seu nome civil não consta no cadastro após a verificação de identidade. O suporte vai regularizar — não
      é possível informar o nome nesta tela.
    </Text>
    <Text style={styles.text}>
      Escreva para{' '}
      <Text accessibilityRole="link" style={styles.link} onPress={() => void openKycSupportEmail()}>
        {KYC_SUPPORT_EMAIL}
      </Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  notice: {
    gap: 8,
    padding: 14,
    marginTop: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  text: { color: '#F3E9D0', fontSize: 14, lineHeight: 20 },
  link: { color: '#FBBF24', fontWeight: '600' },
});
