/*
 * Turns the games of one round into the matches that the cards draw, joining three sources: the
 * game itself, the list of players for who is eliminated, and the live tables for points and
 * watching. `didWin` and `seatTags` settle each seat. The status is left to
 * `bracketMatchUiStatus`, which the status line calls again later, because it also depends on the
 * time left. Nothing here keeps state or changes its input.
 */
import { isDoublesMode, isFfaMode, type GameMode } from '../../utils/gameModes';
import { joinLastWords } from '../../utils/joinLastWords';
import { asFinite } from '../../utils/readFields';
import { bracketCanWatch, bracketLiveScoreLines, type LiveTournamentTable } from '../spectate/liveTables';
import type { BracketGame, TournamentBracketData } from './tournamentBracket';

/**
 * These are the very texts on screen, and `FinalTable` compares against one of them.
 */
type SeatTag = 'Saiu' | 'Eliminado' | 'Vencedor';

export interface BracketSeat {
  userId: string;
  name: string;
  isMine: boolean;
  /**
   * True for a player eliminated anywhere in the tournament, or who left this match without
   * winning it. It can therefore be true together with `isWinner`.
   */
  isOut: boolean;
  isWinner: boolean;
  tags: readonly SeatTag[];
}

/** One table of a round, as a card shows it. */
export interface BracketMatch {
  id: string;
  isMine: boolean;
  /** The upper one first. */
  seats: readonly BracketSeat[];
  /**
   * The raw fields go along because the status changes with the clock and cannot be settled here.
   */
  game: Pick<BracketGame, 'status' | 'endReason' | 'acceptDeadlineAt'>;
  /** In the place of the status, where four are called. */
  callLine?: string;
  /** While two play: their points, as far as they are known. */
  scores: readonly [number | null, number | null] | null;
  /** The running score in words. */
  scoreLine: string;
  /**
   * Comes from the live table, so a viewer seated at it does not get the button.
   */
  canWatch: boolean;
}

type BracketMatchUiStatus = 'walkover' | 'over' | 'live' | 'ready' | 'waiting';

/**
 * The element type admits undefined so that `includes` accepts a game without an end reason, which
 * then matches nothing.
 */
const WALKOVERS: readonly (string | undefined)[] = [
  'NO_SHOW',
  'AFK_TIMEOUT',
  'DISCONNECT_TIMEOUT',
  'DOUBLE_NO_SHOW',
  'DOUBLE_NO_SHOW_FINAL_TIEBREAK',
  'FFA_NO_SHOW_WO',
  'FFA_WO',
  'FFA_TOURNAMENT_WO',
  'TOURNAMENT_WITHDRAW_WO',
];

export const MATCH_STATUS_LABELS: Record<BracketMatchUiStatus, string> = {
  walkover: 'W.O.',
  over: 'Finalizada',
  live: 'Em andamento',
  ready: 'Pronta para entrar',
  waiting: 'Aguardando',
};

/** `isCalling`: the players still have time to answer the call to the table. */
export function bracketMatchUiStatus(
  { endReason, status }: Pick<BracketGame, 'status' | 'endReason'>,
  isCalling: boolean,
): BracketMatchUiStatus {
  // Has to come first: a finished game with NO_SHOW would otherwise read as played out.
  if (WALKOVERS.includes(endReason)) return 'walkover';
  if (status === 'FINISHED') return 'over';
  if (status === 'PLAYING') return 'live';
  // Statuses not known here end up as `waiting` too, even while a call runs.
  return status === 'WAITING' && isCalling ? 'ready' : 'waiting';
}

export function didWin(
  { players, winnerId, winningTeam }: BracketGame,
  userId: string,
  mode: GameMode | null,
): boolean {
  // Outside doubles, or when no winning team is recorded, the winner's id decides alone.
  if (!isDoublesMode(mode) || winningTeam === undefined) return userId !== '' && winnerId === userId;
  return players.some((seat) => seat.userId === userId && seat.team === winningTeam);
}

/**
 * "Saiu" and "Eliminado" exclude each other, as one needs `hasLeft` and the other its opposite.
 * Someone who left and still won bears "Vencedor" alone, and a winner who lost a later round bears
 * "Eliminado" and "Vencedor".
 */
function seatTags(isWinner: boolean, isOut: boolean, hasLeft: boolean): SeatTag[] {
  const tags: SeatTag[] = [];
  if (hasLeft && !isWinner) tags.push('Saiu');
  if (isOut && !hasLeft) tags.push('Eliminado');
  if (isWinner) tags.push('Vencedor');
  return tags;
}

/** The tables of a round, in the order of the draw. */
export function bracketMatches(
  { games, players, tournament: { mode } }: TournamentBracketData,
  round: number,
  liveTables: readonly LiveTournamentTable[],
  viewerId: string,
): BracketMatch[] {
  const out = new Set(players.filter(({ isEliminated }) => isEliminated).map(({ userId }) => userId));
  const live = new Map(liveTables.map((table) => [table.gameId, table]));
  return games
    .filter((game) => game.round === round)
    .map((game) => {
      const { acceptDeadlineAt, endReason, id, players: seated, status } = game;
      // Undefined for a game without a live table; its points then become null.
      const table = live.get(id);
      const accepted = seated.filter((seat) => seat.accepted).length;
      // Points are stored under the team number as text, so team 2 reads the key "2". `??` keeps a
      // real 0 apart from a missing value.
      const pointsOf = ({ team }: { team: number }) => asFinite(table?.scores[String(team)]) ?? null;
      // The flag for a running call may be false here, since it has no bearing on `live`.
      const isLive = bracketMatchUiStatus(game, false) === 'live';
      // In a free-for-all with two of four seats accepted, the call line is "2/4 confirmaram".
      // Four seats get no `scores`, so a running match of pairs shows its points through
      // `scoreLine`.
      return {
        id,
        isMine: seated.some(({ userId }) => userId === viewerId),
        seats: seated.map(({ forfeited, name, userId }) => {
          const isWinner = didWin(game, userId, mode);
          const tags = seatTags(isWinner, out.has(userId), forfeited);
          const isOut = out.has(userId) || tags.includes('Saiu');
          return { userId, name, isMine: userId === viewerId, isOut, isWinner, tags };
        }),
        game: { status, endReason, acceptDeadlineAt },
        callLine:
          isFfaMode(mode) && status === 'WAITING' ? `${accepted}/${seated.length} confirmaram` : undefined,
        scores: isLive && seated.length === 2 ? [pointsOf(seated[0]), pointsOf(seated[1])] : null,
        scoreLine: isLive ? bracketLiveScoreLines(table).map(joinLastWords).join('\u00a0· ') : '',
        canWatch: bracketCanWatch(table, viewerId),
      };
    });
}
