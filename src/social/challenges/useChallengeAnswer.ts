import { useChallengesStore } from './challenges.store';
import { acceptChallenge, declineChallenge } from './chatChallengesApi';
import type { ChatChallenge } from './chatChallenges';
import { blockPlayer } from '../people/socialModeration';
import { useChallengeRequest } from './useChallengeRequest';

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

  // The server takes it once, and the block after it may need more than one try.
  const declineOnce = async () => {
    if (!isDeclined) await declineChallenge(id);
  };

  return {
    ...state,
    isDeclined,
    accept: () =>
      answer(() => acceptChallenge(id, state.mustLeaveQueue), 'Não foi possível aceitar o desafio.'),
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
