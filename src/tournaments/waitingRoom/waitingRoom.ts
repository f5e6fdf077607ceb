import type { TournamentRecord } from '../../store/tournamentRecord';
import type { TournamentMyResult, TournamentRoundProgress } from '../result/tournamentMyResult';
import { isFfaMode } from '../../utils/gameModes';
import type { BracketTournament } from '../bracket/tournamentBracket';
import { inferTotalRounds } from '../model/tournamentRounds';

const USUAL_SIZE = 8;
const FFA_SEATS = 4;
const OVER = ['FINISHED', 'ABANDONED'];

/** The tournament as the room shows it. */
export interface TournamentWaitingMeta {
  tournament: TournamentRecord;
  totalRounds: number;
  bracketSize: number;
}

/** What the bracket adds is missing in the list of tournaments. */
type KnownTournament = TournamentRecord & Partial<Pick<BracketTournament, 'bracket_size' | 'total_rounds'>>;

function countRounds({ mode, total_rounds: known }: KnownTournament, bracketSize: number): number {
  if (known || !isFfaMode(mode)) return inferTotalRounds(bracketSize, known);
  return Math.max(1, Math.round(Math.log(bracketSize) / Math.log(FFA_SEATS)));
}

export function summaryOf(tournament: KnownTournament): TournamentWaitingMeta {
  const bracketSize = tournament.bracket_size || tournament.max_players || USUAL_SIZE;
  return { tournament, bracketSize, totalRounds: countRounds(tournament, bracketSize) };
}

export function hasLostTable({ match }: TournamentMyResult, playerId = ''): boolean {
  return (
    match !== null && OVER.includes(match.status) && match.winnerId !== '' && match.winnerId !== playerId
  );
}

interface WaitingState {
  /** Why there is nothing to wait for. */
  ending: string | null;
  /** Of the round that the player passes without a match. */
  byeRound: number | null;
  isPreStart: boolean;
  round: TournamentRoundProgress | null;
  advanced: boolean;
  hasLost: boolean;
}

export type WaitingCardKind = 'over' | 'bye' | 'advanced' | 'lost' | 'tables' | 'countdown' | 'starting';

/** What the room is about at the moment. */
export function waitingCardKind(state: WaitingState): WaitingCardKind {
  if (state.ending !== null) return 'over';
  if (state.byeRound !== null) return 'bye';
  if (state.isPreStart) return 'countdown';
  if (!state.round) return 'starting';
  if (state.advanced) return 'advanced';
  return state.hasLost ? 'lost' : 'tables';
}
