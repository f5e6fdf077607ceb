import { useState } from 'react';
import { CODE_LENGTH, MIN_CODE_LENGTH } from '../../forms/codeLength';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { textOr } from './accountSecurity';
import type { AccountSecurity } from './useAccountSecurity';

type Channel = 'sms' | 'email';

interface RequestReply {
  /** Stands in for the code when the first proof was enough. */
  resetToken?: unknown;
  destinationHint?: unknown;
  message?: unknown;
}

const FIRST_STEP = {
  phoneCode: '',
  password: '',
  /** Where the reset code went; none while the player has yet to prove who they are. */
  channel: null as Channel | null,
  destinationHint: '',
  isIdentityConfirmed: false,
  resetCode: '',
  newPin: '',
  confirmation: '',
  error: '',
};

type Typed = 'phoneCode' | 'password' | 'resetCode' | 'newPin' | 'confirmation';

/** Replaces a forgotten PIN: a proof, a code (or the server's word that the proof was enough), the new PIN. */
export function usePinReset(security: Pick<AccountSecurity, 'run' | 'loadStatus' | 'leavePinReset'>) {
  const [reset, setReset] = useState(FIRST_STEP);
  const change = (changes: Partial<typeof FIRST_STEP>) => setReset((former) => ({ ...former, ...changes }));

  const showError = (error: string) => {
    change({ error });
    toast.error(error);
  };
  const explain = (failure: unknown) => showError(getApiErrorMessage(failure));

  const requestPinResetCode = (channel: Channel) =>
    security.run(async () => {
      change({ error: '' });
      const { phoneCode, password } = reset;
      const { data } = await api.post<RequestReply | null>('/wallet/pin/reset/request', {
        channel,
        currentOtp: phoneCode.length >= MIN_CODE_LENGTH ? digitsOf(phoneCode) : undefined,
        password: password.trim() ? password : undefined,
      });
      const token = digitsOf(textOr(data?.resetToken, ''));
      if (token.length >= MIN_CODE_LENGTH) {
        const proofs = { phoneCode: '', password: '', destinationHint: '' };
        change({ channel, isIdentityConfirmed: true, resetCode: token, ...proofs });
        toast.success('Identidade confirmada. Defina o novo PIN.');
      } else {
        const destinationHint = textOr(data?.destinationHint, '');
        change({ channel, isIdentityConfirmed: false, resetCode: '', destinationHint });
        toast.success(textOr(data?.message, 'Código enviado.'));
      }
    }, explain);

  const confirmPinReset = async () => {
    const { resetCode, newPin, confirmation } = reset;
    if (newPin.length !== CODE_LENGTH) return showError('O novo PIN deve ter 6 dígitos.');
    await security.run(async () => {
      change({ error: '' });
      const { data } = await api.post<Pick<RequestReply, 'message'> | null>('/wallet/pin/reset/confirm', {
        otp: digitsOf(resetCode),
        pin: newPin,
        confirmPin: confirmation,
      });
      toast.success(textOr(data?.message, 'PIN atualizado.'));
      setReset(FIRST_STEP);
      await Promise.all([useAuthStore.getState().refreshUser(), security.loadStatus()]);
      security.leavePinReset();
    }, explain);
  };

  return {
    ...reset,
    type: (field: Typed) => (text: string) => change({ [field]: text, error: '' }),
    typePin: (field: 'newPin' | 'confirmation') => (text: string) =>
      change({ [field]: digitsOf(text).slice(0, CODE_LENGTH), error: '' }),
    requestPinResetCode,
    confirmPinReset,
  };
}
