import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { serverErrorText } from '../../utils/serverErrorText';
import { useChallengesStore } from './challenges.store';
import { isQueueActiveError } from './chatChallenges';

/** What the player does about a challenge: one thing at a time, and why the last one has failed. */
export function useChallengeRequest() {
  const { isBusy, run } = useSingleRequest();
  const [error, setError] = useState('');
  const [mustLeaveQueue, setMustLeaveQueue] = useState(false);

  const request = (ask: () => Promise<void>, failureText: string) =>
    run(
      async () => {
        setError('');
        try {
          await ask();
        } finally {
          // Whatever the answer is: the challenge may have ended meanwhile.
          void useChallengesStore.getState().refresh();
        }
      },
      (failure) => {
        if (isQueueActiveError(failure)) setMustLeaveQueue(true);
        else setError(serverErrorText(failure, failureText));
      },
    );

  return { isBusy, error, mustLeaveQueue, request };
}
