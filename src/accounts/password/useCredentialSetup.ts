import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import type { AuthSession } from '../../store/userRecord';
import {
  hasEmailForm,
  normalizeEmail,
  REGISTER_EMAIL_MISMATCH,
  registerEmailsMatch,
} from '../../utils/emailRules';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { navigateAfterAuthOrCompleteProfile, openAuthSession } from '../authSession';
import { newPasswordError } from './newPassword';

const SAVED_TEXT = 'E-mail e senha cadastrados. Na próxima vez, entre com e-mail e senha.';

export function useCredentialSetup() {
  const navigation = useNavigation();
  const knownEmail = useAuthStore(({ user }) => normalizeEmail(user?.email ?? ''));
  const [email, setEmail] = useState('');
  const [emailConfirmation, setEmailConfirmation] = useState('');
  const [password, setPassword] = useState('');
  const [passwordConfirmation, setPasswordConfirmation] = useState('');
  const [error, setError] = useState('');
  const [confirmationError, setConfirmationError] = useState('');
  /** What the account had when it was sent: the reply's user has an e-mail before the next screen is there. */
  const [saving, setSaving] = useState<{ accountEmail: string } | null>(null);
  // Two taps can come before the button is drawn disabled.
  const isRunning = useRef(false);
  const accountEmail = saving?.accountEmail ?? knownEmail;

  const save = async () => {
    if (isRunning.current) return;
    setError('');
    setConfirmationError('');
    const address = accountEmail || normalizeEmail(email);
    if (!accountEmail) {
      if (!hasEmailForm(address)) return setError('Digite um e-mail válido');
      if (!registerEmailsMatch(email, emailConfirmation))
        return setConfirmationError(REGISTER_EMAIL_MISMATCH);
    }
    const passwordError = newPasswordError(password, passwordConfirmation);
    if (passwordError) return setError(passwordError);

    isRunning.current = true;
    setSaving({ accountEmail });
    try {
      const { data } = await api.post<AuthSession>('/auth/legacy-phone/credentials', {
        email: address,
        password,
      });
      // With the mark still on, the player would be sent back here.
      openAuthSession({ ...data, user: { ...data?.user, credentials_required: false } });
      toast.success(typeof data.message === 'string' && data.message ? data.message : SAVED_TEXT);
      await navigateAfterAuthOrCompleteProfile(navigation, data.user);
    } catch (failure) {
      setError(getApiErrorMessage(failure, 'Não foi possível salvar. Tente novamente.'));
      isRunning.current = false;
      setSaving(null);
    }
  };

  /** A changed entry takes back what was said of it. */
  const typing = (take: (text: string) => void, isEmail: boolean) => (text: string) => {
    take(text);
    setError('');
    if (isEmail) setConfirmationError('');
  };

  return {
    accountEmail,
    email,
    typeEmail: typing(setEmail, true),
    emailConfirmation,
    typeEmailConfirmation: typing(setEmailConfirmation, true),
    password,
    typePassword: typing(setPassword, false),
    passwordConfirmation,
    typePasswordConfirmation: typing(setPasswordConfirmation, false),
    error,
    confirmationError,
    isSaving: saving !== null,
    save,
  };
}
