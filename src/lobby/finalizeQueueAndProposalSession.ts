import { useGameStore } from '../store/game.store';
import { markMatchProposalTerminal } from '../store/matchProposalGuard';

/**
 * Ends the search and the proposal that led to a game, or to none. The store is cleared a step later, so that
 * this holds over what a caller writes who does not wait.
 */
export async function finalizeQueueAndProposalSession({ gameId }: { gameId?: string } = {}): Promise<void> {
  markMatchProposalTerminal(gameId);
  await Promise.resolve();
  useGameStore.setState({ matchProposal: null, queueStatus: 'idle' });
}
