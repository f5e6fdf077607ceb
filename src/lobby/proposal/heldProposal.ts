import { currentRouteName } from '../../navigation/navigationRef';
import { applyActiveGameRecovery } from '../../services/activeGameNavigation';
import { readActiveGame, type ActiveGame } from '../../services/activeGamePoll';
import { matchProposalFromActiveGame } from '../../services/activeGameRules';
import { api } from '../../services/api';
import { requestDeadline } from '../../services/requestDeadline';
import { signedInUserId } from '../../store/auth.store';
import { useGameStore, type MatchProposal } from '../../store/game.store';
import { markMatchProposalTerminal } from '../../store/matchProposalGuard';
import { finalizeQueueAndProposalSession } from '../finalizeQueueAndProposalSession';
import { useProposalStore } from './proposal.store';
import { cancelledMatchNotice, hasAccepted, isShownByInvite } from './proposalTexts';

/** Of the half minute that a player has to answer. */
const REQUEST_DEADLINE_MS = 5000;

/** Null while the dialog is about another game, or about none. */
export function heldProposal(gameId: unknown): MatchProposal | null {
  const { matchProposal } = useGameStore.getState();
  return matchProposal?.gameId === gameId ? matchProposal : null;
}

/** The request is one of its own: an answer that others wait for already may be older than the proposal. */
async function askActiveGame(): Promise<ActiveGame | null> {
  const { data } = await requestDeadline(
    (signal) => api.get('/game/active', { silentTransport: true, signal }),
    REQUEST_DEADLINE_MS,
  );
  return readActiveGame(data);
}

const isPending = (game: ActiveGame | null, gameId: string): game is ActiveGame =>
  game?.id === gameId && game.status === 'PENDING_ACCEPT';

/** Null also when the server cannot be asked. */
export async function hydrateProposalFromServer(gameId: string): Promise<MatchProposal | null> {
  const game = await askActiveGame().catch(() => null);
  return isPending(game, gameId) ? matchProposalFromActiveGame(game) : null;
}

/** An acceptance that is taken back ends the proposal, so their number only grows. */
export function noteAccepted(gameId: unknown, userIds: readonly unknown[], news?: MatchProposal): void {
  const proposal = heldProposal(gameId);
  if (!proposal) return;
  const acceptedUserIds = [...new Set([...(proposal.acceptedUserIds ?? []), ...userIds.map(String)])];
  const noted = { ...proposal, ...news, acceptedUserIds };
  useGameStore.getState().setMatchProposal(noted);
  const userId = signedInUserId();
  if (hasAccepted(noted, userId) && !hasAccepted(proposal, userId)) useProposalStore.setState({ error: '' });
}

export function cancelProposal(gameId: unknown, reason: unknown): void {
  const proposal = heldProposal(gameId);
  // An answer that is still on its way may name the game as pending.
  if (typeof gameId === 'string') markMatchProposalTerminal(gameId);
  if (!proposal) return;
  const { answering, error } = useProposalStore.getState();
  const userId = signedInUserId();
  const isMine = answering?.kind === 'decline';
  finalizeQueueAndProposalSession({ gameId: proposal.gameId });
  if (isShownByInvite(proposal, userId, currentRouteName())) return;
  useProposalStore.setState({
    notice: cancelledMatchNotice({ proposal, userId, reason, isMine, objection: error }),
  });
}

/**
 * Brings the dialog into line with the server, whose word may have been lost with the line. `lastWord` is told when
 * the proposal turns out to be over; without one it goes silently.
 */
export async function syncProposal(lastWord = ''): Promise<void> {
  const userId = signedInUserId();
  const gameId = useGameStore.getState().matchProposal?.gameId;
  if (!gameId) return;
  const game = await askActiveGame().catch(() => undefined);
  if (game === undefined || signedInUserId() !== userId) return;
  const proposal = heldProposal(gameId);
  if (proposal && isPending(game, gameId)) {
    const known = matchProposalFromActiveGame({ mode: proposal.mode, ...game });
    noteAccepted(gameId, game.acceptedUserIds ?? [], known);
    return;
  }
  if (proposal) {
    finalizeQueueAndProposalSession({ gameId });
    if (!game) useProposalStore.setState({ notice: lastWord });
  }
  applyActiveGameRecovery(game);
}
