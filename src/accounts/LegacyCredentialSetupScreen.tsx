import KeyRound from 'lucide-react-native/icons/key-round';
import MailCheck from 'lucide-react-native/icons/mail-check';
import { useRef, useState } from 'react';
import { StyleSheet, View, type TextInput as PlatformTextInput } from 'react-native';
import { EmailField } from '../forms/EmailField';
import { useNoWayBack } from '../navigation/useNoWayBack';
import { FieldError } from '../theme/fields/FieldError';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { Text } from '../theme/Text';
import { AccountEmail } from './parts/AccountEmail';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { useCredentialSetup } from './password/useCredentialSetup';

export function LegacyCredentialSetupScreen() {
  useNoWayBack();
  const form = useCredentialSetup();
  const [revealed, setRevealed] = useState(false);
  const emailConfirmationField = useRef<PlatformTextInput>(null);
  const passwordField = useRef<PlatformTextInput>(null);
  const passwordConfirmationField = useRef<PlatformTextInput>(null);

  return (
    <AuthPage
      icon={KeyRound}
      title="Cadastre e-mail e senha"
      subtitle={
        form.accountEmail
          ? 'Esta conta já tem e-mail. Cadastre uma senha para continuar. Esse passo é obrigatório.'
          : 'Sua conta foi criada só com o celular. Para continuar, cadastre um e-mail e uma senha. Esse passo é obrigatório.'
      }
    >
      {form.accountEmail ? (
        <AccountEmail email={form.accountEmail} />
      ) : (
        <>
          <EmailField value={form.email} onChangeText={form.typeEmail} next={emailConfirmationField} />
          <EmailField
            ref={emailConfirmationField}
            icon={MailCheck}
            placeholder="Confirme seu e-mail"
            value={form.emailConfirmation}
            onChangeText={form.typeEmailConfirmation}
            error={form.confirmationError}
            autoComplete="off"
            importantForAutofill="no"
            contextMenuHidden
            next={passwordField}
          />
        </>
      )}
      <FormField
        ref={passwordField}
        icon={IconLock}
        placeholder="Senha"
        secureTextEntry
        autoComplete="new-password"
        value={form.password}
        onChangeText={form.typePassword}
        revealed={revealed}
        onReveal={setRevealed}
        next={passwordConfirmationField}
      />
      <FormField
        ref={passwordConfirmationField}
        icon={IconLock}
        placeholder="Confirmar senha"
        secureTextEntry
        autoComplete="new-password"
        value={form.passwordConfirmation}
        onChangeText={form.typePasswordConfirmation}
        revealed={revealed}
        onReveal={setRevealed}
        returnKeyType="go"
        onSubmitEditing={() => void form.save()}
      />
      <View>
        <Text style={styles.hint}>A senha precisa ter pelo menos 6 caracteres.</Text>
        <FieldError text={form.error} style={styles.error} />
      </View>
      <AuthSubmitButton title="Continuar" arrow onPress={() => void form.save()} loading={form.isSaving} />
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  hint: { color: '#C9D6CE', fontSize: 13, lineHeight: 18 },
  error: { marginTop: 8 },
});
