import type { TournamentRecord } from '../../store/tournamentRecord';

/** The friends that the player has invited. */
export interface ReferralProps {
  myActiveReferrals: number;
  referralPendingReferrals: number;
  /** What a friend plays to count as active. */
  referralMinGamesForActive: number;
  referralShareUrl: string | null;
}

export interface TournamentCardProps extends ReferralProps {
  t: TournamentRecord;
  houseEdgePercent: number;
  membershipVipActive?: boolean;
}
