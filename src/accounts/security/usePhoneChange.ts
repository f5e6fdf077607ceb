/*
 * Moves an account to another phone number in two requests. The first form posts the new number
 * with whatever proofs are complete and, on success, raises the flag that a code for the new
 * number is awaited. The second form posts that code, then empties both forms, refreshes the user
 * and opens the hub panel. Both forms are given the same `requests`, while the proof code by
 * e-mail runs on a request guard of its own.
 */
import { useState } from 'react';
import { CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { internationalPhone } from '../../utils/phone';
import type { AccountSecurity } from './useAccountSecurity';

const EMAIL_CODE_COOLDOWN_MS = 30_000;

/**
 * A code of another length becomes undefined, so a half-typed one does not go out as a proof.
 */
const wholeCode = (text: string) => (text.length === CODE_LENGTH ? digitsOf(text) : undefined);

/** Codes prove who asks; the last one, sent to the new number, makes the change. */
export function usePhoneChange({ requests, openPanel }: Pick<AccountSecurity, 'requests' | 'openPanel'>) {
  const [awaitsNewPhoneCode, setAwaitsNewPhoneCode] = useState(false);
  const [nextEmailCodeAt, setNextEmailCodeAt] = useState(0);
  const emailCode = useSingleRequest();

  const change = useForm({
    start: { currentPhoneCode: '', emailCode: '', pin: '', newPhone: '' },
    send: async (typed) => {
      await api.post('/auth/phone/change/start', {
        newPhone: internationalPhone(typed.newPhone),
        pin: typed.pin.length === CODE_LENGTH ? typed.pin : undefined,
        currentOtp: wholeCode(typed.currentPhoneCode),
        emailOtp: wholeCode(typed.emailCode),
      });
      // Not reached when the post is refused, so a failed start does not raise the flag.
      setAwaitsNewPhoneCode(true);
      toast.success('Código enviado ao novo telefone.');
    },
    byToast: true,
    requests,
  });

  const confirmation = useForm({
    start: { newPhoneCode: '' },
    send: async ({ newPhoneCode }) => {
      await api.post('/auth/phone/change/confirm', { otp: digitsOf(newPhoneCode) });
      toast.success('Telefone atualizado.');
      setAwaitsNewPhoneCode(false);
      // Codes and PIN are cleared before the refresh, so they are gone even if that fails.
      change.reset();
      confirmation.reset();
      await useAuthStore.getState().refreshUser();
      openPanel('hub');
    },
    byToast: true,
    requests,
  });

  const requestPhoneEmailOtp = async () => {
    // Holds a repeat back until 30 seconds after the last e-mail that was sent. A failed request
    // leaves the time unchanged and can be repeated at once.
    if (Date.now() < nextEmailCodeAt) return;
    await emailCode.run(async () => {
      await api.post('/auth/phone/change/request-email-otp');
      toast.success('Código enviado ao seu e-mail.');
      setNextEmailCodeAt(Date.now() + EMAIL_CODE_COOLDOWN_MS);
    });
  };

  return {
    change,
    confirmation,
    awaitsNewPhoneCode,
    nextEmailCodeAt,
    isSendingEmailCode: emailCode.isBusy,
    requestPhoneEmailOtp,
  };
}
