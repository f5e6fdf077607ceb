import { useEffect } from 'react';
import { CODE_LENGTH, MIN_CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import type { UserRecord } from '../../store/userRecord';
import { digitsOf } from '../../utils/digitsOf';
import { hasEmailForm, normalizeEmail } from '../../utils/emailRules';
import { serverErrorText } from '../../utils/serverErrorText';
import { textOr } from './accountSecurity';
import type { AccountSecurity } from './useAccountSecurity';

type SavedProfile = UserRecord & { message?: unknown };

/** The new address counts once the link that is sent to it has been opened. */
export function useEmailChange({ user, openPanel }: Pick<AccountSecurity, 'user' | 'openPanel'>) {
  const accountEmail = user?.email ?? '';
  const form = useForm({
    start: { pin: '', phoneCode: '', email: accountEmail },
    check: ({ email }) => ({
      general: hasEmailForm(normalizeEmail(email)) ? '' : 'Informe um e-mail válido',
    }),
    send: async ({ pin, phoneCode, email }) => {
      const { data } = await api.put<SavedProfile>('/auth/profile', {
        email: normalizeEmail(email),
        pin: pin.length === CODE_LENGTH ? pin : undefined,
        currentOtp: phoneCode.length >= MIN_CODE_LENGTH ? digitsOf(phoneCode) : undefined,
      });
      const { message, ...saved } = data;
      const { setUser, refreshUser } = useAuthStore.getState();
      setUser(saved);
      toast.success(textOr(message, 'Confirme o link enviado ao novo e-mail.'));
      fill(() => ({ pin: '', phoneCode: '' }));
      await refreshUser();
      openPanel('hub');
    },
    explain: (failure) => serverErrorText(failure, 'Não foi possível salvar o e-mail'),
    byToast: true,
  });
  const { fill } = form;
  // What was typed over an address that the account has no more is of no use.
  useEffect(() => fill(() => ({ email: accountEmail })), [fill, accountEmail]);
  return form;
}

/** A password is set and changed through a mailed link only. */
export function usePasswordLink() {
  const { isBusy, run } = useSingleRequest();
  return {
    isSending: isBusy,
    requestPasswordLink: () =>
      run(async () => {
        await api.post('/auth/password-link');
        toast.success('Enviamos um link para o e-mail da sua conta. Abra o e-mail para continuar.');
      }),
  };
}
