import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import type { AuthSession } from '../../store/userRecord';
import { hasEmailForm, normalizeEmail } from '../../utils/emailRules';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { navigateAfterAuth, openAuthSession } from '../authSession';
import { MIN_PASSWORD_LENGTH } from '../password/newPassword';
import { explainRefusedEntry } from '../reactivation/accountReactivation';
import type { AccountClosedPayload } from '../reactivation/closedAccount';

/** The server does not say which of the two is wrong, so its errors stand below both. */
interface SignInErrors {
  email?: string;
  password?: string;
  form?: string;
}

function checkEntries(address: string, password: string): SignInErrors | null {
  if (!hasEmailForm(address)) return { email: 'Digite um e-mail válido' };
  return password.length < MIN_PASSWORD_LENGTH
    ? { password: 'Digite sua senha (mínimo 6 caracteres)' }
    : null;
}

export function useEmailSignIn() {
  const navigation = useNavigation();
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [errors, setErrors] = useState<SignInErrors>({});
  const [closedAccount, setClosedAccount] = useState<AccountClosedPayload | null>(null);
  const { isBusy, run } = useSingleRequest();

  const explain = async (failure: unknown) => {
    const refusal = await explainRefusedEntry(failure, navigation, (refused) =>
      getApiErrorMessage(refused, 'Erro ao entrar. Tente novamente.'),
    );
    setErrors({ form: refusal.error });
    setClosedAccount(refusal.closedAccount);
  };

  const signIn = async () => {
    const address = normalizeEmail(email);
    const wrongEntries = checkEntries(address, password);
    setErrors(wrongEntries ?? {});
    setClosedAccount(null);
    if (wrongEntries) return;
    await run(async () => {
      const { data } = await api.post<AuthSession>('/auth/login', { email: address, password });
      openAuthSession(data);
      await navigateAfterAuth(navigation);
    }, explain);
  };

  return {
    email,
    typeEmail: (text: string) => {
      setErrors({});
      setClosedAccount(null);
      setEmail(text);
    },
    password,
    typePassword: (text: string) => {
      setErrors({});
      setPassword(text);
    },
    errors,
    closedAccount,
    isSubmitting: isBusy,
    signIn,
  };
}
