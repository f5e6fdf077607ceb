import { StyleSheet, View } from 'react-native';
import { EmailField } from '../forms/EmailField';
import { openRoute } from '../navigation/navigationRef';
import { FieldError } from '../theme/fields/FieldError';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { AuthAndroidApkDownloadCard } from '../updates/AuthAndroidApkDownloadCard';
import { AuthLogo, AuthTabs } from './parts/AuthHeader';
import { AuthLink } from './parts/AuthLink';
import { AuthScroll } from './parts/AuthScroll';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { AccountClosedReactivationPanel } from './reactivation/AccountClosedReactivationPanel';
import { GoogleSignInSection } from './signIn/GoogleSignInSection';
import { useEmailSignIn } from './signIn/useEmailSignIn';

export function LoginScreen() {
  const form = useEmailSignIn();

  return (
    <AuthScroll>
      <AuthLogo />
      <View style={styles.form}>
        <AuthTabs current="Login" />
        <View style={styles.fields}>
          <EmailField {...form.field('email')} />
          <FormField
            icon={IconLock}
            placeholder="Senha"
            secureTextEntry
            autoComplete="current-password"
            {...form.field('password')}
          />
          <View>
            <FieldError text={form.errors.general} style={styles.error} />
            {form.closedAccount && <AccountClosedReactivationPanel payload={form.closedAccount} />}
          </View>
        </View>
        <AuthLink
          title="Esqueceu sua senha?"
          onPress={() => openRoute('ForgotPassword')}
          style={[styles.forgotten, form.closedAccount && styles.belowPanel]}
        />
        <AuthSubmitButton title="Entrar" arrow onPress={() => void form.submit()} loading={form.isBusy} />
        <GoogleSignInSection />
        <AuthLink
          small
          lead={'Criou sua conta com o número de celular?\n'}
          title="Entre por aqui"
          onPress={() => openRoute('LegacyPhoneLogin')}
          style={styles.byPhone}
        />
        <AuthAndroidApkDownloadCard />
      </View>
    </AuthScroll>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1 },
  fields: { gap: 12 },
  error: { marginBottom: 4 },
  forgotten: { alignSelf: 'flex-end', marginTop: -7, marginBottom: -8 },
  belowPanel: { marginTop: 0 },
  byPhone: { marginTop: 'auto', marginBottom: 6, paddingTop: 24 },
});
