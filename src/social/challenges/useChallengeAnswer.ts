import { toast } from '../../store/toast.store';
import { serverErrorText } from '../../utils/serverErrorText';
import { useChallengesStore } from './challenges.store';
import { acceptChallenge, declineChallenge } from './chatChallengesApi';
import { isChallengeOver, type ChatChallenge } from './chatChallenges';
import { blockPlayer } from '../people/socialModeration';
import { useChallengeRequest } from './useChallengeRequest';

const ACCEPT_FAILURE = 'Não foi possível aceitar o desafio.';

/** What the player can answer to a challenge. */
export function useChallengeAnswer(challenge: ChatChallenge) {
  const { id, from } = challenge;
  const { dropIncoming, holdDeclined, setReceiving } = useChallengesStore.getState();
  const isDeclined = useChallengesStore(({ declined }) => declined?.id === id);
  const { request, ...state } = useChallengeRequest();

  const answer = (ask: () => Promise<void>, failureText: string) =>
    void request(async () => {
      await ask();
      dropIncoming(id);
    }, failureText);

  // The server takes it once, and the block after it may need more than one try. One that is gone need not be declined.
  const declineOnce = async () => {
    if (isDeclined) return;
    await declineChallenge(id).catch((failure: unknown) => {
      if (!isChallengeOver(failure)) throw failure;
    });
  };

  // The dialog goes with its challenge, and would take these words along.
  const tellIfOver = (failure: unknown) => {
    if (!isChallengeOver(failure)) throw failure;
    toast.error(serverErrorText(failure, ACCEPT_FAILURE));
  };

  return {
    ...state,
    isDeclined,
    accept: () => answer(() => acceptChallenge(id, state.mustLeaveQueue).catch(tellIfOver), ACCEPT_FAILURE),
    decline: () => answer(declineOnce, 'Não foi possível recusar o desafio.'),
    declineAndBlock: () =>
      answer(async () => {
        await declineOnce();
        holdDeclined(challenge);
        await blockPlayer(from.id);
      }, 'Não foi possível bloquear o jogador.'),
    stopReceiving: () => answer(() => setReceiving(false), 'Não foi possível salvar sua preferência.'),
  };
}
