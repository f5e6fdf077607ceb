/*
 * Holds the two forms of a PIN reset and the step between them. The proof form asks the server for
 * a reset code; the reply either carries a token, which is filled in as the code, or leaves the
 * player to type the one they receive. The second form then sends code and PIN, after which both
 * forms and the step go back to their start, user and status are reloaded, and the panel is left.
 */
import { useState } from 'react';
import { CODE_LENGTH, MIN_CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { textOr } from './accountSecurity';
import type { AccountSecurity } from './useAccountSecurity';

type Channel = 'sms' | 'email';

interface RequestReply {
  /** Stands in for the code when the first proof was enough. */
  resetToken?: unknown;
  destinationHint?: unknown;
  message?: unknown;
}

/**
 * Start of the flow and also the state it returns to once the PIN is replaced.
 */
const FIRST_STEP = {
  /** Where the reset code went; none while the player has yet to prove who they are. */
  channel: null as Channel | null,
  destinationHint: '',
  isIdentityConfirmed: false,
};

/**
 * Digits are picked before the cut, so other characters take up no room: '12a34567' gives
 * '123456'.
 */
const pinDigits = (text: string) => digitsOf(text).slice(0, CODE_LENGTH);

/** Replaces a forgotten PIN: a proof, a code (or the server's word that the proof was enough), the new PIN. */
export function usePinReset(security: Pick<AccountSecurity, 'requests' | 'loadStatus' | 'leavePinReset'>) {
  const { requests } = security;
  const [step, setStep] = useState(FIRST_STEP);

  // Reads the proofs from their own form, also when the request was started through the form of
  // the new PIN.
  async function requestCode(channel: Channel): Promise<void> {
    const { phoneCode, password } = proof.values;
    // A code that is too short and a blank password are left out. The password is not trimmed
    // otherwise, as spaces may belong to it.
    const { data } = await api.post<RequestReply | null>('/wallet/pin/reset/request', {
      channel,
      currentOtp: phoneCode.length >= MIN_CODE_LENGTH ? digitsOf(phoneCode) : undefined,
      password: password.trim() ? password : undefined,
    });
    // A token that is missing or not text becomes '', falls short of the minimum and takes the
    // path of the typed code.
    const token = digitsOf(textOr(data?.resetToken, ''));
    if (token.length >= MIN_CODE_LENGTH) {
      proof.reset();
      newPin.fill(() => ({ resetCode: token }));
      setStep({ channel, isIdentityConfirmed: true, destinationHint: '' });
      toast.success('Identidade confirmada. Defina o novo PIN.');
    } else {
      // Drops a code from an earlier request but keeps the proofs, so that another code can be
      // asked for with them.
      newPin.fill(() => ({ resetCode: '' }));
      setStep({ channel, isIdentityConfirmed: false, destinationHint: textOr(data?.destinationHint, '') });
      toast.success(textOr(data?.message, 'Código enviado.'));
    }
  }

  const proof = useForm({
    start: { phoneCode: '', password: '' },
    send: () => requestCode('email'),
    byToast: true,
    requests,
  });

  const newPin = useForm({
    start: { resetCode: '', newPin: '', confirmation: '' },
    masks: { newPin: pinDigits, confirmation: pinDigits },
    // Whether PIN and confirmation agree is not checked here; both are sent, and the server
    // decides.
    check: (typed) => ({
      general: typed.newPin.length === CODE_LENGTH ? '' : 'O novo PIN deve ter 6 dígitos.',
    }),
    send: async (typed) => {
      const { data } = await api.post<Pick<RequestReply, 'message'> | null>('/wallet/pin/reset/confirm', {
        otp: digitsOf(typed.resetCode),
        pin: typed.newPin,
        confirmPin: typed.confirmation,
      });
      toast.success(textOr(data?.message, 'PIN atualizado.'));
      // Secrets go before the reloads, so a failure there cannot leave them in the forms.
      proof.reset();
      newPin.reset();
      setStep(FIRST_STEP);
      await Promise.all([useAuthStore.getState().refreshUser(), security.loadStatus()]);
      security.leavePinReset();
    },
    byToast: true,
    requests,
  });

  return {
    ...step,
    proof,
    newPin,
    // With no channel yet the request runs through the proof form; once a code was requested it
    // runs through the form of the new PIN, which is then the one in use.
    requestPinResetCode: (channel: Channel) =>
      (step.channel ? newPin : proof).run(() => requestCode(channel)),
  };
}
