import { navigationRef, openRoute } from '../navigation/navigationRef';
import { signedInUserId, useAuthStore } from '../store/auth.store';
import { isGameLocallyFinished } from '../store/finishedGames';
import { useGameStore } from '../store/game.store';
import { applyMatchProposalIfAllowed } from '../store/matchProposalGuard';
import { clearActiveGamePollSession, fetchActiveGame, type ActiveGame } from './activeGamePoll';
import {
  isEnterableLiveTable,
  isOnGameScreenFor,
  matchProposalFromActiveGame,
  mayNavigateToGame,
  resumingPlayerId,
} from './activeGameRules';

/** After this the player has turned to something else. */
const PENDING_JUMP_LIFETIME_MS = 60_000;

/** A jump into a game that the screen of the moment did not allow. */
let pendingJump: { gameId: string; userId: string; queuedAt: number } | null = null;

function queueNavigateToGame(gameId: string): void {
  const userId = signedInUserId();
  if (userId) pendingJump = { gameId, userId, queuedAt: Date.now() };
}

/** Whether the player is at the table now. */
function jumpIntoGame(gameId: string): boolean {
  return isOnGameScreenFor(gameId) || (mayNavigateToGame() && openRoute('Game', { gameId }));
}

/** Leads the player to what the server says they take part in, unless that would break what they are doing. */
export function applyActiveGameRecovery(game: ActiveGame | null): void {
  if (!resumingPlayerId(useAuthStore.getState().user)) return;
  if (!game || isGameLocallyFinished(game.id)) return;
  if (game.status === 'PENDING_ACCEPT')
    applyMatchProposalIfAllowed(matchProposalFromActiveGame(game), useGameStore.getState().setMatchProposal);
  else if (!isEnterableLiveTable(game)) return;
  else if (navigationRef.isReady()) jumpIntoGame(game.id);
  else queueNavigateToGame(game.id);
}

/** A match comes once, so a jump that is not possible now waits for the next screen. */
export function navigateToGameFromMatchFound(gameId: string): void {
  if (gameId && !isGameLocallyFinished(gameId) && !jumpIntoGame(gameId)) queueNavigateToGame(gameId);
}

/** Tries the waiting jump again; to be called on every change of screen. True when it has led to the table. */
export async function flushPendingGameNavigation(): Promise<boolean> {
  const jump = pendingJump;
  if (!jump) return false;
  const isExpired = Date.now() - jump.queuedAt > PENDING_JUMP_LIFETIME_MS;
  if (isExpired || signedInUserId() !== jump.userId || isOnGameScreenFor(jump.gameId)) {
    pendingJump = null;
    return isOnGameScreenFor(jump.gameId);
  }
  if (!mayNavigateToGame()) return false;
  const answer = await fetchActiveGame().catch(() => null);
  // Another change of screen may have settled this jump, or a newer match taken its place.
  if (!answer || pendingJump !== jump) return false;
  pendingJump = null;
  const { game } = answer;
  if (signedInUserId() !== jump.userId || game?.id !== jump.gameId) return false;
  return isEnterableLiveTable(game) && jumpIntoGame(game.id);
}

/** The player asks to go back to the table, so every screen allows it. */
export function navigateToGameFromUserPrompt(gameId: string): void {
  if (!isOnGameScreenFor(gameId)) openRoute('Game', { gameId });
}

export function clearActiveGameAuthSession(): void {
  clearActiveGamePollSession();
  pendingJump = null;
}
