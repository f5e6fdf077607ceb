import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { openRoute, replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { AuthLink } from './parts/AuthLink';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { PageOutcome } from './parts/PageOutcome';
import { useNewPassword } from './password/useNewPassword';

function NewPasswordForm({ form }: { form: ReturnType<typeof useNewPassword> }) {
  return (
    <View style={styles.form}>
      <FormField
        icon={IconLock}
        label="Nova senha"
        secureTextEntry
        autoComplete="new-password"
        {...form.field('password')}
      />
      <FormField
        icon={IconLock}
        label="Confirmar senha"
        secureTextEntry
        autoComplete="new-password"
        {...form.field('confirmation')}
      />
      <AuthSubmitButton title="Salvar" onPress={() => void form.submit()} loading={form.isBusy} />
      <AuthLink lead="Já tem conta?" title="Faça o login" onPress={() => openRoute('Login')} />
    </View>
  );
}

export function SetNewPasswordScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'SetNewPassword'>>();
  const form = useNewPassword(params?.token);
  const goToLogin = () => navigation.dispatch(replaceByRoute('Login'));
  const outcome = form.isSaved ? 'Senha alterada, faça login' : form.linkNotice;

  return (
    <AuthPage icon={IconLock} title="Resetar a senha">
      <View>
        <PageOutcome text={outcome} />
        {!outcome && <NewPasswordForm form={form} />}
      </View>
      {form.isSaved && <AuthSubmitButton title="Fazer login" onPress={goToLogin} />}
      {!form.isSaved && form.linkNotice !== '' && (
        <>
          <AuthSubmitButton title="Pedir outro link" onPress={() => openRoute('ForgotPassword')} />
          <AuthLink title="Fazer login" onPress={goToLogin} />
        </>
      )}
    </AuthPage>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
