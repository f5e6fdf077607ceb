import { asFinite, asRecord, asText } from '../utils/readFields';

/** Who came by the player's link. */
export interface ReferralStats {
  /** What a friend plays to count as active. */
  minGamesForActive: number;
  activeFriends: number;
  pendingReferrals: number;
  /** Empty when the server names none, as is the link. */
  referralCode: string;
  shareUrl: string;
}

export function readReferralStats(reply: unknown): ReferralStats {
  const stats = asRecord(reply);
  return {
    minGamesForActive: asFinite(stats.minGamesForActive) ?? 3,
    activeFriends: asFinite(stats.activeFriends) ?? 0,
    pendingReferrals: asFinite(stats.pendingReferrals) ?? 0,
    referralCode: asText(stats.referralCode) ?? '',
    shareUrl: asText(stats.shareUrl) ?? '',
  };
}
