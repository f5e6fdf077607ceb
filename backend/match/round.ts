import { canPlayTile, computeOpenEndsFromBoard, type PlayableTable } from '../../src/table/rules/legalPlays';
import type { BlockedResolution, WinType } from '../../src/table/rules/resultTypes';
import {
  DOMINO_FFA_SCORE_RULES,
  DOMINO_SCORE_RULES,
  scoreRuleByWinType,
} from '../../src/table/rules/scoreRules';
import { shuffledSet } from '../../src/table/rules/shuffledSet';
import type { BoardEntry, Tile } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';

const HAND_SIZE = 6;

export type Variant = '' | 'CRUZADA';

export interface RoundRules {
  mode: GameMode;
  variant: Variant;
  canDraw: boolean;
}

/** One round, from the deal to its end. Hands are listed by seat; every function gives a new round. */
export interface Round extends PlayableTable, RoundRules {
  variant: Variant;
  hands: readonly (readonly Tile[])[];
  boneyard: readonly Tile[];
  /** The seat on turn. */
  turn: number;
  /** Rises with every play and pass. */
  turnCount: number;
  /** Who has passed since the last tile was played or drawn. */
  passedSeats: readonly number[];
  /** Their players have left the match. */
  outSeats: readonly number[];
}

export interface RoundResult {
  /** The winning hand, which opens the next round. Null: nobody scores. */
  seat: number | null;
  team: number | null;
  points: number;
  winType: WinType;
  /** Only of a blocked round. */
  block: (Omit<BlockedResolution, 'minPipUserIds'> & { lowestSeats: readonly number[] }) | null;
}

const isDoubles = (mode: GameMode): boolean => mode === 'DOUBLES_2V2' || mode === 'DOUBLES_SOLO';

export const teamOfSeat = (mode: GameMode, seat: number): number => (isDoubles(mode) ? seat % 2 : seat) + 1;

const pointsFor = (mode: GameMode, winType: WinType, isBlocked: boolean): number => {
  const rules = mode === 'FFA_4P' ? DOMINO_FFA_SCORE_RULES : DOMINO_SCORE_RULES;
  return scoreRuleByWinType(winType, isBlocked, rules).points;
};

export const pipsOf = (hand: readonly Tile[]): number => hand.reduce((sum, [a, b]) => sum + a + b, 0);

const isDouble = ([a, b]: Tile): boolean => a === b;

/** The highest double opens, without doubles the highest tile. */
function openingByTile(hands: Round['hands']): Pick<Round, 'turn' | 'requiredFirstTile'> {
  const rank = (tile: Tile): number =>
    (isDouble(tile) ? 100 : 0) + 10 * Math.max(...tile) + Math.min(...tile);
  const highest = hands.flat().reduce((best, tile) => (rank(tile) > rank(best) ? tile : best));
  return { turn: hands.findIndex((hand) => hand.includes(highest)), requiredFirstTile: highest };
}

/** The seat itself, or the next one whose player is still there. */
function seatInPlay(seat: number, seats: number, outSeats: readonly number[]): number {
  let inPlay = seat % seats;
  while (outSeats.includes(inPlay)) inPlay = (inPlay + 1) % seats;
  return inPlay;
}

interface Deal extends RoundRules {
  seats: number;
  random: () => number;
  /** The seat that opens with any tile; without one the highest double opens. */
  opener?: number | null;
  outSeats?: readonly number[];
}

export function dealRound({ seats, random, opener, outSeats = [], ...rules }: Deal): Round {
  const tiles = shuffledSet(random);
  const hands = Array.from({ length: seats }, (_, seat) =>
    outSeats.includes(seat) ? [] : tiles.splice(0, HAND_SIZE),
  );
  return {
    ...rules,
    ...(opener == null ? openingByTile(hands) : { turn: seatInPlay(opener, seats, outSeats) }),
    hands,
    boneyard: tiles,
    board: [],
    firstPlayMade: false,
    leftOpen: -1,
    rightOpen: -1,
    turnCount: 0,
    passedSeats: [],
    outSeats,
  };
}

/** What the hand on turn can play; empty: it draws or passes. */
export const legalPlays = (round: Round): BoardEntry[] =>
  round.hands[round.turn].flatMap((tile) => canPlayTile(tile, round).map((play) => ({ tile, ...play })));

export const mayDraw = (round: Round): boolean =>
  round.canDraw && round.boneyard.length > 0 && legalPlays(round).length === 0;

const seatsInPlay = ({ hands, outSeats }: Round): number[] =>
  hands.map((_, seat) => seat).filter((seat) => !outSeats.includes(seat));

const nextTurn = (round: Round): Round => ({
  ...round,
  turn: seatInPlay(round.turn + 1, round.hands.length, round.outSeats),
  turnCount: round.turnCount + 1,
});

type Ends = Pick<PlayableTable, 'leftOpen' | 'rightOpen' | 'topOpen' | 'bottomOpen'>;

function endsOf(board: readonly BoardEntry[], variant: Variant): Ends {
  const { left = -1, right = -1, top, bottom } = computeOpenEndsFromBoard(board, variant);
  const [spinner, ...later] = board;
  // The arms of a cross grow out of an opening double, once it stands between two tiles.
  const hasArms =
    variant === 'CRUZADA' &&
    isDouble(spinner.tile) &&
    later.some(({ side }) => side === 'left') &&
    later.some(({ side }) => side === 'right');
  const arms = hasArms && { topOpen: top ?? spinner.tile[0], bottomOpen: bottom ?? spinner.tile[0] };
  return { leftOpen: left, rightOpen: right, ...arms };
}

const withHand = (round: Round, seat: number, hand: readonly Tile[]): Round['hands'] =>
  round.hands.with(seat, hand);

/** Plays one of `legalPlays` for the hand on turn. */
export function playTile(round: Round, { tile, side, flipped }: BoardEntry): Round {
  const board = [...round.board, { tile, side, flipped }];
  const [a, b] = tile;
  const rest = round.hands[round.turn].filter((held) => held[0] !== a || held[1] !== b);
  return nextTurn({
    ...round,
    ...endsOf(board, round.variant),
    board,
    hands: withHand(round, round.turn, rest),
    firstPlayMade: true,
    requiredFirstTile: undefined,
    passedSeats: [],
  });
}

export const passTurn = (round: Round): Round =>
  nextTurn({ ...round, passedSeats: [...round.passedSeats, round.turn] });

/** The hand stays on turn. */
export function drawTile(round: Round): Round {
  const [drawn, ...boneyard] = round.boneyard;
  const hand = [...round.hands[round.turn], drawn];
  return { ...round, boneyard, hands: withHand(round, round.turn, hand), passedSeats: [] };
}

/** The player is out, and others are not: the tiles leave play, and the turn goes past the seat from now on. */
export function leaveRound(round: Round, seat: number): Round {
  const left: Round = {
    ...round,
    hands: withHand(round, seat, []),
    passedSeats: round.passedSeats.filter((passed) => passed !== seat),
    outSeats: [...round.outSeats, seat],
  };
  if (round.turn !== seat) return left;
  const next = nextTurn(left);
  return round.requiredFirstTile ? { ...next, ...openingByTile(left.hands) } : next;
}

/** A tile that fits both ends of the line counts for more, and so does a double. */
function winTypeOf({ board, variant }: Round): WinType {
  const { tile } = board[board.length - 1];
  const { left = -1, right = -1 } = computeOpenEndsFromBoard(board.slice(0, -1), variant);
  const fitsBothEnds = tile.includes(left) && tile.includes(right);
  if (isDouble(tile)) return fitsBothEnds ? 'cruzada' : 'carroca';
  return fitsBothEnds ? 'lelo' : 'simples';
}

/** One point for the lowest pips; where partners and opponents tie, the sums of the teams decide. */
function settleBlock(round: Round): RoundResult {
  const { mode, hands } = round;
  const seats = seatsInPlay(round);
  const pips = hands.map(pipsOf);
  const lowestOf = (some: readonly number[]): number[] => {
    const least = Math.min(...some.map((seat) => pips[seat]));
    return some.filter((seat) => pips[seat] === least);
  };
  const teamTotals: Record<string, number> = {};
  for (const seat of seats) {
    const team = teamOfSeat(mode, seat);
    teamTotals[team] = (teamTotals[team] ?? 0) + pips[seat];
  }
  const leastTotal = Math.min(...Object.values(teamTotals));
  const byTotal = Object.keys(teamTotals).filter((team) => teamTotals[team] === leastTotal);

  const lowestSeats = lowestOf(seats);
  const lowestTeams = [...new Set(lowestSeats.map((seat) => String(teamOfSeat(mode, seat))))];
  const goesByTotal = mode === 'DOUBLES_SOLO' || (mode === 'DOUBLES_2V2' && lowestTeams.length > 1);
  const winners = goesByTotal ? byTotal : lowestTeams;
  const team = winners.length === 1 ? Number(winners[0]) : null;
  const soloReason = team ? 'doubles_solo_lowest_total' : 'doubles_solo_total_tie';
  const teamReason = goesByTotal ? 'team_total_tiebreak' : 'lowest_individual';
  return {
    seat: team && lowestOf(seats.filter((seat) => teamOfSeat(mode, seat) === team))[0],
    team,
    points: team ? pointsFor(mode, 'simples', true) : 0,
    winType: 'simples',
    block: {
      reason: mode === 'DOUBLES_SOLO' ? soloReason : teamReason,
      outcome: team ? 'win' : 'tie',
      minPips: goesByTotal ? leastTotal : pips[lowestSeats[0]],
      ...(isDoubles(mode) && { teamTotals }),
      lowestSeats,
    },
  };
}

/** Null while the round goes on. It ends with an empty hand, or when every hand has passed in a row. */
export function resultOf(round: Round): RoundResult | null {
  const { mode, hands, passedSeats } = round;
  const seats = seatsInPlay(round);
  const seat = seats.find((held) => hands[held].length === 0);
  if (seat !== undefined) {
    const winType = winTypeOf(round);
    const points = pointsFor(mode, winType, false);
    return { seat, team: teamOfSeat(mode, seat), points, winType, block: null };
  }
  return passedSeats.length >= seats.length ? settleBlock(round) : null;
}
