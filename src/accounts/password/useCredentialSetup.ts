import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useForm } from '../../forms/useForm';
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
import { navigateAfterAuthOrCompleteProfile, openAuthSession } from '../signIn/authSession';
import { newPasswordError } from './newPassword';

const SAVED_TEXT = 'E-mail e senha cadastrados. Na próxima vez, entre com e-mail e senha.';

export function useCredentialSetup() {
  const navigation = useNavigation();
  const knownEmail = useAuthStore(({ user }) => normalizeEmail(user?.email ?? ''));
  /** What the account had when it was sent: the reply's user has an e-mail before the next screen is there. */
  const [sentFor, setSentFor] = useState(knownEmail);

  const form = useForm({
    start: { email: '', emailConfirmation: '', password: '', passwordConfirmation: '' },
    check: ({ email, emailConfirmation, password, passwordConfirmation }) => {
      if (!knownEmail && !hasEmailForm(normalizeEmail(email))) return { general: 'Digite um e-mail válido' };
      if (!knownEmail && !registerEmailsMatch(email, emailConfirmation))
        return { emailConfirmation: REGISTER_EMAIL_MISMATCH };
      return { general: newPasswordError(password, passwordConfirmation) };
    },
    send: async ({ email, password }) => {
      setSentFor(knownEmail);
      const { data } = await api.post<AuthSession>(
        '/auth/legacy-phone/credentials',
        {
          email: knownEmail || normalizeEmail(email),
          password,
        },
        { tellsOwnErrors: true },
      );
      // With the mark still on, the player would be sent back here.
      openAuthSession({ ...data, user: { ...data?.user, credentials_required: false } });
      toast.success(typeof data.message === 'string' && data.message ? data.message : SAVED_TEXT);
      await navigateAfterAuthOrCompleteProfile(navigation, data.user);
    },
    explain: (failure) => getApiErrorMessage(failure, 'Não foi possível salvar. Tente novamente.'),
    endsElsewhere: true,
  });

  return { ...form, accountEmail: form.isBusy ? sentFor : knownEmail };
}
