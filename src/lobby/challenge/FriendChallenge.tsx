import {
  closeChallengeDialog,
  handleCancelLinkChallenge,
  handleChallengeCardPress,
  handleCreateLinkChallenge,
} from './challengeActions';
import { ChallengeCreateModal } from './ChallengeCreateModal';
import { ChallengeFriendCard } from './ChallengeFriendCard';
import { ChallengeWaitingModal } from './ChallengeWaitingModal';
import { useFriendChallengeStore } from './friendChallenge.store';
import { useFriendChallenge } from './useFriendChallenge';

const create = () => void handleCreateLinkChallenge();
const cancel = () => void handleCancelLinkChallenge();

/** Invites a friend to a match. The card shows where such a match can be had; what is open goes on everywhere. */
export function FriendChallenge({ isOffered }: { isOffered: boolean }) {
  useFriendChallenge();
  const { challenge, dialog, isBusy } = useFriendChallengeStore();
  return (
    <>
      {isOffered && <ChallengeFriendCard challenge={challenge} onPress={handleChallengeCardPress} />}
      <ChallengeCreateModal
        visible={dialog === 'create'}
        busy={isBusy}
        onClose={closeChallengeDialog}
        onCreate={create}
      />
      <ChallengeWaitingModal
        visible={dialog === 'waiting'}
        challenge={challenge}
        busy={isBusy}
        onCancel={cancel}
        onCloseUi={closeChallengeDialog}
      />
    </>
  );
}
