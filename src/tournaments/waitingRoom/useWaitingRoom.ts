import { useFocusEffect, useRoute, type RouteProp } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import type { RouteParams } from '../../navigation/routes';
import { useAuthStore } from '../../store/auth.store';
import { deviceTimeOf } from '../../store/serverTime';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { useTimeFact } from '../../theme/useTimeFact';
import { isFfaMode } from '../../utils/gameModes';
import { keepIfSame } from '../../utils/keepIfSame';
import { followEnrolment, useStanding } from '../enrolment/followEnrolment';
import { outcomeOf } from '../enrolment/outcomeOf';
import { tournamentRoundLabel } from '../model/tournamentRounds';
import { hasLostTable, waitingCardKind } from './waitingRoom';
import { countTablesInProgress, enrollmentView, waitingRoomIsPreStart } from './waitingRoomStatus';
import { useTournamentLive } from '../spectate/useTournamentLive';
import { endingText } from './waitingRoomTexts';
import { useGiveWayToTable } from './useGiveWayToTable';
import { useWaitingNews } from './useWaitingNews';
import { useWaitingSummary } from './useWaitingSummary';

export type WaitingRoom = ReturnType<typeof useWaitingRoom>;

/** The app leads back to it. */
function rememberEnrolment(enrolment: ActiveTournament): void {
  const { activeTournament, setActiveTournament } = useTournamentStore.getState();
  const isKnown = activeTournament?.tournamentId === enrolment.tournamentId;
  const news = isKnown ? { ...activeTournament, ...enrolment } : enrolment;
  if (keepIfSame(activeTournament, news) !== activeTournament) void setActiveTournament(news);
}

/** One tournament for its player, from the enrolment to the last match. */
export function useWaitingRoom() {
  const { params } = useRoute<RouteProp<RouteParams, 'TournamentWaiting'>>();
  const { tournamentId } = params;
  const playerId = useAuthStore(({ user }) => user?.id);
  useGiveWayToTable();

  // Below another screen it only listens.
  useEffect(() => followEnrolment(tournamentId, false), [tournamentId]);
  useFocusEffect(useCallback(() => followEnrolment(tournamentId), [tournamentId]));
  const standing = useStanding(tournamentId, (known) => known);
  const { byeRound, cancellation, result } = standing;
  // The parameters know of what was told before.
  const [toldBefore] = useState(standing.startsAt);
  const movedTo = standing.startsAt === toldBefore ? undefined : standing.startsAt;
  const { bracket, isNone, summary, players, reload, ...known } = useWaitingSummary(tournamentId, movedTo);
  useWaitingNews(tournamentId, reload);
  const record = summary?.tournament;

  const startsAt = Date.parse(known.startsAt || params.startsAt || record?.starts_at || '');
  const tournamentName = record?.name ?? params.tournamentName ?? '';
  const entryFee = record?.entry_fee ?? params.entryFee ?? 0;
  const enrolment = useMemo(
    () => ({ tournamentId, tournamentName, startsAt: new Date(startsAt || 0).toISOString(), entryFee }),
    [tournamentId, tournamentName, startsAt, entryFee],
  );
  const isPreStart = useTimeFact(() =>
    waitingRoomIsPreStart(record?.status, deviceTimeOf(startsAt) - Date.now()),
  );
  // An address names a tournament, and tells nothing of it.
  const isKnown = Boolean(record ?? params.startsAt);
  const view = enrollmentView(playerId, players);
  // Who has played in it is led to the result.
  const ending = cancellation ?? (view === 'enrolled' ? null : endingText(record?.status));
  const hasBegun = isKnown && !isPreStart && ending === null;
  const { live, isAwaited } = useTournamentLive(tournamentId, hasBegun);
  // What comes bit by bit would push down what is there already.
  const isComplete = isKnown && !(hasBegun && (result === undefined || isAwaited));
  const isUnderWay = hasBegun && isComplete;
  const [isOpen, setIsOpen] = useState(isComplete);
  if (isComplete && !isOpen) setIsOpen(true);

  // The bracket lists those who are out too.
  const isOver = cancellation !== null || Boolean(result && outcomeOf(result));
  useEffect(() => {
    if (view === 'enrolled' && !isOver) rememberEnrolment(enrolment);
    else if (view === 'spectator') void useTournamentStore.getState().clearActiveTournament(tournamentId);
  }, [view, isOver, enrolment, tournamentId]);

  const round = isUnderWay ? (result?.round ?? null) : null;
  // The event that ends a bye may have been missed.
  const isBye = byeRound !== null && !(round && round.number > byeRound);
  const { totalRounds, bracketSize } = summary ?? {};
  const ffa = isFfaMode(record?.mode) ? 'FFA_4P' : undefined;
  return {
    isOpen: isOpen && !isNone,
    /** Why it is not open. */
    opening: { ...bracket, data: null },
    enrolment,
    playerId,
    enrollment: view,
    summary,
    players: players ?? [],
    /** Epoch ms by the server's clock. */
    startsAt,
    isPreStart,
    /** Its time has come, and the service has not said yet that it has begun. */
    mayBePutOff: hasBegun && ![record?.status, result?.status].includes('IN_PROGRESS'),
    /** The page is about the rounds. */
    isUnderWay,
    ending,
    byeRound: isBye ? byeRound : null,
    round,
    roundLabel: round && tournamentRoundLabel(round.number, totalRounds ?? round.number, bracketSize, ffa),
    currentRound: live?.currentRound || round?.number || 0,
    tablesInProgress: Math.max(round?.gamesInProgress ?? 0, countTablesInProgress(live?.tables)),
    live,
    card: waitingCardKind({
      ending,
      byeRound: isBye ? byeRound : null,
      isPreStart: !isUnderWay,
      round,
      advanced: result?.advanced ?? false,
      hasLost: Boolean(result && hasLostTable(result, playerId)),
    }),
  };
}
