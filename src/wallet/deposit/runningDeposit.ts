import { create } from 'zustand';
import { subscribeAppState } from '../../platform/appState';
import { getItem, removeItem, setItem } from '../../platform/storage';
import { api, apiPathSegment } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { startPoll } from '../../services/startPoll';
import { onPlayerChange, signedInUserId, tryRefreshUser } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { formatBrl } from '../../utils/formatBrl';
import { keepIfSame } from '../../utils/keepIfSame';
import { keptDepositPlace } from '../keptDeposit';
import { notifyUser } from '../parts/notifyUser';
import {
  endedDepositNotice,
  isRunning,
  NEW_CHARGE,
  readPixDeposit,
  readPixDepositStatus,
  type PixCharge,
  type PixDeposit,
} from './pixDeposit';

const WATCHED_POLL_MS = 3000;
const POLL_MS = 15_000;
/** Whoever comes back from the bank's app looks around first. */
const TOAST_MS = 8000;

/** The player's one charge: followed wherever they are in the app, until the server ends it. */
export const useRunningDeposit = create<PixCharge | null>(() => null);

const hold = (charge: PixCharge | null) =>
  useRunningDeposit.setState((known) => keepIfSame(known, charge), true);

/** The dialog shows it, and says itself how it ends. */
let isWatched = false;
let question: AbortController | null = null;
let stopAsking = () => {};

const ask = (id: string, signal?: AbortSignal) =>
  api.get(`/wallet/transaction/${apiPathSegment(id)}`, { signal, tellsOwnErrors: true });

const readCharge = (reply: unknown, known: Partial<PixDeposit>): PixCharge => ({
  ...readPixDeposit(reply, known),
  state: readPixDepositStatus(reply),
  isUnsure: false,
});

function tellEnd({ amount, state }: PixCharge): void {
  const notice = endedDepositNotice(state);
  if (isWatched) return notice ? notifyUser(notice) : undefined;
  if (state.status === 'COMPLETED')
    toast.showKeyed(
      'deposit',
      [`Depósito de ${formatBrl(amount)} confirmado.`, state.couponLine].join(' ').trim(),
      'success',
      TOAST_MS,
    );
  else if (notice) toast.showKeyed('deposit', notice.message, 'warning', TOAST_MS);
}

function end(charge: PixCharge | null): void {
  stopAsking();
  void removeItem(keptDepositPlace(signedInUserId())).catch(() => undefined);
  hold(isWatched ? charge : null);
  if (!charge) return;
  tellEnd(charge);
  if (charge.state.status === 'COMPLETED') void tryRefreshUser();
}

/** What is still on its way gives way: on a phone that slept it may never arrive. */
async function askForNews(): Promise<void> {
  const known = useRunningDeposit.getState();
  if (!known) return;
  question?.abort();
  const asked = new AbortController();
  question = asked;
  let charge: PixCharge | null;
  try {
    charge = readCharge((await ask(known.id, asked.signal)).data, known);
  } catch (failure) {
    // The server knows nothing of it.
    charge = httpStatus(failure) === 404 ? null : { ...known, isUnsure: true };
  }
  if (question !== asked) return;
  question = null;
  if (isRunning(charge)) hold(charge);
  else end(charge);
}

function follow(): void {
  stopAsking();
  const stopPoll = startPoll(() => question ?? askForNews(), {
    everyMs: isWatched ? WATCHED_POLL_MS : POLL_MS,
  });
  const stopWatching = subscribeAppState((state) => {
    if (state === 'active') void askForNews();
  });
  stopAsking = () => {
    stopPoll();
    stopWatching();
    question?.abort();
    question = null;
  };
}

function begin(charge: PixCharge): void {
  hold(charge);
  follow();
}

onPlayerChange(() => {
  stopAsking();
  hold(null);
});

/** Takes the place of the one before, which nobody can pay any more. */
export function followDeposit(deposit: PixDeposit): void {
  begin({ ...deposit, state: NEW_CHARGE, isUnsure: false });
  // Without it a page that is loaded anew has forgotten the charge.
  void setItem(keptDepositPlace(signedInUserId()), JSON.stringify(deposit)).catch(() => undefined);
}

/** The page was loaded anew, or the app has started: the charge may have been paid meanwhile. */
export async function resumeDeposit(): Promise<void> {
  const playerId = signedInUserId();
  const kept = await getItem(keptDepositPlace(playerId));
  if (!kept || useRunningDeposit.getState() || signedInUserId() !== playerId) return;
  begin({ ...(JSON.parse(kept) as PixDeposit), state: NEW_CHARGE, isUnsure: false });
  await askForNews();
}

/** Follows one that only the history tells of: from another device, or its answer got lost. False when it is over. */
export async function findDeposit(id: string): Promise<boolean> {
  const playerId = signedInUserId();
  const knownId = () => useRunningDeposit.getState()?.id;
  const formerId = knownId();
  if (formerId === id) return true;
  const charge = readCharge((await ask(id)).data, { id });
  if (!isRunning(charge) || !charge.code || signedInUserId() !== playerId) return false;
  // A new one may have taken its place while the answer was on its way.
  if (knownId() === formerId) followDeposit(charge);
  return knownId() === id;
}

/** While the dialog is open, until the returned function is called. */
export function watchDeposit(): () => void {
  const watch = (isSo: boolean) => {
    isWatched = isSo;
    if (isRunning(useRunningDeposit.getState())) follow();
    else hold(null);
  };
  watch(true);
  void askForNews();
  return () => watch(false);
}
