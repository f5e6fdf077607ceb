import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View, type TextInput as PlatformTextInput } from 'react-native';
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
  const confirmationField = useRef<PlatformTextInput>(null);
  return (
    <View style={styles.form}>
      <FormField
        icon={IconLock}
        label="Nova senha"
        value={form.password}
        onChangeText={form.typePassword}
        secureTextEntry
        autoComplete="new-password"
        next={confirmationField}
      />
      <FormField
        ref={confirmationField}
        icon={IconLock}
        label="Confirmar senha"
        value={form.confirmation}
        onChangeText={form.typeConfirmation}
        error={form.error}
        secureTextEntry
        autoComplete="new-password"
        returnKeyType="go"
        onSubmitEditing={() => void form.save()}
      />
      <AuthSubmitButton title="Salvar" onPress={() => void form.save()} loading={form.isSaving} />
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
