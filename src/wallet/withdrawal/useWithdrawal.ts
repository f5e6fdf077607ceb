import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useForm } from '../../forms/useForm';
import { shouldOfferPhoneOnMoneyScreens } from '../../identity/kycRules';
import { openRoute } from '../../navigation/navigationRef';
import { getApiErrorCode } from '../../services/apiErrors';
import { requestProfileIncompletePrompt } from '../../services/profilePrompt';
import { signedInUserId, tryRefreshUser, useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { formatBrl } from '../../utils/formatBrl';
import { asFinite, asRecord } from '../../utils/readFields';
import { serverErrorText } from '../../utils/serverErrorText';
import type { WalletTransaction } from '../history/walletHistory';
import { notifyUser, PHONE_NEEDED } from '../parts/notifyUser';
import { requestWithdrawal } from './requestWithdrawal';
import {
  WITHDRAWAL_PSP_REFUSED_CODE,
  WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE,
  withdrawalAmount,
  withdrawalFormProblem,
} from './withdrawal';
import { endAttempt, openAttempts, outcomeOf, type WithdrawalOutcome } from './withdrawalAttempts';
import type { WithdrawStatus } from './withdrawStatus';

/** What the player hears of a withdrawal whose answer got lost. */
function tellOutcome(outcome: WithdrawalOutcome, amount: number): void {
  if (outcome === 'made') toast.success(`Seu saque de ${formatBrl(amount)} foi feito.`);
  else if (outcome === 'refused')
    notifyUser({ title: 'Erro no saque', message: WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE });
  else
    notifyUser({
      title: 'Saque sem resposta',
      message: 'Não sabemos se o saque foi feito. Confira o histórico antes de repetir.',
    });
}

interface WithdrawalOptions {
  status: WithdrawStatus | null;
  /** Reais. */
  balance: number;
  pixKey: string;
  /** Null before it is known. */
  history: readonly WalletTransaction[] | null;
  /** The balance may have changed. */
  onMoved: () => Promise<void>;
  /** How often the player can still withdraw in this hour. */
  onAttemptsLeft: (count: number) => void;
}

/** The dialog in which a player takes money out, always to the own CPF. */
export function useWithdrawal({
  status,
  balance,
  pixKey,
  history,
  onMoved,
  onAttemptsLeft,
}: WithdrawalOptions) {
  const [isOpen, setIsOpen] = useState(false);
  /** Reais, once they are on their way. */
  const [sent, setSent] = useState<number | null>(null);
  const opening = useRef(0);

  const hear = (reply: unknown) => {
    const left = asFinite(asRecord(reply).withdrawalsRemaining);
    if (left !== undefined) onAttemptsLeft(left);
  };

  const explain = async (failure: unknown): Promise<void> => {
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
      const outcome = await requestWithdrawal({ amount, pixKey, pin }, history ?? [], hear);
      if (outcome === 'accepted') toast.success('Saque solicitado com sucesso');
      else tellOutcome(outcome, amount);
      const isOnItsWay = outcome === 'accepted' || outcome === 'made';
      // Closed meanwhile: the next opening begins with its own amount.
      if (isOnItsWay && asked === opening.current) setSent(amount);
      await onMoved();
    },
    explain,
  });
  const { isBusy, values } = form;

  /** An answer got lost, with the line or the whole page: later the history tells what has become of it. */
  const settle = useEffectEvent(async (transactions: readonly WalletTransaction[]) => {
    const playerId = signedInUserId();
    for (const attempt of await openAttempts(playerId)) {
      const outcome = outcomeOf(attempt, transactions);
      if (outcome === 'open') continue;
      // Who is about to repeat it sees that there is no need.
      if (outcome === 'made' && isOpen && withdrawalAmount(values.amount) === attempt.amount)
        setSent(attempt.amount);
      await endAttempt(playerId, attempt);
      tellOutcome(outcome, attempt.amount);
    }
  });
  useEffect(() => {
    if (history && !isBusy) void settle(history);
  }, [history, isBusy]);

  const submit = async () => {
    const problem = withdrawalFormProblem({
      amountText: values.amount,
      pin: values.pin,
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
      void tryRefreshUser();
    },
    close: () => {
      opening.current += 1;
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
