import { useGameStore, type MatchProposal } from '../store/game.store';
import { applyMatchProposalIfAllowed } from '../store/matchProposalGuard';
import { finalizeQueueAndProposalSession } from './finalizeQueueAndProposalSession';

const proposal: MatchProposal = {
  gameId: 'game-1',
  betAmount: 5,
  requiresDeviceAdmission: false,
  privateInvite: false,
};

test('leaves no search and no proposal, and lets none of that game back in', () => {
  const { setMatchProposal, setQueueStatus } = useGameStore.getState();
  setMatchProposal(proposal);
  setQueueStatus('found');
  finalizeQueueAndProposalSession({ gameId: 'game-1' });
  expect(useGameStore.getState()).toMatchObject({ matchProposal: null, queueStatus: 'idle' });
  expect(applyMatchProposalIfAllowed(proposal, setMatchProposal)).toBe(false);
  expect(applyMatchProposalIfAllowed({ ...proposal, gameId: 'game-2' }, setMatchProposal)).toBe(true);
});
