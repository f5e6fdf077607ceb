import type { ClubMatchRebate } from '../../club/clubRebate';
import { api } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { asRecord } from '../../utils/readFields';

const CLUB_MATCH_REBATE_POLL_MS = 2000;
const CLUB_MATCH_REBATE_MAX_ATTEMPTS = 6;
/** No request starts later than this after the first. */
const CLUB_MATCH_REBATE_MAX_MS = 14_000;

const pause = () => new Promise((resolve) => setTimeout(resolve, CLUB_MATCH_REBATE_POLL_MS));

async function askOnce(gameId: string): Promise<ClubMatchRebate | null> {
  const rebate = asRecord((await api.get('/game/me/loyalty/match-rebate', { params: { gameId } })).data);
  const amountBRL = Number(rebate.amountBRL);
  const tierName = String(rebate.tierName ?? '').trim();
  return Number.isFinite(amountBRL) && amountBRL > 0 && tierName ? { amountBRL, tierName } : null;
}

/** The service books the rebate a moment after the match. Null when none comes, or nobody waits for it any more. */
export async function pollClubMatchRebate(
  gameId: string,
  isWanted: () => boolean,
): Promise<ClubMatchRebate | null> {
  const startedAt = Date.now();
  for (let attempt = 1; isWanted() && Date.now() - startedAt <= CLUB_MATCH_REBATE_MAX_MS; attempt += 1) {
    try {
      const rebate = await askOnce(gameId);
      if (rebate) return rebate;
    } catch (failure) {
      if ([400, 401].includes(httpStatus(failure) ?? 0)) return null;
    }
    if (attempt === CLUB_MATCH_REBATE_MAX_ATTEMPTS) return null;
    await pause();
  }
  return null;
}
