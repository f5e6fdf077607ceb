import { useAuthStore } from '../../store/auth.store';
import { duoOwnSeatIndices, ownSeatIndexForTurn } from '../rules/duoSeats';
import { ffaSeatLeft } from '../rules/ffaStandings';
import { getValidMovesForHand, type LegalMoves } from '../rules/legalPlays';
import { isDuoTable } from '../rules/tableMode';
import type { GamePlayer, GameState } from '../rules/types';

export const readOwnUserId = (): string => useAuthStore.getState().user?.id ?? '';

export interface OwnSeat {
  /** The index in `players` of the viewer's seat that acts, or acts next; -1 without one. */
  index: number;
  player: GamePlayer | null;
  userId: string;
  isMyTurn: boolean;
}

const NO_MOVES: LegalMoves = new Map();

/**
 * The viewer's place at the table. A seat remembered from an earlier state stands in while the server names the
 * viewer otherwise.
 */
export function resolveOwnSeat(game: GameState | null, userId: string, remembered: number | null): OwnSeat {
  const players = game?.players ?? [];
  const known = ownSeatIndexForTurn(players, game?.currentPlayerIndex ?? 0, userId);
  const index = known >= 0 ? known : players.findIndex(({ seat }) => seat === remembered);
  const player = players[index] ?? null;
  const isMyTurn =
    game !== null &&
    known >= 0 &&
    player !== null &&
    !ffaSeatLeft(player.controller) &&
    index === game.currentPlayerIndex &&
    game.status === 'playing';
  return { index, player, userId: player?.userId ?? userId, isMyTurn };
}

/** At a duo table the seat of the first hand is the viewer's. */
export function seatToRemember(game: GameState, userId: string): number | null {
  const [first] = duoOwnSeatIndices(game.players, userId);
  return first === undefined ? null : (game.players[first]?.seat ?? null);
}

/** The plays of the hand that is to play now; none while another player has the turn. */
export const ownLegalMoves = (game: GameState | null, { player, isMyTurn }: OwnSeat): LegalMoves =>
  game && player && isMyTurn ? getValidMovesForHand(player.hand, game) : NO_MOVES;

/** A duo player names the seat that acts; at other tables the player says it all. */
export const actingSeatField = (game: GameState | null, { player, index }: OwnSeat): { seat?: number } =>
  game && player && isDuoTable(game) ? { seat: player.seat ?? index } : {};
