import { signedInUserId } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { deviceTimeOf } from '../../store/serverTime';
import { finalizeQueueAndProposalSession } from '../finalizeQueueAndProposalSession';
import { syncProposal } from './heldProposal';
import { NOTHING_SAID, useProposalStore } from './proposal.store';
import { hasAccepted } from './proposalTexts';

/** For a proposal that only the server can end, and should have. */
const SERVER_CHECK_MS = 5000;

/** An unanswered proposal ends at its deadline, silently. One that was accepted is the server's to end. */
export function followDeadline(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;

  const watch = () => {
    clearTimeout(timer);
    const proposal = useGameStore.getState().matchProposal;
    if (!proposal) return;
    const leftMs = deviceTimeOf(Date.parse(proposal.deadlineAt ?? '')) - Date.now();
    const isAnswered =
      useProposalStore.getState().answering?.kind === 'accept' || hasAccepted(proposal, signedInUserId());
    if (leftMs > 0) timer = setTimeout(watch, leftMs);
    else if (leftMs <= 0 && !isAnswered) finalizeQueueAndProposalSession({ gameId: proposal.gameId });
    else
      timer = setTimeout(() => {
        void syncProposal();
        watch();
      }, SERVER_CHECK_MS);
  };

  const unsubscribe = useGameStore.subscribe((now, before) => {
    const [next, former] = [now.matchProposal, before.matchProposal];
    const isOther = next?.gameId !== former?.gameId;
    // What was said about one proposal never lies over another, nor over a table.
    if (isOther || now.currentGame?.id !== before.currentGame?.id) useProposalStore.setState(NOTHING_SAID);
    if (isOther || next?.deadlineAt !== former?.deadlineAt) watch();
  });
  watch();
  return () => {
    clearTimeout(timer);
    unsubscribe();
  };
}
