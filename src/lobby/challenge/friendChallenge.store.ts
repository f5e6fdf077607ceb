import { create } from 'zustand';
import { onPlayerChange } from '../../store/auth.store';
import type { FriendChallenge } from '../friendChallenge';

export interface ChallengeState {
  /** The player's own invite, as the server last told of it. */
  challenge: FriendChallenge | null;
  dialog: 'create' | 'waiting' | null;
  /** A request of the player is on its way. */
  isBusy: boolean;
}

const NOTHING: ChallengeState = { challenge: null, dialog: null, isBusy: false };

export const useFriendChallengeStore = create<ChallengeState>(() => NOTHING);

// The next player must not meet the invite of the one before.
onPlayerChange(() => useFriendChallengeStore.setState(NOTHING));

/** The player is making an invite, or waits for the friend. */
export const isChallengePending = ({ challenge, dialog, isBusy }: ChallengeState): boolean =>
  isBusy || dialog !== null || challenge?.status === 'PENDING';
