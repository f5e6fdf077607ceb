import { redirectToLoginForExpiredSession } from '../../services/redirectToLoginForExpiredSession';
import {
  isSocketSessionError,
  sessionReloginMessage,
  UNSTABLE_CONNECTION_MESSAGE,
} from '../../services/sessionErrors';
import { signedInUserId } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { finalizeQueueAndProposalSession } from '../finalizeQueueAndProposalSession';
import {
  emitMatchAccept,
  emitMatchDecline,
  type MatchAcceptResult,
  type MatchDeclineResult,
} from '../matchConfirmation';
import { cancelProposal, noteAccepted, syncProposal } from './heldProposal';
import { useProposalStore, type ProposalAnswer } from './proposal.store';

type Result = MatchAcceptResult | MatchDeclineResult;

/** There was no way to the server; what the connection says of that is technical, and English. */
const noConnection = (error: Error): Result => ({
  ok: false,
  message: isSocketSessionError(error) ? error.message : UNSTABLE_CONNECTION_MESSAGE,
});

function tellRefusal(kind: ProposalAnswer, { message, code }: Extract<Result, { ok: false }>): void {
  const relogin = sessionReloginMessage(message);
  // The game that has begun speaks for itself.
  const error = code === 'ALREADY_STARTED' ? '' : (relogin ?? message);
  useProposalStore.setState({ answering: null, error });
  if (relogin) void redirectToLoginForExpiredSession();
  // Who wanted to get out need not hear that it had failed.
  else void syncProposal(kind === 'accept' ? error : '');
}

/** Declining also takes back an acceptance. */
export async function answerProposal(kind: ProposalAnswer): Promise<void> {
  const { matchProposal } = useGameStore.getState();
  if (!matchProposal || useProposalStore.getState().answering) return;
  const { gameId } = matchProposal;
  const answering = { kind };
  useProposalStore.setState({ answering, error: '' });
  const exchange: Promise<Result> =
    kind === 'accept' ? emitMatchAccept(gameId, matchProposal) : emitMatchDecline(gameId);
  const result = await exchange.catch(noConnection);
  // The proposal has ended meanwhile, or another player has signed in.
  if (useProposalStore.getState().answering !== answering) return;

  if (!result.ok) return tellRefusal(kind, result);
  if (kind === 'decline') return cancelProposal(gameId, 'declined');
  useProposalStore.setState({ answering: null });
  if ('waiting' in result && result.waiting) {
    noteAccepted(gameId, [signedInUserId()]);
    useGameStore.getState().setQueueStatus('found');
  } else finalizeQueueAndProposalSession({ gameId });
}
