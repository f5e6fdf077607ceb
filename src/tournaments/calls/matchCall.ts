import type { ActiveGame } from '../../services/activeGamePoll';
import { deviceTimeOf } from '../../store/serverTime';
import { isDoublesMode, isFfaMode } from '../../utils/gameModes';
import type { BracketGamePlayer, TournamentBracketData } from '../bracket/tournamentBracket';
import { inferTotalRounds, tournamentRoundLabel } from '../model/tournamentRounds';

/** What the bracket knows of the table. */
interface CallDetails {
  tournamentName: string;
  totalRounds: number;
  /** Four who all play for themselves. */
  isForFour: boolean;
  opponentName?: string;
  /** As "Você e Rafa contra Marlene e Larissa". */
  pairs?: string;
  seats: number;
  /** How many have said that they come. */
  confirmed: number;
  /** The player is one of them. */
  isConfirmed: boolean;
}

/** A table of a tournament that waits for the player. */
export interface MatchCall extends Partial<CallDetails> {
  gameId: string;
  tournamentId: string;
  /** From 1. */
  round?: number;
  /** ISO time. */
  deadlineAt?: string;
}

/** The call to a table that has yet to begin; null for any other game. */
export const callOfGame = (game: ActiveGame | null): MatchCall | null =>
  game?.status === 'WAITING' && game.tournamentId && game.acceptDeadlineAt
    ? {
        gameId: game.id,
        tournamentId: game.tournamentId,
        round: game.round,
        deadlineAt: game.acceptDeadlineAt,
      }
    : null;

const pairOf = (players: readonly BracketGamePlayer[]): string => players.map(({ name }) => name).join(' e ');

export function readCallDetails(
  { games, tournament }: TournamentBracketData,
  gameId: string,
  playerId: string,
): CallDetails {
  const players = games.find(({ id }) => id === gameId)?.players ?? [];
  const own = players.find(({ userId }) => userId === playerId);
  const others = players.filter((player) => player !== own && !player.isBot);
  const isForFour = isFfaMode(tournament.mode);
  const [partners, rivals] = [true, false].map((isOwn) =>
    others.filter(({ team }) => (team === own?.team) === isOwn),
  );
  const isInPairs = isDoublesMode(tournament.mode) && partners.length > 0 && rivals.length > 0;
  const opponent = rivals.at(0) ?? others.at(0);
  return {
    tournamentName: tournament.name,
    totalRounds: inferTotalRounds(
      tournament.bracket_size || tournament.max_players || 8,
      tournament.total_rounds,
    ),
    isForFour,
    opponentName: isForFour ? undefined : opponent?.name,
    pairs: isInPairs ? `Você e ${pairOf(partners)} contra ${pairOf(rivals)}` : undefined,
    seats: players.length || 4,
    confirmed: players.filter(({ accepted }) => accepted).length,
    isConfirmed: own?.accepted === true,
  };
}

/** Epoch ms of the device's clock; NaN for a call without one. */
export const deadlineOf = ({ deadlineAt }: Pick<MatchCall, 'deadlineAt'>): number =>
  deviceTimeOf(Date.parse(deadlineAt ?? ''));

export function roundLineOf({ round, totalRounds }: MatchCall): string | undefined {
  if (!round) return undefined;
  return totalRounds ? tournamentRoundLabel(round, totalRounds) : `Rodada ${round}`;
}
