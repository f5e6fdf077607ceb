import { useRef, useState } from 'react';
import { useForm } from '../../forms/useForm';
import { shouldOfferPhoneOnMoneyScreens } from '../../identity/kycRules';
import { openRoute } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { resolveWithdrawIdempotencyKey, type ContentKey } from '../../services/idempotencyKeys';
import { requestProfileIncompletePrompt } from '../../services/profilePrompt';
import { tryRefreshUser, useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { asFinite, asRecord } from '../../utils/readFields';
import { serverErrorText } from '../../utils/serverErrorText';
import {
  PHONE_NEEDED,
  WITHDRAWAL_PSP_REFUSED_CODE,
  WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE,
  withdrawalAmount,
  withdrawalFormProblem,
} from './withdrawal';
import type { WithdrawStatus } from './withdrawStatus';
import { notifyUser } from '../parts/notifyUser';

const PENDING_CODE = 'WITHDRAWAL_PENDING_RECONCILE';

/** The money may be on its way all the same: the next try has to be known as the same one. */
const isUncertain = (failure: unknown): boolean => {
  const status = httpStatus(failure);
  return status === undefined || status >= 500 || getApiErrorCode(failure) === PENDING_CODE;
};

const attemptsLeftIn = (reply: unknown): number | undefined => asFinite(asRecord(reply).withdrawalsRemaining);

interface WithdrawalOptions {
  status: WithdrawStatus | null;
  /** Reais. */
  balance: number;
  pixKey: string;
  /** The balance may have changed. */
  onMoved: () => Promise<void>;
  /** How often the player can still withdraw in this hour. */
  onAttemptsLeft: (count: number) => void;
}

/** The dialog in which a player takes money out, always to the own CPF. */
export function useWithdrawal({ status, balance, pixKey, onMoved, onAttemptsLeft }: WithdrawalOptions) {
  const [isOpen, setIsOpen] = useState(false);
  /** Reais, once they are on their way. */
  const [sent, setSent] = useState<number | null>(null);
  const retry = useRef<ContentKey | null>(null);
  const opening = useRef(0);

  const take = (reply: unknown) => {
    const left = attemptsLeftIn(reply);
    if (left !== undefined) onAttemptsLeft(left);
  };

  const explain = async (failure: unknown): Promise<void> => {
    take(asRecord(asRecord(failure).response).data);
    if (!isUncertain(failure)) retry.current = null;
    switch (getApiErrorCode(failure)) {
      case 'PIN_REQUIRED':
        setIsOpen(false);
        openRoute('WithdrawPinSetup');
        return;
      case 'PROFILE_INCOMPLETE':
        requestProfileIncompletePrompt();
        return;
      case 'PHONE_REQUIRED':
        await tryRefreshUser();
        notifyUser(PHONE_NEEDED);
        return;
      case WITHDRAWAL_PSP_REFUSED_CODE:
        notifyUser({ title: 'Erro no saque', message: WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE });
        return;
      default:
        notifyUser({
          title: 'Erro no saque',
          message: serverErrorText(failure, 'Tente novamente em instantes'),
        });
    }
  };

  const form = useForm({
    start: { amount: '', pin: '' },
    masks: { pin: digitsOf },
    send: async ({ amount: amountText, pin }) => {
      const amount = withdrawalAmount(amountText);
      const asked = opening.current;
      retry.current = resolveWithdrawIdempotencyKey(retry.current, amount, pixKey);
      const { data } = await api.post(
        '/wallet/withdraw',
        { amount, pixKey, pin },
        { headers: { 'Idempotency-Key': retry.current.key }, tellsOwnErrors: true },
      );
      take(data);
      retry.current = null;
      toast.success('Saque solicitado com sucesso');
      // Closed meanwhile: the next opening begins with its own amount.
      if (asked === opening.current) setSent(amount);
      await onMoved();
    },
    explain,
  });

  const submit = async () => {
    const problem = withdrawalFormProblem({
      amountText: form.values.amount,
      pin: form.values.pin,
      pixKey,
      balance,
      isPhoneMissing: shouldOfferPhoneOnMoneyScreens(useAuthStore.getState().user),
      blockedUntil: status?.blockedUntil ?? null,
    });
    if (problem) notifyUser(problem);
    else await form.submit();
  };

  return {
    isOpen,
    form,
    sent,
    balance,
    pixKey,
    attemptsLeft: status?.attemptsLeft ?? null,
    submit,
    open: () => {
      form.fill(() => ({ pin: '' }));
      setIsOpen(true);
    },
    close: () => {
      opening.current += 1;
      retry.current = null;
      setIsOpen(false);
      setSent(null);
      form.reset();
      void onMoved();
    },
    /** The amount is still there when the player comes back with a new PIN. */
    resetPin: () => {
      setIsOpen(false);
      openRoute('AccountSecurity', { panel: 'pinReset' });
    },
  };
}

export type WithdrawDialog = ReturnType<typeof useWithdrawal>;
