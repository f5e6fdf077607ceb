import type { ActiveGame } from '../../services/activeGamePoll';
import { deviceTimeOf } from '../../store/serverTime';
import type { ActiveTournament } from '../../store/tournament.store';
import type { TournamentMyResult } from '../result/tournamentMyResult';

/** What happens now in the tournament that the player is enrolled in. */
export type TournamentBarPhase =
  { kind: 'pre_start' | 'waiting_round' | 'in_progress' } | { kind: 'match_ready'; deadlineAt: string };

export const hasStarted = ({ startsAt }: ActiveTournament): boolean =>
  deviceTimeOf(Date.parse(startsAt)) <= Date.now();

/** Null when its time has come, until the service says that it has begun: the start may have been put off. */
export function tournamentBarPhase(
  enrolment: ActiveTournament,
  result: TournamentMyResult | null | undefined,
  game: ActiveGame | null | undefined,
): TournamentBarPhase | null {
  const isOwnTable = game?.tournamentId === enrolment.tournamentId && game.status === 'WAITING';
  if (isOwnTable && game.acceptDeadlineAt) return { kind: 'match_ready', deadlineAt: game.acceptDeadlineAt };
  if (result?.status !== 'IN_PROGRESS') return hasStarted(enrolment) ? null : { kind: 'pre_start' };
  const { gamesInProgress = 0, playersWaiting = 0 } = result.round ?? {};
  return { kind: gamesInProgress > 0 && playersWaiting > 0 ? 'waiting_round' : 'in_progress' };
}
