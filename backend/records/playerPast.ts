import type { GameMode } from '../../src/utils/gameModes';
import { startOfDay } from '../calendar';
import {
  isDecided,
  isInEarnest,
  isWonBy,
  runningScores,
  seatOf,
  type PlayedMatch,
  type PlayedRound,
  type PlayedSeat,
} from './playedMatch';

/** A round that the player ended with the last tile of an own hand. */
interface Closing {
  match: PlayedMatch;
  round: PlayedRound;
  /** Its place in the match. */
  index: number;
}

const duoSeats = ({ seat }: PlayedSeat) => [seat, seat + 2];

/** What a player has done in matches against people, oldest first. */
export class PlayerPast {
  readonly matches: readonly PlayedMatch[];
  readonly won: readonly PlayedMatch[];
  readonly closings: readonly Closing[];

  constructor(
    readonly playerId: string,
    /** None of them cancelled, none against computer players. */
    private readonly all: readonly PlayedMatch[],
  ) {
    const matches = all.filter(isInEarnest);
    this.matches = matches;
    this.won = matches.filter((match) => isWonBy(match, playerId));
    this.closings = matches.flatMap((match) =>
      match.rounds.flatMap((round, index) =>
        !round.isBlocked && this.isOwnSeat(match, round.seat) ? { match, round, index } : [],
      ),
    );
  }

  in(mode: GameMode, matches = this.matches): PlayedMatch[] {
    return matches.filter((match) => match.mode === mode);
  }

  isOwnSeat(match: PlayedMatch, seat: number | null): boolean {
    const own = this.seat(match);
    return (
      seat !== null && (match.mode === 'DOUBLES_SOLO' ? duoSeats(own).includes(seat) : seat === own.seat)
    );
  }

  seat(match: PlayedMatch): PlayedSeat {
    return seatOf(match, this.playerId);
  }

  /** Counts the running streak, unless one has been long enough. */
  winsInARow(wanted: number): number {
    let streak = 0;
    // Whoever leaves early has lost all the same.
    for (const match of this.all.filter(isDecided)) {
      if (!isWonBy(match, this.playerId)) streak = 0;
      else if (isInEarnest(match)) streak += 1;
      if (streak >= wanted) break;
    }
    return streak;
  }

  days(): number {
    return new Set(this.matches.map(({ at }) => startOfDay(at))).size;
  }

  opponents(matches = this.matches): number {
    const ids = matches.flatMap((match) =>
      match.players.filter(({ team }) => team !== this.seat(match).team).map(({ id }) => id),
    );
    return new Set(ids).size;
  }

  partnersWonWith(): readonly number[] {
    const wins = new Map<string, number>();
    for (const match of this.in('DOUBLES_2V2', [...this.won])) {
      const { team } = this.seat(match);
      const partner = match.players.find((player) => player.team === team && player.id !== this.playerId);
      if (partner) wins.set(partner.id, (wins.get(partner.id) ?? 0) + 1);
    }
    return [...wins.values()];
  }

  /** The player's points less those of the best other team, after each round. */
  leads(match: PlayedMatch): number[] {
    return runningScores(match, this.seat(match).team).map(([own, rival]) => own - rival);
  }

  /** How many rounds in a row went to the player's team. */
  longestRun(match: PlayedMatch): number {
    const { team: own } = this.seat(match);
    let longest = 0;
    let run = 0;
    for (const { team } of match.rounds) {
      run = team === own ? run + 1 : 0;
      longest = Math.max(longest, run);
    }
    return longest;
  }

  /** How far the next lowest hand of another team was from the one that won each blocked round. */
  blockedMargins(): number[] {
    return this.matches.flatMap((match) => {
      const { team: own } = this.seat(match);
      return match.rounds.flatMap(({ isBlocked, team, seat, pips }) => {
        if (!isBlocked || team !== own || seat === null) return [];
        const teamOf = (other: number) => (match.mode === 'FFA_4P' ? other + 1 : (other % 2) + 1);
        const others = pips.filter((_, other) => teamOf(other) !== own);
        return Math.min(...others) - pips[seat];
      });
    });
  }
}
