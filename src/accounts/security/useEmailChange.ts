import { useState } from 'react';
import { CODE_LENGTH, MIN_CODE_LENGTH } from '../../forms/codeLength';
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

const explainRefusal = (failure: unknown) =>
  toast.error(serverErrorText(failure, 'Não foi possível salvar o e-mail'));

/** The new address counts once the link that is sent to it has been opened. */
export function useEmailChange({ user, openPanel }: Pick<AccountSecurity, 'user' | 'openPanel'>) {
  const accountEmail = user?.email ?? '';
  const [typedEmail, setTypedEmail] = useState({ email: accountEmail, accountEmail });
  // What was typed over an address that the account has no more is of no use.
  const email = typedEmail.accountEmail === accountEmail ? typedEmail.email : accountEmail;
  const [pin, setPin] = useState('');
  const [phoneCode, setPhoneCode] = useState('');
  const { isBusy, run } = useSingleRequest();

  const saveEmail = async () => {
    const address = normalizeEmail(email);
    if (!hasEmailForm(address)) return toast.error('Informe um e-mail válido');
    await run(async () => {
      const { data } = await api.put<SavedProfile>('/auth/profile', {
        email: address,
        pin: pin.length === CODE_LENGTH ? pin : undefined,
        currentOtp: phoneCode.length >= MIN_CODE_LENGTH ? digitsOf(phoneCode) : undefined,
      });
      const { message, ...saved } = data;
      const { setUser, refreshUser } = useAuthStore.getState();
      setUser(saved);
      toast.success(textOr(message, 'Confirme o link enviado ao novo e-mail.'));
      setPin('');
      setPhoneCode('');
      await refreshUser();
      openPanel('hub');
    }, explainRefusal);
  };

  return {
    email,
    typeEmail: (text: string) => setTypedEmail({ email: text, accountEmail }),
    pin,
    typePin: setPin,
    phoneCode,
    typePhoneCode: setPhoneCode,
    isSaving: isBusy,
    saveEmail,
  };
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
