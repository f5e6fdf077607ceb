import { StyleSheet } from 'react-native';
import { KYC_SUPPORT_EMAIL, openKycSupportEmail } from '../kycSupport';
import { Notice, NoticeText } from '../../theme/Notice';
import { TextLink } from '../../theme/TextLink';
import { colors } from '../../theme/tokens';

/** In the place of the button: there is nothing that the player could send. */
export const CivilNameNotice = () => (
  <Notice style={styles.notice}>
    <NoticeText>
      Seu nome civil não consta no cadastro após a verificação de identidade. O suporte vai regularizar — não
      é possível informar o nome nesta tela.
    </NoticeText>
    <NoticeText>
      Escreva para{' '}
      <TextLink style={styles.link} onPress={() => void openKycSupportEmail()}>
        {KYC_SUPPORT_EMAIL}
      </TextLink>
    </NoticeText>
  </Notice>
);

const styles = StyleSheet.create({
  notice: { marginTop: 8 },
  link: { color: colors.warning, fontWeight: '600' },
});
