/*
 * Signs a player in with e-mail and password and keeps what is known of a closed account. A valid
 * form is posted, the reply opens the session, and navigation follows. A failure goes through
 * explainRefusedEntry, which yields the error text and, for a closed account, the data for
 * reactivating it.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import type { AuthSession } from '../../store/userRecord';
import { hasEmailForm, normalizeEmail } from '../../utils/emailRules';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { navigateAfterAuth, openAuthSession } from './authSession';
import { MIN_PASSWORD_LENGTH } from '../password/newPassword';
import { explainRefusedEntry } from '../reactivation/accountReactivation';
import type { AccountClosedPayload } from '../reactivation/closedAccount';

export function useEmailSignIn() {
  const navigation = useNavigation();
  // The address is stored along with the closed account, so that it can be compared with the field
  // later.
  const [closedAccount, setClosedAccount] = useState<(AccountClosedPayload & { email: string }) | null>(null);

  const form = useForm({
    start: { email: '', password: '' },
    check: ({ email, password }) => {
      if (!hasEmailForm(normalizeEmail(email))) return { email: 'Digite um e-mail válido' };
      if (password.length < MIN_PASSWORD_LENGTH)
        return { password: 'Digite sua senha (mínimo 6 caracteres)' };
      return {};
    },
    send: async ({ email, password }) => {
      // A new attempt starts without the closed account found by the one before.
      setClosedAccount(null);
      const { data } = await api.post<AuthSession>('/auth/login', { email: normalizeEmail(email), password });
      // Must come before the navigation, which reads the user from the store. It throws on a reply
      // without tokens or player, and then nobody is led on.
      openAuthSession(data);
      await navigateAfterAuth(navigation);
    },
    // The server does not say which of the two is wrong, so its words stand below both.
    explain: async (failure) => {
      const refusal = await explainRefusedEntry(failure, navigation, (refused) =>
        getApiErrorMessage(refused, 'Erro ao entrar. Tente novamente.'),
      );
      // Kept as typed, not normalized, because the returned value compares it with the raw text of
      // the field.
      setClosedAccount(refusal.closedAccount && { ...refusal.closedAccount, email: form.values.email });
      return refusal.error;
    },
  });

  return {
    ...form,
    // Of another address nothing is known.
    closedAccount: closedAccount?.email === form.values.email ? closedAccount : null,
  };
}
