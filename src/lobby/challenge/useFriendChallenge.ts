import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useAuthStore } from '../../store/auth.store';
import { closeChallengeDialog, followChallenge, refreshChallenge } from './challengeActions';
import { useFriendChallengeStore } from './friendChallenge.store';

/** Keeps the player's invite as the server knows it, for as long as there is one to follow. */
export function useFriendChallenge(): void {
  const playerId = useAuthStore(({ user }) => user?.id);
  const isFollowed = useFriendChallengeStore(({ challenge, dialog }) => Boolean(challenge ?? dialog));

  useFocusEffect(
    useCallback(() => {
      if (playerId) void refreshChallenge();
      return closeChallengeDialog;
    }, [playerId]),
  );

  useEffect(() => (playerId && isFollowed ? followChallenge() : undefined), [playerId, isFollowed]);
}
