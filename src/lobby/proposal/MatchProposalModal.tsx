import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { answerProposal } from './answerProposal';
import { followProposals } from './followProposals';
import { useProposalStore } from './proposal.store';
import { ProposalCard } from './ProposalCard';
import { isShownByInvite } from './proposalTexts';

const keepOpen = () => undefined;
const dismissNotice = () => useProposalStore.setState({ notice: '' });

/** The step between a table that has formed and play, over whatever screen the player is on. */
export function MatchProposalModal() {
  const userId = useAuthStore(({ user }) => user?.id);
  const proposal = useGameStore(({ matchProposal }) => matchProposal);
  const { answering, error, notice } = useProposalStore();
  const route = useFocusedRoute();
  const gameId = proposal?.gameId;

  useEffect(() => (userId ? followProposals() : undefined), [userId]);
  useEffect(() => {
    if (gameId) Keyboard.dismiss();
  }, [gameId]);

  if (!userId) return null;
  const isShown = proposal ? !isShownByInvite(proposal, userId, route?.name) : notice !== '';
  return (
    <BlurModal visible={isShown} onRequestClose={keepOpen}>
      {proposal ? (
        <ProposalCard
          proposal={proposal}
          userId={userId}
          answering={answering?.kind}
          error={error}
          onAnswer={(answer) => void answerProposal(answer)}
        />
      ) : (
        <DialogCard
          title="Partida não iniciada"
          text={notice}
          main={{ title: 'Entendi', onPress: dismissNotice }}
        />
      )}
    </BlurModal>
  );
}
