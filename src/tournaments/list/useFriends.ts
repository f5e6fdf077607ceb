import { useServerData } from '../../services/useServerData';
import { readReferralStats } from '../../social/referralStats';
import type { ReferralProps } from './cardProps';
import type { TournamentCatalogReply } from '../../store/tournamentRecord';

const REFRESH_MS = 15_000;

/** What the cards tell of the player's friends. The server is asked only where a tournament asks for them. */
export function useFriends(list: TournamentCatalogReply | null, rests: boolean): ReferralProps {
  const isWanted = list?.tournaments.some((tournament) => tournament.min_active_referrals > 0);
  const { data } = useServerData(isWanted ? '/game/me/referral' : null, readReferralStats, {
    everyMs: REFRESH_MS,
    rests,
  });
  return {
    myActiveReferrals: data?.activeFriends ?? list?.my_active_referrals ?? 0,
    referralPendingReferrals: data?.pendingReferrals ?? 0,
    referralMinGamesForActive: data?.minGamesForActive ?? 3,
    referralShareUrl: data?.shareUrl || null,
  };
}
