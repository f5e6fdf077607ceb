import { isFfaMode } from '../../utils/gameModes';
import { didWin } from './bracketMatches';
import type { BracketTournament, TournamentBracketData } from './tournamentBracket';
import { ffaPlannedRounds, inferTotalRounds, tournamentRoundLabel } from '../model/tournamentRounds';

export interface BracketRound {
  /** From 1. */
  number: number;
  name: string;
  stage: 'over' | 'current' | 'later';
  /** The viewer has won it. */
  isWon: boolean;
}

/** Rounds up to a power of two, unless everybody plays at tables of four. */
function bracketSizeOf({ bracket_size, current_players, max_players, mode }: BracketTournament): number {
  if (bracket_size !== undefined) return bracket_size;
  if (isFfaMode(mode) || !current_players) return max_players;
  return 2 ** Math.ceil(Math.log2(Math.max(2, current_players)));
}

/** All rounds, those that are still to come included. */
export function bracketRounds(bracket: TournamentBracketData, viewerId: string): BracketRound[] {
  const { byes, games, tournament } = bracket;
  const { current_round: current, mode } = tournament;
  const isFfa = isFfaMode(mode);
  const size = bracketSizeOf(tournament);
  const planned = isFfa ? Math.max(1, ffaPlannedRounds(size)) : inferTotalRounds(size);
  const total = tournament.total_rounds ?? planned;
  const won = new Set([
    ...byes.filter(({ userId }) => userId === viewerId).map(({ round }) => round),
    ...games.filter((game) => didWin(game, viewerId, mode)).map(({ round }) => round),
  ]);
  return Array.from({ length: Math.max(total, current) }, (_, index) => {
    const number = index + 1;
    const stage = number === current ? 'current' : number < current ? 'over' : 'later';
    const name = tournamentRoundLabel(number, total, size, isFfa ? 'FFA_4P' : undefined);
    return { number, name, stage, isWon: won.has(number) };
  });
}
