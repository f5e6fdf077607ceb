import type { ActiveTournament } from '../../store/tournament.store';
import type { TournamentRecord } from '../../store/tournamentRecord';
import type { TournamentMyResult, TournamentRoundProgress } from '../result/tournamentMyResult';
import { isFfaMode, type GameMode } from '../../utils/gameModes';
import type { BracketTournament } from '../bracket/tournamentBracket';
import { inferTotalRounds } from '../model/tournamentRounds';

const USUAL_SIZE = 8;
const FFA_SEATS = 4;
const OVER = ['FINISHED', 'ABANDONED'];

/** The tournament as the room shows it. */
export interface TournamentWaitingMeta {
  tournament: TournamentRecord;
  /** Only the bracket tells it. */
  mode: GameMode | null;
  totalRounds: number;
  bracketSize: number;
}

function countRounds({ mode, total_rounds: known }: BracketTournament, bracketSize: number): number {
  if (known || !isFfaMode(mode)) return inferTotalRounds(bracketSize, known);
  return Math.max(1, Math.round(Math.log(bracketSize) / Math.log(FFA_SEATS)));
}

export function summaryOfBracket(tournament: BracketTournament): TournamentWaitingMeta {
  const bracketSize = tournament.bracket_size || tournament.max_players || USUAL_SIZE;
  return {
    tournament,
    mode: tournament.mode,
    bracketSize,
    totalRounds: countRounds(tournament, bracketSize),
  };
}

/** From the list of tournaments, while there is no bracket. */
export function summaryOfListed(tournament: TournamentRecord): TournamentWaitingMeta {
  const bracketSize = tournament.max_players || USUAL_SIZE;
  return { tournament, mode: null, bracketSize, totalRounds: inferTotalRounds(bracketSize) };
}

export function hasLostTable({ match }: TournamentMyResult, playerId = ''): boolean {
  return (
    match !== null && OVER.includes(match.status) && match.winnerId !== '' && match.winnerId !== playerId
  );
}

interface WaitingState {
  cancellation: string | null;
  /** Of the round that the player passes without a match. */
  byeRound: number | null;
  isPreStart: boolean;
  round: TournamentRoundProgress | null;
  advanced: boolean;
  hasLost: boolean;
}

export type WaitingCardKind = 'cancelled' | 'bye' | 'advanced' | 'lost' | 'tables' | 'countdown' | 'starting';

/** What the room is about at the moment. */
export function waitingCardKind(state: WaitingState): WaitingCardKind {
  if (state.cancellation !== null) return 'cancelled';
  if (state.byeRound !== null) return 'bye';
  if (state.isPreStart) return 'countdown';
  if (!state.round) return 'starting';
  if (state.advanced) return 'advanced';
  return state.hasLost ? 'lost' : 'tables';
}

/** What whoever opened the room did not know. */
const UNKNOWN_NAME = 'Torneio';
const isTime = (text: string): boolean => Date.parse(text) > 0;

/** The enrolment, with what is known of the same tournament in place of what the opener could not tell. */
export function fillEnrolment(
  opened: ActiveTournament,
  known: Partial<ActiveTournament> | null | undefined,
): ActiveTournament {
  if (known?.tournamentId !== opened.tournamentId) return opened;
  const { tournamentName, startsAt, entryFee } = opened;
  return {
    ...known,
    tournamentId: opened.tournamentId,
    tournamentName: (tournamentName === UNKNOWN_NAME && known.tournamentName) || tournamentName,
    startsAt: isTime(startsAt) ? startsAt : (known.startsAt ?? startsAt),
    entryFee: entryFee || known.entryFee || 0,
  };
}
