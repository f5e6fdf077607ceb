import { shuffledSet } from '../rules/shuffledSet';
import type { BoardEntry, Scores, Tile } from '../rules/types';
import type { LeagueRank } from '../../utils/leagueRanks';

export interface DemoPlayer {
  userId: string;
  name: string;
  team: number;
  seat: number;
  hand: Tile[];
  isBot: boolean;
  connected: true;
  leagueRank: LeagueRank;
}

/** A table without a server, in the form of the server's "game:state". All hands lie open. */
export interface DemoTable {
  id: string;
  mode: 'INDIVIDUAL_1V1' | 'DOUBLES_2V2';
  variant: '';
  players: DemoPlayer[];
  board: BoardEntry[];
  leftOpen: number;
  rightOpen: number;
  currentPlayerIndex: number;
  turnCount: number;
  status: 'playing' | 'finished';
  boneyard: Tile[];
  firstPlayMade: boolean;
  requiredFirstTile?: Tile;
  matchScores: Scores;
  roundNumber: number;
  targetScore: number;
  /** In a row, since the last tile. */
  consecutivePasses: number;
}

type SeatedPlayer = Pick<DemoPlayer, 'userId' | 'name' | 'leagueRank' | 'isBot'>;

const TARGET_SCORE = 6;
const HAND_SIZE = 6;

const computer = (userId: string, name: string, leagueRank: LeagueRank): SeatedPlayer => ({
  userId,
  name,
  leagueRank,
  isBot: true,
});
const DUEL = [computer('p2', 'Quincas', 'GOLD')];
const DOUBLES = [
  computer('p2', 'Ana', 'BRONZE'),
  computer('p3', 'Pedro', 'PLATINUM'),
  computer('p4', 'Carlos', 'DIAMOND'),
];

/** The holder of the highest double has to begin with it; without doubles the first seat begins with any tile. */
function opening(
  players: readonly DemoPlayer[],
): Pick<DemoTable, 'currentPlayerIndex' | 'requiredFirstTile'> {
  for (let pips = 6; pips >= 0; pips -= 1) {
    const isDouble = ([a, b]: Tile) => a === pips && b === pips;
    const holder = players.findIndex(({ hand }) => hand.some(isDouble));
    if (holder >= 0) return { currentPlayerIndex: holder, requiredFirstTile: [pips, pips] };
  }
  return { currentPlayerIndex: 0 };
}

type Match = Pick<DemoTable, 'id' | 'mode' | 'players' | 'matchScores' | 'roundNumber'>;

function deal(match: Match, random: () => number): DemoTable {
  const { id, mode, matchScores, roundNumber } = match;
  const tiles = shuffledSet(random);
  const players = match.players.map((player) => ({ ...player, hand: tiles.splice(0, HAND_SIZE) }));
  return {
    id,
    mode,
    variant: '',
    players,
    ...opening(players),
    board: [],
    leftOpen: -1,
    rightOpen: -1,
    turnCount: 0,
    status: 'playing',
    boneyard: mode === 'INDIVIDUAL_1V1' ? tiles : [],
    firstPlayMade: false,
    matchScores,
    roundNumber,
    targetScore: TARGET_SCORE,
    consecutivePasses: 0,
  };
}

/** `id` names the kind of table as well. */
export function dealDemoMatch(
  id: string,
  viewer: { userId: string; name: string },
  random: () => number,
): DemoTable {
  const isDoubles = id.includes('2v2');
  const seats: SeatedPlayer[] = [
    { ...viewer, leagueRank: isDoubles ? 'GOLD' : 'SILVER', isBot: false },
    ...(isDoubles ? DOUBLES : DUEL),
  ];
  const players = seats.map((player, seat): DemoPlayer => ({
    ...player,
    seat,
    team: (seat % 2) + 1,
    hand: [],
    connected: true,
  }));
  const mode = isDoubles ? 'DOUBLES_2V2' : 'INDIVIDUAL_1V1';
  return deal({ id, mode, players, matchScores: { 1: 0, 2: 0 }, roundNumber: 1 }, random);
}

export const dealDemoRound = (table: DemoTable, random: () => number): DemoTable =>
  deal({ ...table, roundNumber: table.roundNumber + 1 }, random);
