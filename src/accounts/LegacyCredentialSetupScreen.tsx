import KeyRound from 'lucide-react-native/icons/key-round';
import MailCheck from 'lucide-react-native/icons/mail-check';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmailField } from '../forms/EmailField';
import { useNoWayBack } from '../navigation/useNoWayBack';
import { FieldError } from '../theme/fields/FieldError';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { AccountEmail } from './parts/AccountEmail';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { useCredentialSetup } from './password/useCredentialSetup';

export function LegacyCredentialSetupScreen() {
  useNoWayBack();
  const form = useCredentialSetup();
  const [revealed, setRevealed] = useState(false);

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
          <EmailField {...form.field('email')} />
          <EmailField
            icon={MailCheck}
            placeholder="Confirme seu e-mail"
            autoComplete="off"
            importantForAutofill="no"
            contextMenuHidden
            {...form.field('emailConfirmation')}
          />
        </>
      )}
      <FormField
        icon={IconLock}
        placeholder="Senha"
        secureTextEntry
        autoComplete="new-password"
        revealed={revealed}
        onReveal={setRevealed}
        {...form.field('password')}
      />
      <FormField
        icon={IconLock}
        placeholder="Confirmar senha"
        secureTextEntry
        autoComplete="new-password"
        revealed={revealed}
        onReveal={setRevealed}
        {...form.field('passwordConfirmation')}
      />
      <View>
        <Text style={styles.hint}>A senha precisa ter pelo menos 6 caracteres.</Text>
        <FieldError text={form.errors.general} style={styles.error} />
      </View>
      <AuthSubmitButton title="Continuar" arrow onPress={() => void form.submit()} loading={form.isBusy} />
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  hint: { color: dark.textSecond, ...typeset.hint },
  error: { marginTop: 8 },
});
