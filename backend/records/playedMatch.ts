import type { WinType } from '../../src/table/rules/resultTypes';
import type { Scores } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';
import type { Match } from '../match/match';
import { COUNTS_FROM_SCORE } from '../match/matchResult';
import { endingOf, type MatchEnding } from '../match/matchResult';
import { meetingPlaceOf, type ForfeitReason, type MeetingPlace } from '../match/matchSetup';
import type { Ledger } from '../money/ledger';
import { movedCents } from '../money/stakes';

export interface PlayedRound {
  /** Of the winning hand; null when nobody scored. */
  seat: number | null;
  team: number | null;
  points: number;
  winType: WinType;
  isBlocked: boolean;
  /** What was left in each hand, by seat. */
  pips: readonly number[];
}

export interface PlayedSeat {
  id: string;
  name: string;
  isBot: boolean;
  seat: number;
  team: number;
  forfeit?: ForfeitReason;
  paidCents: number;
  wonCents: number;
  refundedCents: number;
  /** What the player said at the table, each thing once. */
  reactions: readonly string[];
}

/** What is remembered of a match that was played. */
export interface PlayedMatch {
  id: string;
  /** Epoch ms of its end. */
  at: number;
  mode: GameMode;
  betCents: number;
  /** What each has paid for the whole tournament. */
  feeCents?: number;
  /** Who had no play drew a tile. */
  canDraw: boolean;
  metIn: MeetingPlace;
  /** Of the tournament. */
  title?: string;
  scores: Scores;
  /** Null when nobody has won. */
  winnerTeam: number | null;
  ending: MatchEnding;
  /** Each person once. */
  players: readonly PlayedSeat[];
  rounds: readonly PlayedRound[];
}

/** Once the money is where it belongs. */
export function playedMatch(match: Match, ledger: Ledger): PlayedMatch {
  const { id, rules, owner, scores, winnerTeam, rounds, forfeits, reactions } = match;
  return {
    id,
    at: match.now(),
    mode: rules.mode,
    betCents: rules.betCents,
    feeCents: owner.feeCents,
    canDraw: rules.canDraw,
    metIn: meetingPlaceOf(owner),
    title: owner.title,
    scores: { ...scores },
    winnerTeam,
    ending: endingOf(match),
    players: match.people().map(({ id: playerId, name, isBot }) => ({
      id: playerId,
      name,
      isBot,
      seat: match.seats.findIndex((seated) => seated.id === playerId),
      team: match.teamOf(playerId),
      forfeit: forfeits.get(playerId),
      paidCents: -movedCents(ledger, 'stake', id, playerId),
      wonCents: movedCents(ledger, 'prize', id, playerId),
      refundedCents: movedCents(ledger, 'refund', id, playerId),
      reactions: [...(reactions.get(playerId) ?? [])],
    })),
    rounds: [...rounds],
  };
}

export const seatOf = ({ players }: PlayedMatch, playerId: string): PlayedSeat => {
  const seat = players.find(({ id }) => id === playerId);
  if (!seat) throw new RangeError('Nobody is remembered where they did not play');
  return seat;
};

export const isWonBy = (match: PlayedMatch, playerId: string): boolean =>
  match.winnerTeam !== null && seatOf(match, playerId).team === match.winnerTeam;

/** Computer players are practice. */
export const isAmongPeople = ({ players }: PlayedMatch): boolean => players.every(({ isBot }) => !isBot);

/** Two who choose each other could arrange who wins. */
export const isArranged = ({ metIn }: PlayedMatch): boolean => metIn !== 'queue' && metIn !== 'tournament';

/** Two friends who only sit down and leave again, or agree at once, have earned nothing. */
export const isInEarnest = ({ ending, scores }: PlayedMatch): boolean =>
  ending === 'played' || (ending !== 'cancelled' && Math.max(...Object.values(scores)) >= COUNTS_FROM_SCORE);

/** A match without a winner is neither won nor lost. */
export const isDecided = ({ winnerTeam }: PlayedMatch): boolean => winnerTeam !== null;

/** After each round: the points of the team, and the most that another one had. */
export function runningScores({ rounds, players }: PlayedMatch, own: number): [own: number, rival: number][] {
  const scores = new Map<number, number>(players.map(({ team }) => [team, 0]));
  return rounds.map(({ team, points }) => {
    if (team !== null) scores.set(team, (scores.get(team) ?? 0) + points);
    const others = [...scores].filter(([other]) => other !== own).map(([, score]) => score);
    return [scores.get(own) ?? 0, Math.max(...others)];
  });
}
