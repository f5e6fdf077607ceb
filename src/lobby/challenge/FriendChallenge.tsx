import { View } from 'react-native';
import { isOwnOpenChallenge } from '../friendChallenge';
import {
  closeChallengeDialog,
  handleCancelLinkChallenge,
  handleChallengeCardPress,
  handleCreateLinkChallenge,
  openWaitingDialog,
} from './challengeActions';
import { ChallengeCreateModal } from './ChallengeCreateModal';
import { ChallengeFriendCard } from './ChallengeFriendCard';
import { ChallengeWaitingCompactCard } from './ChallengeWaitingCompactCard';
import { ChallengeWaitingModal } from './ChallengeWaitingModal';
import { useFriendChallengeStore } from './friendChallenge.store';
import { useFriendChallenge } from './useFriendChallenge';

const create = () => void handleCreateLinkChallenge();
const cancel = () => void handleCancelLinkChallenge();

/** Invites a friend to a match. The cards show where such a match can be had; what is open goes on everywhere. */
export function FriendChallenge({ isOffered }: { isOffered: boolean }) {
  useFriendChallenge();
  const { challenge, dialog, isBusy } = useFriendChallengeStore();
  const isWaiting = dialog === 'waiting';
  return (
    <>
      {isOffered &&
        (challenge && isOwnOpenChallenge(challenge) ? (
          // The dialog over it offers the same.
          <View aria-hidden={isWaiting}>
            <ChallengeWaitingCompactCard
              challenge={challenge}
              busy={isBusy}
              onOpen={openWaitingDialog}
              onCancel={cancel}
            />
          </View>
        ) : (
          <ChallengeFriendCard onPress={handleChallengeCardPress} />
        ))}
      <ChallengeCreateModal
        visible={dialog === 'create'}
        busy={isBusy}
        onClose={closeChallengeDialog}
        onCreate={create}
      />
      <ChallengeWaitingModal
        visible={isWaiting}
        challenge={challenge}
        busy={isBusy}
        onCancel={cancel}
        onCloseUi={closeChallengeDialog}
      />
    </>
  );
}
