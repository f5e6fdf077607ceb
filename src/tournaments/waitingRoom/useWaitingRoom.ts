import { useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useMemo } from 'react';
import type { RouteParams } from '../../navigation/routes';
import { useAuthStore } from '../../store/auth.store';
import { deviceTimeOf } from '../../store/serverTime';
import { useTimeFact } from '../../theme/useTimeFact';
import { isFfaMode } from '../../utils/gameModes';
import { tournamentRoundLabel } from '../model/tournamentRounds';
import { endOfWaiting, fillEnrolment, hasLostTable, waitingCardKind } from './waitingRoom';
import { countTablesInProgress, enrollmentView, waitingRoomIsPreStart } from './waitingRoomStatus';
import { useTournamentLive } from '../spectate/useTournamentLive';
import { forgetEnrolment, rememberEnrolment } from './enrolment';
import { useGiveWayToTable } from './useGiveWayToTable';
import { useWaitingNews } from './useWaitingNews';
import { useWaitingResult } from './useWaitingResult';
import { useWaitingSummary } from './useWaitingSummary';

export type WaitingRoom = ReturnType<typeof useWaitingRoom>;

/** One tournament for its player, from the enrolment to the last match. */
export function useWaitingRoom() {
  const { params } = useRoute<RouteProp<RouteParams, 'TournamentWaiting'>>();
  const { tournamentId } = params;
  const playerId = useAuthStore(({ user }) => user?.id);
  useGiveWayToTable();

  const { summary, players, ...start } = useWaitingSummary(tournamentId);
  const { cancellation, cancel, byeRound, newStart } = useWaitingNews(tournamentId, start);
  const record = summary?.tournament;
  const enrolment = useMemo(
    () =>
      fillEnrolment(
        { ...params, entryFee: Number(params.entryFee) || 0 },
        record && {
          tournamentId: record.id,
          tournamentName: record.name,
          startsAt: record.starts_at,
          entryFee: record.entry_fee,
        },
      ),
    [params, record],
  );

  const startsAt = Date.parse(newStart ?? enrolment.startsAt);
  const isPreStart = useTimeFact(() =>
    waitingRoomIsPreStart(record?.status, deviceTimeOf(startsAt) - Date.now()),
  );
  const isCancelled = cancellation !== null;
  const isUnderWay = !isPreStart && !isCancelled;
  const result = useWaitingResult(tournamentId, { hasBegun: isUnderWay, isCancelled, cancel });
  const live = useTournamentLive(tournamentId, isUnderWay);

  const view = enrollmentView(playerId, players);
  // The bracket lists those who are out too.
  const isOver = isCancelled || (result !== null && endOfWaiting(result) !== null);
  useEffect(() => {
    if (view === 'enrolled' && !isOver) rememberEnrolment(enrolment);
    else if (view !== 'unknown' || isOver) forgetEnrolment(tournamentId);
  }, [view, isOver, enrolment, tournamentId]);

  const round = isUnderWay ? (result?.round ?? null) : null;
  // The event that ends a bye may have been missed.
  const isBye = byeRound !== null && !(round && round.number > byeRound);
  const { totalRounds, bracketSize, mode } = summary ?? {};
  const ffa = isFfaMode(mode) ? 'FFA_4P' : undefined;
  return {
    enrolment,
    playerId,
    enrollment: view,
    summary,
    players: players ?? [],
    /** Epoch ms by the server's clock. */
    startsAt,
    isPreStart,
    isUnderWay,
    cancellation,
    byeRound: isBye ? byeRound : null,
    round,
    roundLabel: round && tournamentRoundLabel(round.number, totalRounds ?? round.number, bracketSize, ffa),
    currentRound: live?.currentRound || round?.number || 0,
    tablesInProgress: Math.max(round?.gamesInProgress ?? 0, countTablesInProgress(live?.tables)),
    live,
    card: waitingCardKind({
      cancellation,
      byeRound: isBye ? byeRound : null,
      isPreStart,
      round,
      advanced: result?.advanced ?? false,
      hasLost: result !== null && hasLostTable(result, playerId),
    }),
  };
}
