import { useRoute, type RouteProp } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { openRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { Button } from '../theme/Button';
import { FieldError } from '../theme/fields/FieldError';
import { FIELD_ICON_COLOR } from '../theme/fields/fieldLook';
import { Spinner } from '../theme/Spinner';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { AuthAndroidApkDownloadCard } from '../updates/AuthAndroidApkDownloadCard';
import { TurnstileChallenge } from './TurnstileChallenge';
import { useCaptcha } from './useCaptcha';
import { AuthLogo, AuthTabs } from './parts/AuthHeader';
import { AuthLink } from './parts/AuthLink';
import { AuthScroll, FormShade } from './parts/AuthScroll';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { AccountClosedReactivationPanel } from './reactivation/AccountClosedReactivationPanel';
import { GoogleSignInSection } from './signIn/GoogleSignInSection';
import { CivilNameNotice } from './signUp/CivilNameNotice';
import { CompletionHeader } from './signUp/CompletionHeader';
import { RegisterFields } from './signUp/RegisterFields';
import { needsCivilNameFromSupport, registerFieldsShown } from './signUp/registerForm';
import { useRegisterForm } from './signUp/useRegisterForm';
import { useRegisterSubmit } from './signUp/useRegisterSubmit';
import { useSignUpFeatures } from './signUp/useSignUpFeatures';

const FEATURES_FAILED =
  'Não foi possível carregar o formulário de cadastro. Verifique sua conexão e toque em Tentar novamente.';

/** Makes an account; for a player who is signed in it asks for what the account still lacks. */
export function RegisterScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'Register'>>();
  const isSignedIn = useAuthStore(({ accessToken }) => Boolean(accessToken));
  const user = useAuthStore((state) => state.user);
  const isCompletion = isSignedIn || params?.completeProfile === true;

  const form = useRegisterForm(isCompletion, params?.phone);
  const features = useSignUpFeatures(!isCompletion);
  const captcha = useCaptcha(features);
  const shown = registerFieldsShown(isCompletion, user, !features.progressivePhoneVerification);
  const { submit, isSubmitting, closedAccount } = useRegisterSubmit({
    form,
    isCompletion,
    shown,
    features,
    captcha,
  });
  const generalError = useStore(form, ({ errors }) => errors.general);
  const asksSupport = isCompletion && needsCivilNameFromSupport(user, shown);

  return (
    <AuthScroll>
      <AuthLogo />
      <View style={styles.form}>
        <FormShade above={isCompletion ? 60 : 16} />
        {isCompletion ? (
          <CompletionHeader user={user} shown={shown} asksSupport={asksSupport} />
        ) : (
          <AuthTabs current="Register" />
        )}
        <View style={styles.fields}>
          <RegisterFields
            form={form}
            shown={shown}
            ownNickname={isCompletion ? user?.nickname : undefined}
            onSubmit={() => void submit()}
          />
          {features.isLoading && (
            <View style={styles.loading}>
              <Spinner isTold size={20} color={FIELD_ICON_COLOR} />
              <Text style={styles.loadingText}>Preparando cadastro…</Text>
            </View>
          )}
          <FieldError text={features.hasFailed ? FEATURES_FAILED : generalError} style={styles.error} />
          {closedAccount && <AccountClosedReactivationPanel payload={closedAccount} />}
          {features.hasFailed && (
            <Button title="Tentar novamente" variant="secondary" onPress={features.load} />
          )}
          <TurnstileChallenge {...captcha.challenge} />
        </View>
        {asksSupport ? (
          <CivilNameNotice />
        ) : (
          <AuthSubmitButton
            title={isCompletion ? 'Salvar e continuar' : 'Criar conta'}
            arrow
            onPress={() => void submit()}
            loading={isSubmitting || features.isLoading}
            disabled={features.hasFailed || captcha.isMissing}
          />
        )}
        {!isCompletion && (
          <>
            <GoogleSignInSection />
            <AuthLink
              lead="Já tem conta?"
              title="Fazer login"
              onPress={() => openRoute('Login')}
              style={styles.toLogin}
            />
          </>
        )}
        <AuthAndroidApkDownloadCard />
      </View>
    </AuthScroll>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1 },
  fields: { gap: 12 },
  loading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  loadingText: { color: dark.textQuiet, ...typeset.note },
  error: { marginBottom: 6 },
  toLogin: { marginTop: 8 },
});
