import { useState } from 'react';
import { CODE_LENGTH } from '../../forms/codeLength';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { internationalPhone } from '../../utils/phone';
import type { AccountSecurity } from './useAccountSecurity';

const EMAIL_CODE_COOLDOWN_MS = 30_000;
const NOTHING_TYPED = { newPhone: '', newPhoneCode: '', currentPhoneCode: '', emailCode: '', pin: '' };

const wholeCode = (text: string) => (text.length === CODE_LENGTH ? digitsOf(text) : undefined);

/** Codes prove who asks; the last one, sent to the new number, makes the change. */
export function usePhoneChange({ run, openPanel }: Pick<AccountSecurity, 'run' | 'openPanel'>) {
  const [typed, setTyped] = useState(NOTHING_TYPED);
  const [awaitsNewPhoneCode, setAwaitsNewPhoneCode] = useState(false);
  const [nextEmailCodeAt, setNextEmailCodeAt] = useState(0);
  const emailCode = useSingleRequest();

  const requestPhoneEmailOtp = async () => {
    if (Date.now() < nextEmailCodeAt) return;
    await emailCode.run(async () => {
      await api.post('/auth/phone/change/request-email-otp');
      toast.success('Código enviado ao seu e-mail.');
      setNextEmailCodeAt(Date.now() + EMAIL_CODE_COOLDOWN_MS);
    });
  };

  const startPhoneChange = () =>
    run(async () => {
      await api.post('/auth/phone/change/start', {
        newPhone: internationalPhone(typed.newPhone),
        pin: typed.pin.length === CODE_LENGTH ? typed.pin : undefined,
        currentOtp: wholeCode(typed.currentPhoneCode),
        emailOtp: wholeCode(typed.emailCode),
      });
      setAwaitsNewPhoneCode(true);
      toast.success('Código enviado ao novo telefone.');
    });

  const confirmPhone = () =>
    run(async () => {
      await api.post('/auth/phone/change/confirm', { otp: digitsOf(typed.newPhoneCode) });
      toast.success('Telefone atualizado.');
      setAwaitsNewPhoneCode(false);
      setTyped(NOTHING_TYPED);
      await useAuthStore.getState().refreshUser();
      openPanel('hub');
    });

  return {
    typed,
    type: (field: keyof typeof NOTHING_TYPED) => (text: string) =>
      setTyped((former) => ({ ...former, [field]: text })),
    awaitsNewPhoneCode,
    nextEmailCodeAt,
    isSendingEmailCode: emailCode.isBusy,
    requestPhoneEmailOtp,
    startPhoneChange,
    confirmPhone,
  };
}
