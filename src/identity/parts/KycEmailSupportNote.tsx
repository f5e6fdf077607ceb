import Mail from 'lucide-react-native/icons/mail';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../../theme/icons';
import { GrowingTexts, Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { KYC_SUPPORT_EMAIL, openKycSupportEmail } from '../../accounts/kycSupport';

interface KycEmailSupportNoteProps {
  /** Where the player has come to a dead end. */
  prominent?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const KycEmailSupportNote = ({ prominent = false, style }: KycEmailSupportNoteProps) => (
  <View style={[styles.note, prominent && styles.prominentNote, style]}>
    {prominent && <Icon icon={Mail} size={20} color={colors.warning} />}
    <GrowingTexts value>
      <Text style={[styles.text, prominent && styles.prominentText]}>
        Caso tenha problemas com a verificação de identidade, envie um e-mail para{' '}
        <TextLink
          style={[styles.address, prominent && styles.prominentAddress]}
          onPress={() => void openKycSupportEmail()}
        >
          {KYC_SUPPORT_EMAIL}
        </TextLink>{' '}
        com anexo da sua CNH ou do seu RG mostrando nome completo e CPF iguais aos da sua conta, e uma foto
        sua segurando o documento.
      </Text>
    </GrowingTexts>
  </View>
);

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 12,
    paddingTop: 8,
    paddingBottom: 9,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  prominentNote: {
    paddingVertical: 13,
    paddingHorizontal: 14,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  text: { flex: 1, color: dark.textSecond, ...typeset.small },
  prominentText: { color: '#F3E9D0', ...typeset.note },
  address: { color: ivory.link, fontWeight: '600', textDecorationLine: 'underline' },
  prominentAddress: { color: colors.warning },
});
