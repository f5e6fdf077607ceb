import { useEffect, useSyncExternalStore } from 'react';
import { getLastActiveGameSnapshot, subscribeActiveGamePoll } from '../../services/activeGamePoll';
import { isSignedIn, tryRefreshUser } from '../../store/auth.store';
import type { ActiveTournament } from '../../store/tournament.store';
import { followEnrolment, useStanding } from './followEnrolment';
import { tournamentBarPhase, type TournamentBarPhase } from './tournamentBarPhase';

/** Follows the enrolment, whatever screen is open. Null until the first answer. */
export function useTournamentBarTracking(enrolment: ActiveTournament): TournamentBarPhase | null {
  const { tournamentId } = enrolment;
  useEffect(() => {
    const stop = followEnrolment(tournamentId);
    return () => {
      stop();
      // The fee may have come back, or a prize.
      if (isSignedIn()) void tryRefreshUser();
    };
  }, [tournamentId]);

  const active = useSyncExternalStore(subscribeActiveGamePoll, getLastActiveGameSnapshot);
  return useStanding(tournamentId, ({ result }) =>
    active || result !== undefined ? tournamentBarPhase(enrolment, result, active?.game) : null,
  );
}
