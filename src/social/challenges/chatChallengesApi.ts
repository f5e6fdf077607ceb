import { endSearch } from '../../lobby/searchControl';
import { api, apiPathSegment } from '../../services/api';
import { mayHaveActed } from '../../services/apiErrors';
import type { GameMode } from '../../utils/gameModes';
import { useChallengesStore } from './challenges.store';

interface ChallengeRequest {
  toId: string;
  mode: GameMode;
  /** Reais. */
  betAmount: number;
}

/** The server refuses whoever searches for a match, unless the search may end for it. */
async function askAsPlayer(path: string, body: object, leaveQueue: boolean): Promise<void> {
  await api.post(path, leaveQueue ? { ...body, leaveQueue } : body);
  if (leaveQueue) endSearch();
}

const pathOf = (id: string) => `/social/challenges/${apiPathSegment(id)}`;

export async function sendChallenge(challenge: ChallengeRequest, leaveQueue: boolean): Promise<void> {
  const { outgoing: former, refresh } = useChallengesStore.getState();
  try {
    await askAsPlayer('/social/challenges', challenge, leaveQueue);
  } catch (failure) {
    if (!mayHaveActed(failure)) throw failure;
    await refresh();
    const { outgoing } = useChallengesStore.getState();
    const isSent = outgoing?.to.id === challenge.toId && outgoing.id !== former?.id;
    if (!isSent) throw failure;
    if (leaveQueue) endSearch();
  }
}

export const acceptChallenge = async (id: string, leaveQueue: boolean): Promise<void> =>
  askAsPlayer(`${pathOf(id)}/accept`, {}, leaveQueue);

export async function declineChallenge(id: string): Promise<void> {
  await api.post(`${pathOf(id)}/decline`);
}

export async function cancelChallenge(id: string): Promise<void> {
  await api.post(`${pathOf(id)}/cancel`);
}
