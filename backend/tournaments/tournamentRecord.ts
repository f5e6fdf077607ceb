import type { TournamentRecord } from '../../src/store/tournamentRecord';
import { iso } from '../calendar';
import { picturePath } from '../cosmetics/appearance';
import { reais } from '../money/reais';
import type { Service } from '../service';
import { prizeType } from './plan';
import type { Tournament } from './tournament';

function statusOf({ stage, isFull }: Tournament): string {
  switch (stage) {
    case 'running':
      return 'IN_PROGRESS';
    case 'finished':
      return 'FINISHED';
    case 'cancelled':
      return 'CANCELLED';
    case 'closed':
      return 'CLOSED';
    default:
      return isFull ? 'FULL' : 'OPEN';
  }
}

function itemPrize({ catalogue }: Pick<Service, 'catalogue'>, itemId: string | undefined) {
  const item = itemId === undefined ? undefined : catalogue.find(itemId);
  if (!item) return null;
  const { id, category, name, iconText } = item;
  return { id, category, name, icon_text: iconText, image_url: picturePath(item), has_image: true };
}

/** A tournament on the list, as one player sees it. */
export function tournamentRecord(
  service: Pick<Service, 'catalogue' | 'clock'>,
  tournament: Tournament,
  viewerId: string,
) {
  const { id, plan, purse, entrants, startsAt, createdAt } = tournament;
  const { feeCents = 0, prizeCents = 0, opensAt, venue } = plan;
  const entrant = entrants.get(viewerId);
  return {
    id,
    name: plan.name,
    status: statusOf(tournament),
    mode: plan.mode,
    starts_at: iso(startsAt),
    created_at: iso(createdAt),
    entry_fee: reais(feeCents),
    prize_type: prizeType(plan),
    prize_pool: reais(purse.collectedCents),
    displayed_prize: reais(purse.prizeCents),
    initial_prize_pool: reais(prizeCents),
    prize_rollover_times: plan.bonusTimesToPlay ?? 1,
    max_players: plan.maxPlayers,
    current_players: entrants.size,
    am_enrolled: entrant !== undefined && tournament.stage !== 'cancelled',
    eliminated: entrant !== undefined && (entrant.place ?? 1) > 1 && !entrant.hasWithdrawn,
    withdrawn: entrant?.hasWithdrawn === true,
    registration_locked_now: (opensAt ?? 0) > service.clock.now(),
    registration_opens_at: opensAt === undefined ? null : iso(opensAt),
    requires_access_code: plan.accessCode !== undefined,
    partner_name: plan.partnerName,
    requires_active_vip: plan.isForVips === true,
    min_active_referrals: plan.activeFriends ?? 0,
    champion_cosmetic: itemPrize(service, plan.championItem),
    champion_vip_days: plan.championVipDays ?? 0,
    participant_cosmetic: itemPrize(service, plan.participantItem),
    is_in_person: venue !== undefined,
    ...(venue && { address: venue.address, checkin_time: iso(venue.checkinAt) }),
  } satisfies { [Field in keyof TournamentRecord]: unknown };
}
