import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useTurnToSpeak } from '../frame/useTurnToSpeak';
import { userMustSetLoginCredentials } from '../navigation/accountRestrictions';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { useAuthStore } from '../store/auth.store';
import { useLastShown } from '../theme/dialogs/useLastShown';
import { useChallengesStore } from './challenges/challenges.store';
import type { ChatChallenge } from './challenges/chatChallenges';
import { IncomingChallenge } from './challenges/IncomingChallenge';

/** One thing that happens is often told several times. */
const NEWS_PAUSE_MS = 250;

function followChallenges(): () => void {
  const { refresh } = useChallengesStore.getState();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const refreshSoon = () => {
    clearTimeout(timer);
    timer = setTimeout(() => void refresh(), NEWS_PAUSE_MS);
  };
  void refresh();
  const stop = observeSocketEvents({ 'social:challenge:changed': refreshSoon, connect: refreshSoon });
  return () => {
    stop();
    clearTimeout(timer);
  };
}

/** The next one comes up when the time of the first is over. */
function useExpiry(challenge: ChatChallenge | null): void {
  useEffect(() => {
    if (!challenge) return undefined;
    const drop = () => useChallengesStore.getState().dropIncoming(challenge.id);
    const timer = setTimeout(drop, challenge.deadline - Date.now());
    return () => clearTimeout(timer);
  }, [challenge]);
}

/** Brings challenges of other players to whatever screen the player is on. */
export function SocialChallengeHost() {
  const mustSetUp = useAuthStore(({ user }) => userMustSetLoginCredentials(user));
  const challenge = useChallengesStore(({ declined, incoming }) => declined ?? incoming[0] ?? null);
  const last = useLastShown(challenge);
  const isVisible = useTurnToSpeak(challenge !== null && !mustSetUp, 'noChallenge');
  const shownId = isVisible ? challenge?.id : undefined;

  useEffect(() => (mustSetUp ? undefined : followChallenges()), [mustSetUp]);
  useExpiry(challenge);
  useEffect(() => {
    if (shownId) Keyboard.dismiss();
  }, [shownId]);

  return last && <IncomingChallenge key={last.id} challenge={last} visible={isVisible} />;
}
