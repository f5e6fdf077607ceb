import { canonicalTileKey } from '../board/tileKeys';
import { canPlayTile, computeOpenEndsFromBoard } from '../rules/legalPlays';
import type { RoundBanner } from '../rules/resultTypes';
import type { BoardEntry, Tile } from '../rules/types';
import type { DemoPlayer, DemoTable } from './demoDeal';

const isSameTile = (a: Tile, b: Tile): boolean => canonicalTileKey(a) === canonicalTileKey(b);

/** The table after one hand has changed. */
const withHand = (table: DemoTable, index: number, hand: Tile[]): DemoPlayer[] =>
  table.players.map((player, seat) => (seat === index ? { ...player, hand } : player));

const nextSeat = ({ currentPlayerIndex, players }: DemoTable): number =>
  (currentPlayerIndex + 1) % players.length;

/** Null for a round that is opened with another tile than the one it has to begin with. */
export function playDemoTile(table: DemoTable, entry: BoardEntry): DemoTable | null {
  const { currentPlayerIndex: seat, requiredFirstTile, players, turnCount } = table;
  if (requiredFirstTile && !isSameTile(entry.tile, requiredFirstTile)) return null;
  const hand = players[seat].hand.filter((tile) => !isSameTile(tile, entry.tile));
  const board = [...table.board, entry];
  const { left = -1, right = -1 } = computeOpenEndsFromBoard(board, table.variant);
  return {
    ...table,
    players: withHand(table, seat, hand),
    board,
    leftOpen: left,
    rightOpen: right,
    firstPlayMade: true,
    requiredFirstTile: undefined,
    currentPlayerIndex: nextSeat(table),
    turnCount: turnCount + 1,
    consecutivePasses: 0,
    status: hand.length === 0 ? 'finished' : 'playing',
  };
}

export function drawDemoTile(table: DemoTable): DemoTable {
  const { currentPlayerIndex: seat, players } = table;
  const [drawn, ...boneyard] = table.boneyard;
  if (!drawn) return table;
  return { ...table, boneyard, players: withHand(table, seat, [...players[seat].hand, drawn]) };
}

/** When all have passed in a row, the round is blocked. */
export function passDemoTurn(table: DemoTable): DemoTable {
  const consecutivePasses = table.consecutivePasses + 1;
  return {
    ...table,
    consecutivePasses,
    currentPlayerIndex: nextSeat(table),
    turnCount: table.turnCount + 1,
    status: consecutivePasses >= table.players.length ? 'finished' : table.status,
  };
}

/** What a computer player does with its turn: the first tile that fits, else it draws, else it passes. */
export function takeDemoTurn(table: DemoTable): DemoTable {
  for (const tile of table.players[table.currentPlayerIndex].hand) {
    const [play] = canPlayTile(tile, table);
    if (play) return playDemoTile(table, { tile, ...play }) ?? table;
  }
  return table.boneyard.length > 0 ? drawDemoTile(table) : passDemoTurn(table);
}

const pipsOf = ({ hand }: DemoPlayer): number => hand.reduce((sum, [a, b]) => sum + a + b, 0);

/** Whose hand is empty; in a blocked round the lowest hands, when they are all of one team. */
function roundWinner({ players, board }: DemoTable): { winner?: DemoPlayer; points: number } {
  const out = players.find(({ hand }) => hand.length === 0);
  const last = board.at(-1)?.tile;
  if (out) return { winner: out, points: last && last[0] === last[1] ? 2 : 1 };
  const fewest = Math.min(...players.map(pipsOf));
  const teams = new Set(players.filter((player) => pipsOf(player) === fewest).map(({ team }) => team));
  const [team] = teams;
  return teams.size === 1
    ? { winner: players.find((player) => player.team === team), points: 1 }
    : { points: 0 };
}

/** The table with the points of its last round, and the payload of "game:round_ended". */
export function endDemoRound(table: DemoTable): { table: DemoTable; result: Partial<RoundBanner> } {
  const { winner, points } = roundWinner(table);
  const { roundNumber, targetScore } = table;
  const matchScores = { ...table.matchScores };
  if (winner) matchScores[winner.team] += points;
  const matchWinnerTeam = [1, 2].find((team) => matchScores[team] >= targetScore) ?? null;
  return {
    table: { ...table, matchScores },
    result: {
      roundNumber,
      winnerTeam: winner?.team ?? null,
      winnerId: winner?.userId ?? null,
      winType: points === 2 ? 'carroca' : 'simples',
      points,
      matchScores,
      targetScore,
      matchOver: matchWinnerTeam !== null,
      matchWinnerTeam,
    },
  };
}
