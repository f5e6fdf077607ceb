import { blocksFreeQueueForEmail } from '../../accounts/freePlayConfirmation';
import { getApiErrorCode } from '../../services/apiErrors';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { signedInUserId, useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import {
  cancelChallengeRequest,
  challengeCreateErrorMessage,
  createChallengeRequest,
  fetchMyChallenge,
  isOwnOpenChallenge,
  readFriendChallenge,
  type FriendChallenge,
} from '../friendChallenge';
import { askEmailConfirmation } from '../play/emailConfirmation';
import { ROOMS_LOCKED_CODE, useRoomsLockStore } from '../roomsLock.store';
import { useFriendChallengeStore, type ChallengeState } from './friendChallenge.store';

type Change = Partial<ChallengeState> | ((state: ChallengeState) => Partial<ChallengeState>);

const { getState, setState } = useFriendChallengeStore;

/** Rises with every change and every question, so that an answer counts only while nothing newer is known. */
let epoch = 0;

function change(to: Change): void {
  epoch += 1;
  setState(to);
}

/** Changes the state for the player of this moment; what comes after the next sign-in is left out. */
function changesForPlayer(): typeof change {
  const askedBy = signedInUserId();
  return (to) => {
    if (signedInUserId() === askedBy) change(to);
  };
}

/** Only for an open invite there is something to wait for. */
const holding =
  (challenge: FriendChallenge | null) =>
  ({ dialog }: ChallengeState): Partial<ChallengeState> => ({
    challenge,
    dialog: dialog === 'waiting' && challenge?.status !== 'PENDING' ? null : dialog,
  });

export const closeChallengeDialog = (): void => setState({ dialog: null });

export const openWaitingDialog = (): void => setState({ dialog: 'waiting' });

const openCreateDialog = () => setState({ dialog: 'create' });

export function handleChallengeCardPress(): void {
  if (isOwnOpenChallenge(getState().challenge)) openWaitingDialog();
  else openCreateDialog();
}

export async function refreshChallenge(): Promise<void> {
  const changeLater = changesForPlayer();
  const question = (epoch += 1);
  const challenge = await fetchMyChallenge().catch(() => undefined);
  if (challenge !== undefined && epoch === question) changeLater(holding(challenge));
}

function confirmEmailFirst(): void {
  closeChallengeDialog();
  askEmailConfirmation(openCreateDialog);
}

function explainRefusal(failure: unknown): void {
  const code = getApiErrorCode(failure);
  if (code === 'EMAIL_VERIFICATION_REQUIRED') return confirmEmailFirst();
  // The API client opens the screen for it.
  if (code === 'NICKNAME_CHANGE_REQUIRED') return closeChallengeDialog();
  if (code === ROOMS_LOCKED_CODE) {
    useRoomsLockStore.getState().markRoomsLocked();
    closeChallengeDialog();
  }
  toast.error(challengeCreateErrorMessage(failure));
}

export async function handleCreateLinkChallenge(): Promise<void> {
  if (getState().isBusy) return;
  if (blocksFreeQueueForEmail(useAuthStore.getState().user)) return confirmEmailFirst();
  const changeLater = changesForPlayer();
  change({ isBusy: true });
  try {
    changeLater({ challenge: await createChallengeRequest(), dialog: 'waiting' });
  } catch (failure) {
    explainRefusal(failure);
  } finally {
    changeLater({ isBusy: false });
  }
}

export async function handleCancelLinkChallenge(): Promise<void> {
  const { challenge, isBusy } = getState();
  if (!challenge || isBusy) return;
  const changeLater = changesForPlayer();
  change({ isBusy: true });
  try {
    await cancelChallengeRequest(challenge.token);
    changeLater(holding(null));
  } catch (failure) {
    toast.error(challengeCreateErrorMessage(failure));
    // Perhaps it was cancelled all the same.
    const left = await fetchMyChallenge().catch(() => getState().challenge);
    changeLater(isOwnOpenChallenge(left) ? { challenge: left, dialog: 'waiting' } : holding(left));
  } finally {
    changeLater({ isBusy: false });
  }
}

/** News of another invite than the player's own changes nothing. */
const hear = (changeFor: (challenge: FriendChallenge) => Change) => (payload: unknown) => {
  const challenge = readFriendChallenge(payload);
  const held = getState().challenge;
  if (challenge && (!held || held.token === challenge.token)) change(changeFor(challenge));
};

const HANDLERS: Record<string, (payload?: unknown) => void> = {
  'challenge:updated': hear((challenge) => ({ challenge })),
  'challenge:matched': hear((challenge) => ({ challenge, dialog: null })),
  'challenge:cancelled': hear(() => holding(null)),
  'challenge:expired': hear(() => holding(null)),
  connect: () => void refreshChallenge(),
};

/** Hears what becomes of the invite, on whatever connection. */
export const followChallenge = (): (() => void) => observeSocketEvents(HANDLERS);
