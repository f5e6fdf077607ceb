import type { BoardEntry } from '../../table/rules/types';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { liveTableUiStatus, readOutcome, type TeamScores } from './liveTables';

export interface SpectateSeat {
  userId: string;
  name: string;
  /** Path or address of the composed picture. */
  avatar?: string;
  team: number;
  handCount: number;
  connected: boolean;
  /** Has left the match. */
  out: boolean;
}

/** A table of a tournament as those see it who do not play there. */
export interface TournamentSpectateView extends ReturnType<typeof readOutcome> {
  gameId: string;
  /** "PLAYING", "WAITING" for its players, "CANCELLED", or over. */
  status: string;
  /** Of the tournament. */
  round?: number;
  seats: readonly SpectateSeat[];
  scores: TeamScores;
  targetScore: number;
  handNumber: number;
  boneyardCount: number;
  board: readonly BoardEntry[];
  /** Whose turn it is: a place in `seats`. Nobody's between two hands. */
  currentSeat?: number;
  /** Epoch ms by the server's clock. */
  turnDeadlineAt?: number;
}

function readSeat(value: unknown): SpectateSeat {
  const { avatar, connected, handCount, name, out, team, userId } = asRecord(value);
  return {
    userId: String(userId ?? ''),
    name: asText(name) || 'Jogador',
    avatar: asText(avatar) || undefined,
    team: asFinite(team) ?? 0,
    handCount: asFinite(handCount) ?? 0,
    connected: connected !== false,
    out: out === true,
  };
}

/** Null for a reply that names no table. */
export function readTournamentSpectateView(reply: unknown): TournamentSpectateView | null {
  const table = asRecord(reply);
  const gameId = asText(table.gameId);
  if (!gameId) return null;
  return {
    gameId,
    status: asText(table.status) ?? '',
    round: asFinite(table.round) || undefined,
    seats: asList(table.seats).map(readSeat),
    scores: asRecord(table.scores),
    ...readOutcome(table),
    targetScore: asFinite(table.targetScore) ?? 0,
    handNumber: asFinite(table.handNumber) ?? 0,
    boneyardCount: asFinite(table.boneyardCount) ?? 0,
    board: asList<BoardEntry>(table.board),
    currentSeat: asFinite(table.currentSeat),
    turnDeadlineAt: asFinite(table.turnDeadlineAt),
  };
}

export const isTableOver = (table: TournamentSpectateView): boolean =>
  liveTableUiStatus(table) === 'finished';

/** Nobody is marked before the match is decided. */
export function isWinner(table: TournamentSpectateView, { team, userId }: SpectateSeat): boolean {
  if (!isTableOver(table)) return false;
  return table.winnerTeam === undefined ? userId === table.winnerId : team === table.winnerTeam;
}

export type SeatPosition = 'bottom' | 'right' | 'top' | 'left';

const PLACES: Partial<Record<number, readonly SeatPosition[]>> = {
  3: ['bottom', 'right', 'left'],
  4: ['bottom', 'right', 'top', 'left'],
};

/** Of as many seats, in their order. Who watches has none, so that the first one is always near. */
export const seatPositions = (seats: number): readonly SeatPosition[] => PLACES[seats] ?? ['bottom', 'top'];
