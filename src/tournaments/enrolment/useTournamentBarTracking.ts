import { useEffect, useEffectEvent, useState } from 'react';
import {
  getLastActiveGameSnapshot,
  subscribeActiveGamePoll,
  type ActiveGame,
} from '../../services/activeGamePoll';
import { isApiRateLimited } from '../../services/rateLimit';
import { startPoll } from '../../services/startPoll';
import { isSignedIn, tryRefreshUser } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { keepIfSame } from '../../utils/keepIfSame';
import { finishEnrolment } from './finishEnrolment';
import { tournamentBarPhase, tournamentRefundText, type TournamentBarPhase } from './tournamentBarPhase';
import type { TournamentMyResult } from '../result/tournamentMyResult';
import { fetchTournamentMyResult } from '../tournamentRequests';
import { buildTournamentResultParams } from '../tournamentResult';

const RESULT_POLL = { everyMs: 5000 };

/** True when the tournament is over for the player: the enrolment ends, and they learn how. */
function endEnrolment(tournamentId: string, result: TournamentMyResult): boolean {
  const { champion, eliminated, reason, refundAmount, status, unseated } = result;
  if (unseated || status === 'CANCELLED') {
    const why = (unseated && reason) || 'Este torneio foi cancelado';
    toast.warning(`${why}.${tournamentRefundText(refundAmount)}`);
    void useTournamentStore.getState().clearActiveTournament();
  } else if (champion || eliminated || status === 'FINISHED')
    void finishEnrolment(buildTournamentResultParams(tournamentId, result));
  // The player has left on another device.
  else if (status === 'NOT_ENROLLED') void useTournamentStore.getState().clearActiveTournament();
  else return false;
  return true;
}

/** Follows the enrolment, whatever screen is open. Null until the first answer. */
export function useTournamentBarTracking(enrolment: ActiveTournament): TournamentBarPhase | null {
  const [phase, setPhase] = useState<TournamentBarPhase | null>(null);
  const { tournamentId } = enrolment;
  const show = useEffectEvent((result: TournamentMyResult | null, game: ActiveGame | null) =>
    setPhase((known) => keepIfSame(known, tournamentBarPhase(enrolment, result, game))),
  );

  useEffect(() => {
    let isOver = false;
    let isAsking = false;
    let result: TournamentMyResult | null = null;

    const follow = (game: ActiveGame | null) => {
      if (isOver) return;
      isOver = result !== null && endEnrolment(tournamentId, result);
      if (!isOver) show(result, game);
    };
    const syncResult = async () => {
      if (isAsking || isApiRateLimited()) return;
      isAsking = true;
      const answer = await fetchTournamentMyResult(tournamentId).catch(() => null);
      isAsking = false;
      result = answer ?? result;
      follow(getLastActiveGameSnapshot()?.game ?? null);
    };

    void syncResult();
    const stops = [startPoll(syncResult, RESULT_POLL), subscribeActiveGamePoll(({ game }) => follow(game))];
    return () => {
      isOver = true;
      stops.forEach((stop) => stop());
      // The fee may have come back, or a prize.
      if (isSignedIn()) void tryRefreshUser();
    };
  }, [tournamentId]);

  return phase;
}
