import { useEffect, useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { openRoute } from '../../navigation/navigationRef';
import { api, apiPathSegment } from '../../services/api';
import { getApiErrorCode, mayHaveActed } from '../../services/apiErrors';
import { requestProfileIncompletePrompt } from '../../services/profilePrompt';
import { startPoll } from '../../services/startPoll';
import { useServerData } from '../../services/useServerData';
import { tryRefreshUser, useAuthStore } from '../../store/auth.store';
import { shouldOfferPhoneOnMoneyScreens } from '../../identity/kycRules';
import { serverErrorText } from '../../utils/serverErrorText';
import {
  DEFAULT_DEPOSIT_BOUNDS,
  depositRefusal,
  endedDepositNotice,
  isWithinBounds,
  NEW_CHARGE,
  outOfBounds,
  PIX_STATUS_POLL_MS,
  readDepositBounds,
  readPixDeposit,
  readPixDepositStatus,
  shouldStopPixPolling,
  typedDeposit,
  type PixDeposit,
  type PixDepositStatus,
} from './pixDeposit';
import { PHONE_NEEDED, type WalletNotice } from '../withdrawal/withdrawal';
import { notifyUser } from '../parts/notifyUser';

const IDENTITY_NEEDED: WalletNotice = {
  title: 'Verificação necessária',
  message: 'Verifique sua identidade antes de depositar.',
};
const CPF_NEEDED: WalletNotice = {
  title: 'CPF não verificado',
  message: 'Verifique seu CPF para gerar o código PIX.',
};

/** There may be a charge: the next one takes its place. */
const CODE_LOST: WalletNotice = {
  title: 'O código não chegou',
  message: 'Nada foi cobrado. Gere outro código para depositar.',
};

type Proof = 'identity' | 'cpf' | 'phone';

/** What the player has yet to prove, as far as this device knows. */
function missingProof(): Proof | null {
  const { user } = useAuthStore.getState();
  if (!user) return null;
  if (user.kyc_document_status !== 'APPROVED') return 'identity';
  if (user.cpf_verified !== true) return 'cpf';
  return shouldOfferPhoneOnMoneyScreens(user) ? 'phone' : null;
}

/** A charge that the player can pay, and what is known of it. */
interface OpenCharge extends PixDeposit {
  amount: number;
  state: PixDepositStatus;
  /** The last question after it has no answer. */
  isUnsure: boolean;
}

/** Follows a charge until the server ends it. */
function useChargeWatch(charge: OpenCharge | null, onNews: (news: Partial<OpenCharge>) => void): void {
  const latest = useRef(onNews);
  useEffect(() => {
    latest.current = onNews;
  });
  const id = charge && !shouldStopPixPolling(charge.state.status) ? charge.id : null;
  useEffect(() => {
    if (!id) return undefined;
    let isOver = false;
    const ask = async () => {
      try {
        const { data } = await api.get(`/wallet/transaction/${apiPathSegment(id)}`);
        if (!isOver) latest.current({ state: readPixDepositStatus(data), isUnsure: false });
      } catch {
        if (!isOver) latest.current({ isUnsure: true });
      }
    };
    const stop = startPoll(ask, { everyMs: PIX_STATUS_POLL_MS });
    return () => {
      isOver = true;
      stop();
    };
  }, [id]);
}

/** The dialog in which a player pays in by Pix. `onMoved` hears when the balance may have changed. */
export function usePixDeposit(onMoved: () => void) {
  const [isOpen, setIsOpen] = useState(false);
  const [preset, setPreset] = useState(20);
  /** What is typed counts as soon as its field has been touched. */
  const [typed, setTyped] = useState<string | null>(null);
  const [charge, setCharge] = useState<OpenCharge | null>(null);
  const { isBusy, run } = useSingleRequest();
  const { data } = useServerData(isOpen ? '/wallet/deposit-limits' : null, readDepositBounds);
  const bounds = data ?? DEFAULT_DEPOSIT_BOUNDS;
  const amount = typed === null ? preset : typedDeposit(typed);
  /** Counts the openings: what was asked for in an earlier one has come too late. */
  const opening = useRef(0);

  const close = () => {
    opening.current += 1;
    setIsOpen(false);
    setTyped(null);
    onMoved();
  };

  const redirectToDepositKyc = (notice: WalletNotice) => {
    notifyUser(notice);
    close();
    openRoute('KYC', { reason: 'deposit' });
  };

  const askFor = (proof: Proof) => {
    if (proof === 'phone') notifyUser(PHONE_NEEDED);
    else redirectToDepositKyc(proof === 'identity' ? IDENTITY_NEEDED : CPF_NEEDED);
  };

  useChargeWatch(isOpen ? charge : null, (news) => {
    if (!charge) return;
    const { state = charge.state } = news;
    setCharge({ ...charge, ...news, expiresAt: state.expiresAt ?? charge.expiresAt });
    if (!news.state || !shouldStopPixPolling(state.status)) return;
    const notice = endedDepositNotice(state);
    if (notice) notifyUser(notice);
    if (state.status === 'COMPLETED') onMoved();
  });

  const explain = async (failure: unknown) => {
    if (mayHaveActed(failure)) {
      notifyUser(CODE_LOST);
      return onMoved();
    }
    const text = serverErrorText(failure, 'Erro ao gerar PIX');
    const missing = depositRefusal(getApiErrorCode(failure), text);
    if (missing === 'profile') return requestProfileIncompletePrompt();
    if (missing === null) return notifyUser({ title: 'Erro', message: text });
    await tryRefreshUser();
    askFor(missing);
  };

  const handleDeposit = async () => {
    const asked = opening.current;
    // A review may have ended since the player's record came.
    if (missingProof()) await tryRefreshUser();
    const missing = missingProof();
    if (missing) return askFor(missing);
    const { data: reply } = await api.post('/wallet/deposit', { amount }, { tellsOwnErrors: true });
    if (asked !== opening.current) return;
    setCharge({ ...readPixDeposit(reply), amount, state: NEW_CHARGE, isUnsure: false });
  };

  const submit = async () => {
    if (isWithinBounds(amount, bounds)) await run(handleDeposit, explain);
    else notifyUser(outOfBounds(bounds));
  };

  return {
    isOpen,
    isBusy,
    bounds,
    preset: typed === null ? preset : null,
    typed: typed ?? '',
    isTyped: typed !== null,
    amount,
    charge,
    open: () => {
      setCharge(null);
      setIsOpen(true);
    },
    close,
    choose: (chosen: number) => {
      setPreset(chosen);
      setTyped(null);
    },
    type: setTyped,
    submit,
    /** Back to the amount, which is still there. */
    startAgain: () => setCharge(null),
  };
}

export type PixDepositDialog = ReturnType<typeof usePixDeposit>;
