import { StyleSheet, View } from 'react-native';
import { EmailField } from '../forms/EmailField';
import { openRoute } from '../navigation/navigationRef';
import { IconLock } from '../theme/icons';
import { useTopMargin } from '../theme/systemInsets';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { joinLastWords } from '../utils/joinLastWords';
import { AuthLink } from './parts/AuthLink';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { PageOutcome } from './parts/PageOutcome';
import { TopShade } from './parts/TopShade';
import { useForgotPassword } from './password/useForgotPassword';

const SENT_TEXT =
  'Se houver uma conta elegível para este e-mail, você receberá as instruções. Se cadastrou pelo Google, também pode entrar usando o botão Google.';

const Welcome = () => (
  <>
    <TopShade />
    <Text style={[styles.welcome, { marginTop: useTopMargin(28) }]}>Bem-vindo</Text>
    <Text style={styles.motto}>{joinLastWords('A resenha da mesa, agora no seu celular.')}</Text>
  </>
);

export function ForgotPasswordScreen() {
  const form = useForgotPassword();
  const openLogin = () => openRoute('Login');

  return (
    <AuthPage icon={IconLock} title="Esqueceu a senha?" top={<Welcome />}>
      <View>
        {!form.isSent && (
          <EmailField placeholder="Insira seu e-mail" {...form.field('email')} returnKeyType="send" />
        )}
        <PageOutcome text={form.isSent ? SENT_TEXT : ''} />
      </View>
      {form.isSent ? (
        <AuthSubmitButton title="Voltar ao login" onPress={openLogin} />
      ) : (
        <AuthSubmitButton title="Enviar" onPress={() => void form.submit()} loading={form.isBusy} />
      )}
      <View style={styles.links}>
        <AuthLink title="Fazer login" onPress={openLogin} />
        <Text style={styles.dot}>·</Text>
        <AuthLink title="Criar uma conta" onPress={() => openRoute('Register')} />
      </View>
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  welcome: {
    color: colors.textPrimary,
    ...typeset.title,
    textAlign: 'center',
  },
  motto: { color: dark.textQuiet, ...typeset.note, textAlign: 'center' },
  links: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 12 },
  dot: { color: dark.textSecond, ...typeset.note },
});
