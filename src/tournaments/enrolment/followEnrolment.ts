import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { createStore } from 'zustand/vanilla';
import { isApiRateLimited } from '../../services/rateLimit';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { startPoll } from '../../services/startPoll';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { asAmount } from '../../store/tournamentRecord';
import { formatBrl } from '../../utils/formatBrl';
import { keepIfSame } from '../../utils/keepIfSame';
import { asText, type asRecord } from '../../utils/readFields';
import { tableToast } from '../calls/tableToast';
import { showOutcome } from '../result/showOutcome';
import type { TournamentMyResult } from '../result/tournamentMyResult';
import { fetchTournamentBracket, fetchTournamentMyResult } from '../tournamentRequests';
import { buildTournamentResultParams, showTournamentResult } from '../tournamentResult';
import { cancellationText } from '../waitingRoom/waitingRoomTexts';
import { observeTournamentEvents } from './observeTournamentEvents';
import { outcomeOf } from './outcomeOf';
import { hasStarted } from './tournamentBarPhase';

/** How the player stands in one tournament, as far as the server has told. */
export interface Standing {
  /** Undefined before the first answer; null when that one failed. */
  result?: TournamentMyResult | null;
  /** ISO time to which the start has been put off. */
  startsAt?: string;
  /** Of the round that the player passes without a match. */
  byeRound: number | null;
  /** Why the player is out without having lost. */
  cancellation: string | null;
}

const RESULT_POLL = { everyMs: 5000 };
const UNKNOWN: Standing = { byeRound: null, cancellation: null };

const standings = createStore<Partial<Record<string, Standing>>>(() => ({}));

const standingIn = (tournamentId: string): Standing => standings.getState()[tournamentId] ?? UNKNOWN;

/** Empty until somebody follows the tournament. */
export const useStanding = <Part>(tournamentId: string, pick: (standing: Standing) => Part): Part =>
  useStore(
    standings,
    useShallow((all) => pick(all[tournamentId] ?? UNKNOWN)),
  );

function startFollowing(tournamentId: string) {
  const { clearActiveTournament, setActiveTournament } = useTournamentStore.getState();
  const follow = { followers: 0, askers: 0, ask, stop: () => stops.forEach((stop) => stop()) };
  let isAsking = false;
  /** Since the line was last open, the service has said when it begins. */
  let isStartTold = false;

  const enrolment = () => {
    const { activeTournament } = useTournamentStore.getState();
    return activeTournament?.tournamentId === tournamentId ? activeTournament : null;
  };
  const learn = (news: Partial<Standing>) =>
    standings.setState({ [tournamentId]: { ...standingIn(tournamentId), ...news } });

  function cancel(cancellation: string): void {
    if (enrolment()) toast.warning(cancellation);
    learn({ cancellation });
    void clearActiveTournament(tournamentId);
  }

  function end(won: boolean, payload: ReturnType<typeof asRecord>): void {
    void clearActiveTournament(tournamentId);
    void showOutcome(tournamentId, won, payload);
  }

  function moveStart(moved: unknown): void {
    const startsAt = asText(moved) ?? '';
    if (Number.isNaN(Date.parse(startsAt))) return;
    learn({ startsAt });
    const known = enrolment();
    if (known) void setActiveTournament({ ...known, startsAt });
  }

  /** It may have been moved while nobody listened here. */
  async function findStart(): Promise<void> {
    const known = enrolment();
    if (!known || (isStartTold && !hasStarted(known))) return;
    isStartTold = true;
    const bracket = await fetchTournamentBracket(tournamentId).catch(() => null);
    if (!bracket) isStartTold = false;
    const startsAt = bracket?.tournament.effective_starts_at;
    // An event may have told it meanwhile.
    if (startsAt !== known.startsAt && enrolment() === known) moveStart(startsAt);
  }

  /** A cancellation is the last word. */
  const isAwaited = () => follow.askers > 0 && standingIn(tournamentId).cancellation === null;

  async function ask(): Promise<void> {
    if (isAsking || !isAwaited()) return;
    isAsking = true;
    const answer = isApiRateLimited() ? null : await fetchTournamentMyResult(tournamentId).catch(() => null);
    isAsking = false;
    if (!isAwaited()) return;
    const { result: known = null } = standingIn(tournamentId);
    learn({ result: answer ? keepIfSame(known, answer) : known });
    if (!answer) return;
    const outcome = outcomeOf(answer, enrolment()?.tournamentName) ?? (answer.champion && 'result');
    if (outcome === 'result') showTournamentResult(buildTournamentResultParams(tournamentId, answer));
    else if (outcome) cancel(outcome.cancellation);
    // The player has left on another device.
    else if (answer.status === 'NOT_ENROLLED') void clearActiveTournament(tournamentId);
    else if (answer.status !== 'IN_PROGRESS') await findStart();
  }

  const stops = [
    startPoll(ask, RESULT_POLL),
    observeSocketEvents({ connect: () => (isStartTold = false) }),
    observeTournamentEvents(tournamentId, {
      'tournament:started': () => {
        tableToast.first();
        void ask();
      },
      'tournament:next_game': () => {
        learn({ byeRound: null });
        tableToast.next();
      },
      'tournament:bye': ({ round }) => {
        learn({ byeRound: asAmount(round) });
        // Told right after the start: there is no table for this player yet.
        tableToast.dismiss();
      },
      'tournament:extended': ({ startsAt }) => moveStart(startsAt),
      'tournament:prize_split': ({ amount, message }) =>
        toast.info(asText(message) || `Prêmio dividido: ${formatBrl(asAmount(amount))}`),
      'tournament:cancelled': ({ reason, refundAmount }) => {
        const why = asText(reason)?.trim();
        const text = why ? `Torneio cancelado — ${why}` : 'Torneio cancelado';
        cancel(cancellationText(text, asAmount(refundAmount)));
      },
      'tournament:unseated': ({ reason, refundAmount }) => {
        const why = asText(reason)?.trim() || 'Você não está mais neste torneio';
        cancel(cancellationText(why, asAmount(refundAmount)));
      },
      'tournament:champion': (payload) => end(true, payload),
      'tournament:eliminated': (payload) => end(false, payload),
    }),
  ];
  return follow;
}

const followed = new Map<string, ReturnType<typeof startFollowing>>();

/**
 * Keeps the player's standing in a tournament up to date, and shows its end. All who follow one share it: the events
 * are heard for all of them, and the server is asked while one of them `asks`.
 */
export function followEnrolment(tournamentId: string, asks = true): () => void {
  const follow = followed.get(tournamentId) ?? startFollowing(tournamentId);
  followed.set(tournamentId, follow);
  follow.followers += 1;
  follow.askers += Number(asks);
  if (asks) void follow.ask();
  return () => {
    follow.followers -= 1;
    follow.askers -= Number(asks);
    if (follow.followers > 0) return;
    follow.stop();
    followed.delete(tournamentId);
    standings.setState({ [tournamentId]: undefined });
  };
}
