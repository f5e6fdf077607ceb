import { useRef } from 'react';
import { StyleSheet, View, type TextInput as PlatformTextInput } from 'react-native';
import { EmailField } from '../forms/EmailField';
import { openRoute } from '../navigation/navigationRef';
import { FieldError } from '../theme/fields/FieldError';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { AuthLogo, AuthTabs } from './parts/AuthHeader';
import { AuthLink } from './parts/AuthLink';
import { AuthScroll, FormShade } from './parts/AuthScroll';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { AccountClosedReactivationPanel } from './reactivation/AccountClosedReactivationPanel';
import { GoogleSignInSection } from './signIn/GoogleSignInSection';
import { useEmailSignIn } from './signIn/useEmailSignIn';

export function LoginScreen() {
  const passwordField = useRef<PlatformTextInput>(null);
  const form = useEmailSignIn();

  return (
    <AuthScroll>
      <AuthLogo />
      <View style={styles.form}>
        <FormShade above={16} />
        <AuthTabs current="Login" />
        <View style={styles.fields}>
          <EmailField
            value={form.email}
            onChangeText={form.typeEmail}
            error={form.errors.email}
            next={passwordField}
          />
          <FormField
            ref={passwordField}
            icon={IconLock}
            placeholder="Senha"
            value={form.password}
            onChangeText={form.typePassword}
            error={form.errors.password}
            secureTextEntry
            autoComplete="current-password"
            returnKeyType="go"
            onSubmitEditing={() => void form.signIn()}
          />
          <View>
            <FieldError text={form.errors.form} style={styles.error} />
            {form.closedAccount && <AccountClosedReactivationPanel payload={form.closedAccount} />}
          </View>
        </View>
        <AuthLink
          title="Esqueceu sua senha?"
          onPress={() => openRoute('ForgotPassword')}
          style={[styles.forgotten, form.closedAccount && styles.belowPanel]}
        />
        <AuthSubmitButton
          title="Entrar"
          arrow
          onPress={() => void form.signIn()}
          loading={form.isSubmitting}
        />
        <GoogleSignInSection />
        <AuthLink
          small
          lead={'Criou sua conta com o número de celular?\n'}
          title="Entre por aqui"
          onPress={() => openRoute('LegacyPhoneLogin')}
          style={styles.byPhone}
        />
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
  byPhone: { marginTop: 'auto', paddingTop: 24 },
});
