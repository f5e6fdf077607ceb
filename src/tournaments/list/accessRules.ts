import { serverNow } from '../../store/serverTime';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { registrationOpensSubtitle } from './accessTexts';

/** "vip" asks for active friends, "exclusive" for a code. */
export type TournamentAccessKind = 'membership_vip' | 'vip' | 'exclusive';

export interface TournamentLockState {
  /** "time" where only the registration has yet to open. */
  kind: 'time' | TournamentAccessKind;
  opensLine: string | null;
  /** The tournament asks for active friends, and the player has them. */
  vipSeal: boolean;
}

/** What the player lacks to get in, the greatest obstacle first. Who is enrolled lacks nothing. */
export function tournamentCardLockKind(
  tournament: TournamentRecord,
  activeFriends: number,
  membershipVipActive = false,
): TournamentAccessKind | null {
  if (tournament.am_enrolled) return null;
  if (tournament.requires_active_vip && !membershipVipActive) return 'membership_vip';
  if (Math.max(0, activeFriends) < tournament.min_active_referrals) return 'vip';
  return tournament.requires_access_code ? 'exclusive' : null;
}

/** What lies over the tournament's card. An access lock comes before that of the registration. */
export function getTournamentLockState(
  tournament: TournamentRecord,
  activeFriends: number,
  membershipVipActive = false,
  now = serverNow(),
): TournamentLockState | null {
  const opensLine = tournament.am_enrolled ? null : registrationOpensSubtitle(tournament, now);
  const accessKind = tournamentCardLockKind(tournament, activeFriends, membershipVipActive);
  if (!accessKind && !opensLine) return null;
  return { kind: accessKind ?? 'time', opensLine, vipSeal: tournament.min_active_referrals > 0 };
}

export interface TournamentOpenContext {
  /** The enrolment that the device remembers. */
  activeTournamentId: string | null;
  myActiveReferrals: number;
  membershipVipActive: boolean;
}

/** What a press on a tournament leads to. Code and registration are asked for on the way in. */
export function tournamentOpenIntent(
  tournament: TournamentRecord,
  { activeTournamentId, myActiveReferrals, membershipVipActive }: TournamentOpenContext,
): 'unavailable' | 'waiting' | 'vip_locked' | 'join' {
  const { am_enrolled, id, status } = tournament;
  if (status === 'FINISHED' || status === 'CANCELLED') return 'unavailable';
  if (am_enrolled || id === activeTournamentId) return 'waiting';
  if (status === 'IN_PROGRESS') return 'unavailable';
  const lock = tournamentCardLockKind(tournament, myActiveReferrals, membershipVipActive);
  return lock === 'membership_vip' || lock === 'vip' ? 'vip_locked' : 'join';
}
