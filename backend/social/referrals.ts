import type { Account } from '../accounts/accounts';
import { isAmongPeople, isArranged, isDecided, isInEarnest, seatOf } from '../records/playedMatch';
import type { Service } from '../service';
import { settings } from '../settings';

/** Who came by the player's code, and how many of them have come to stay. */
export function referralStats(
  { accounts, links, records }: Pick<Service, 'accounts' | 'links' | 'records'>,
  { id, referralCode }: Account,
) {
  const friends = accounts.all().filter(({ invitedBy, status }) => invitedBy === id && status === 'ACTIVE');
  const finished = (friendId: string) =>
    records
      .matchesOf(friendId)
      .filter(
        (match) =>
          !isArranged(match) &&
          isAmongPeople(match) &&
          !seatOf(match, friendId).forfeit &&
          isDecided(match) &&
          isInEarnest(match),
      ).length;
  const isActive = (friend: Account) =>
    friend.kycStatus === 'APPROVED' && finished(friend.id) >= settings.activeFriendMatches;
  const activeFriends = friends.filter(isActive).length;
  return {
    minGamesForActive: settings.activeFriendMatches,
    activeFriends,
    pendingReferrals: friends.length - activeFriends,
    referralCode,
    shareUrl: `${links.webOrigin}/?ref=${referralCode}`,
  };
}
