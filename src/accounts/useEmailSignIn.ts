import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { api } from '../services/api';
import { readApiError } from '../services/apiErrors';
import type { AuthSession } from '../store/userRecord';
import { navigateAfterAuth, openAuthSession } from './authSession';
import { hasEmailForm } from './model/emailRules';

const MIN_PASSWORD_LENGTH = 6;
const UNKNOWN_FAILURE = 'Erro ao entrar. Tente novamente.';

function signInErrorText(failure: unknown): string {
  const { response, code } = failure as { response?: { data?: unknown }; code?: string };
  if (response) return readApiError(response.data).error ?? UNKNOWN_FAILURE;
  if (code === 'ECONNABORTED' || code === 'ETIMEDOUT')
    return 'A conexão está lenta e o servidor não respondeu a tempo. Verifique sua internet e tente novamente.';
  return 'Sem conexão com o servidor. Verifique sua internet e tente novamente.';
}

export function useEmailSignIn() {
  const navigation = useNavigation();
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);
  // Two taps can come before the button is drawn disabled.
  const isRunning = useRef(false);

  const typeInto = (set: (text: string) => void) => (text: string) => {
    setError('');
    set(text);
  };

  const signIn = async () => {
    const address = email.trim().toLowerCase();
    if (!hasEmailForm(address)) return setError('Digite um e-mail válido');
    if (password.length < MIN_PASSWORD_LENGTH) return setError('Digite sua senha (mínimo 6 caracteres)');
    if (isRunning.current) return;
    isRunning.current = true;
    setIsSubmitting(true);
    setError('');
    try {
      const { data } = await api.post<AuthSession>('/auth/login', { email: address, password });
      if (openAuthSession(data)) await navigateAfterAuth(navigation);
      else setError(UNKNOWN_FAILURE);
    } catch (failure) {
      setError(signInErrorText(failure));
    } finally {
      isRunning.current = false;
      setIsSubmitting(false);
    }
  };

  return {
    email,
    setEmail: typeInto(setEmail),
    password,
    setPassword: typeInto(setPassword),
    error,
    isSubmitting,
    signIn,
  };
}
