import { useEffect, useEffectEvent, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { openRoute } from '../../navigation/navigationRef';
import { askForProtection, useProtectionStore } from '../../protection/protection.store';
import { api } from '../../services/api';
import { getApiErrorCode, mayHaveActed } from '../../services/apiErrors';
import { requestProfileIncompletePrompt } from '../../services/profilePrompt';
import { useServerData } from '../../services/useServerData';
import { signedInUserId, tryRefreshUser, useAuthStore } from '../../store/auth.store';
import { shouldOfferPhoneOnMoneyScreens } from '../../identity/kycRules';
import { serverErrorText } from '../../utils/serverErrorText';
import { askHistory } from '../history/askHistory';
import { isOpenDeposit, type WalletTransaction } from '../history/walletHistory';
import { notifyUser, PHONE_NEEDED, type WalletNotice } from '../parts/notifyUser';
import {
  DEFAULT_DEPOSIT_BOUNDS,
  depositRefusal,
  isRunning,
  isWithinBounds,
  outOfBounds,
  readDepositBounds,
  readPixDeposit,
  typedDeposit,
} from './pixDeposit';
import { findDeposit, followDeposit, useRunningDeposit, watchDeposit } from './runningDeposit';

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

/** Follows the charge that the history names; whoever waits for a new one names the former. */
async function findOpenDeposit(
  transactions: readonly WalletTransaction[],
  formerId?: string,
): Promise<boolean> {
  const id = transactions.find(isOpenDeposit)?.id;
  return id !== undefined && id !== formerId && findDeposit(id).catch(() => false);
}

interface DepositOptions {
  /** Null before it is known. */
  history: readonly WalletTransaction[] | null;
  /** The balance may have changed, or the history. */
  onMoved: () => void;
}

/** The dialog in which a player pays in by Pix. */
export function usePixDeposit({ history, onMoved }: DepositOptions) {
  const [isWanted, setIsWanted] = useState(false);
  const mayDeposit = useAuthStore(({ user }) => user?.self_exclusion_restricted !== true);
  const isOpen = isWanted && mayDeposit;
  /** Another amount than that of the charge that runs. */
  const [isChoosing, setIsChoosing] = useState(false);
  const [preset, setPreset] = useState(20);
  /** What is typed counts as soon as its field has been touched. */
  const [typed, setTyped] = useState<string | null>(null);
  const latest = useRunningDeposit();
  const { isBusy, run } = useSingleRequest();
  const { data } = useServerData(isOpen ? '/wallet/deposit-limits' : null, readDepositBounds);
  const bounds = data ?? DEFAULT_DEPOSIT_BOUNDS;
  const amount = typed === null ? preset : typedDeposit(typed);

  const pauseEndsAt = useProtectionStore(({ protection }) => protection?.pauseEndsAt ?? 0);
  useEffect(() => {
    if (isOpen) void askForProtection();
  }, [isOpen]);

  const isWatching = isOpen && !isChoosing;
  useEffect(() => (isWatching ? watchDeposit() : undefined), [isWatching]);

  // It may come from another device.
  useEffect(() => {
    if (history) void findOpenDeposit(history);
  }, [history]);

  const noteEnd = useEffectEvent(onMoved);
  useEffect(
    () =>
      useRunningDeposit.subscribe((charge, former) => {
        // Whoever signs out leaves it behind as it is.
        if (isRunning(former) && !isRunning(charge) && signedInUserId()) noteEnd();
      }),
    [],
  );

  const open = () => {
    setIsChoosing(false);
    setIsWanted(true);
    // Made on another device since the history came: a new code would end it.
    if (!isRunning(latest)) void askHistory().then(findOpenDeposit);
  };

  const close = () => {
    setIsWanted(false);
    setTyped(null);
    onMoved();
  };

  const redirectToDepositKyc = (notice: WalletNotice) => {
    // Whoever waits for the review has nothing to do: the screen says so.
    if (useAuthStore.getState().user?.kyc_document_status !== 'PENDING') notifyUser(notice);
    close();
    openRoute('KYC', { reason: 'deposit' });
  };

  const askFor = (proof: Proof) => {
    if (proof === 'phone') notifyUser(PHONE_NEEDED);
    else redirectToDepositKyc(proof === 'identity' ? IDENTITY_NEEDED : CPF_NEEDED);
  };

  const explain = async (failure: unknown) => {
    if (mayHaveActed(failure)) {
      if (await findOpenDeposit(await askHistory(), latest?.id)) setIsChoosing(false);
      else notifyUser(CODE_LOST);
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
    const playerId = signedInUserId();
    // A review may have ended since the player's record came.
    if (missingProof()) await tryRefreshUser();
    const missing = missingProof();
    if (missing) return askFor(missing);
    const { data: reply } = await api.post('/wallet/deposit', { amount }, { tellsOwnErrors: true });
    if (signedInUserId() !== playerId) return;
    followDeposit(readPixDeposit(reply, { amount }));
    setIsChoosing(false);
  };

  const submit = async () => {
    if (isWithinBounds(amount, bounds)) await run(handleDeposit, explain);
    else notifyUser(outOfBounds(bounds));
  };

  return {
    isOpen,
    isBusy,
    bounds,
    /** Epoch ms; 0 without a pause. */
    pauseEndsAt,
    preset: typed === null ? preset : null,
    typed: typed ?? '',
    isTyped: typed !== null,
    amount,
    charge: isChoosing ? null : latest,
    /** The one that a new charge takes the place of. */
    former: isChoosing && isRunning(latest) ? latest : null,
    open,
    close,
    choose: (chosen: number) => {
      setPreset(chosen);
      setTyped(null);
    },
    type: setTyped,
    submit,
    /** Back to the amount, which is still there. */
    startAgain: () => setIsChoosing(true),
  };
}

export type PixDepositDialog = ReturnType<typeof usePixDeposit>;
