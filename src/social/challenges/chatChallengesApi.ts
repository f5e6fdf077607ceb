import { endSearch } from '../../lobby/searchControl';
import { api, apiPathSegment } from '../../services/api';
import type { GameMode } from '../../utils/gameModes';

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

export const sendChallenge = (challenge: ChallengeRequest, leaveQueue: boolean): Promise<void> =>
  askAsPlayer('/social/challenges', challenge, leaveQueue);

export const acceptChallenge = async (id: string, leaveQueue: boolean): Promise<void> =>
  askAsPlayer(`${pathOf(id)}/accept`, {}, leaveQueue);

export async function declineChallenge(id: string): Promise<void> {
  await api.post(`${pathOf(id)}/decline`);
}

export async function cancelChallenge(id: string): Promise<void> {
  await api.post(`${pathOf(id)}/cancel`);
}
