import { closeMatchNotification } from '../notifications/devicePush';
import { useGameStore } from '../store/game.store';
import { markMatchProposalTerminal } from '../store/matchProposalGuard';

/** Ends the search and the proposal that led to a game, or to none. */
export function finalizeQueueAndProposalSession({ gameId }: { gameId?: string } = {}): void {
  markMatchProposalTerminal(gameId);
  if (gameId) closeMatchNotification(gameId).catch(() => undefined);
  useGameStore.setState({ matchProposal: null, queueStatus: 'idle' });
}
