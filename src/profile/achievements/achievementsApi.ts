import { api } from '../../services/api';
import { asFinite, asRecord } from '../../utils/readFields';
import { readPendingCelebrations } from './celebrations';

export const ACHIEVEMENTS_PATH = '/game/me/achievements';

/** Nobody has asked for them, so nobody is told when they fail. */
const IN_BACKGROUND = { silentTransport: true, tellsOwnErrors: true };

/** What is new about the player's achievements, and their club coins. */
export async function fetchCelebrations() {
  const { data } = await api.get(ACHIEVEMENTS_PATH, IN_BACKGROUND);
  const { pendingCelebrations, balance } = asRecord(data);
  return { pending: readPendingCelebrations(pendingCelebrations), balance: asFinite(balance) };
}

/** Gives the club coins when the server says them. */
export async function sendSeenAchievements(
  keys: readonly string[],
  isInBackground: boolean,
): Promise<number | undefined> {
  const { data } = await api.post(`${ACHIEVEMENTS_PATH}/seen`, { keys }, isInBackground ? IN_BACKGROUND : {});
  return asFinite(asRecord(data).balance);
}
