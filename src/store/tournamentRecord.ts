import { normalizeGameMode, type GameMode } from '../utils/gameModes';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';
import { VIP_MENU_ENABLED } from '../utils/vipMenu';

/** An item that a tournament gives away. */
export interface TournamentCosmeticPrize {
  id: string;
  /** "TITLE", "BADGE", "REACTION" and so on. */
  category: string;
  name: string;
  icon_text?: string;
  image_url?: string;
  has_image: boolean;
}

/** A tournament as the server sends it, under its own names, with the gaps filled. Times are ISO texts, amounts reais. */
export interface TournamentRecord {
  id: string;
  name: string;
  /** "OPEN", "FULL", "IN_PROGRESS", "FINISHED", "CANCELLED" or "CLOSED", always in capitals. */
  status: string;
  /** Null for a mode that this build does not know. */
  mode: GameMode | null;
  starts_at: string;
  created_at: string;
  entry_fee: number;
  /** "REAL" or "BONUS". */
  prize_type: string;
  /** Collected from the entries so far. */
  prize_pool: number;
  /** What to show as the prize, where the server says so. */
  displayed_prize?: number;
  /** Above 0 the prize does not depend on the entries. */
  initial_prize_pool: number;
  /** How many times a bonus prize must be played before it is released. */
  prize_rollover_times: number;
  max_players: number;
  current_players: number;
  am_enrolled: boolean;
  eliminated: boolean;
  withdrawn: boolean;
  registration_locked_now: boolean;
  registration_opens_at?: string;
  requires_access_code: boolean;
  partner_name?: string;
  requires_active_vip: boolean;
  min_active_referrals: number;
  champion_cosmetic: TournamentCosmeticPrize | null;
  participant_cosmetic: TournamentCosmeticPrize | null;
  champion_vip_days: number;
  is_in_person: boolean;
  address?: string;
  checkin_time?: string;
}

export interface TournamentCatalogReply {
  tournaments: readonly TournamentRecord[];
  /** Friends who came by the player's code and play. Undefined where the server does not say. */
  my_active_referrals?: number;
}

/** Numbers may come as text. */
export const asAmount = (value: unknown): number => asFinite(Number(value ?? 0)) ?? 0;

/** Epoch numbers are times too. */
function readTime(value: unknown): string {
  const time = new Date(asText(value) ?? asFinite(value) ?? NaN);
  return Number.isNaN(time.getTime()) ? '' : time.toISOString();
}

function readCosmeticPrize(value: unknown): TournamentCosmeticPrize | null {
  const prize = asRecord(value);
  const id = asText(prize.id);
  if (!id) return null;
  const imageUrl = asText(prize.image_url);
  return {
    id,
    category: asText(prize.category) ?? '',
    name: asText(prize.name) ?? '',
    icon_text: asText(prize.icon_text),
    image_url: imageUrl,
    has_image: typeof prize.has_image === 'boolean' ? prize.has_image : Boolean(imageUrl),
  };
}

/** One without an id is none. */
export function readTournament(value: unknown): TournamentRecord | null {
  const record = asRecord(value);
  const id = asText(record.id);
  if (!id) return null;
  return {
    id,
    name: asText(record.name) ?? '',
    status: String(record.status ?? '').toUpperCase(),
    mode: normalizeGameMode(record.mode),
    starts_at: asText(record.starts_at) ?? '',
    created_at: readTime(record.created_at),
    entry_fee: asAmount(record.entry_fee),
    prize_type: asText(record.prize_type) ?? '',
    prize_pool: asAmount(record.prize_pool),
    displayed_prize: asFinite(record.displayed_prize),
    initial_prize_pool: asAmount(record.initial_prize_pool),
    prize_rollover_times: Math.max(1, asAmount(record.prize_rollover_times)),
    max_players: asAmount(record.max_players),
    current_players: asAmount(record.current_players),
    am_enrolled: record.am_enrolled === true,
    eliminated: record.eliminated === true,
    withdrawn: record.withdrawn === true,
    registration_locked_now: Boolean(record.registration_locked_now),
    registration_opens_at: asText(record.registration_opens_at),
    requires_access_code: Boolean(record.requires_access_code),
    partner_name: asText(record.partner_name)?.trim() || undefined,
    requires_active_vip: Boolean(record.requires_active_vip),
    min_active_referrals: Math.max(0, asAmount(record.min_active_referrals)),
    champion_cosmetic: readCosmeticPrize(record.champion_cosmetic),
    participant_cosmetic: readCosmeticPrize(record.participant_cosmetic),
    champion_vip_days: asAmount(record.champion_vip_days),
    is_in_person: record.is_in_person === true,
    address: asText(record.address)?.trim() || undefined,
    checkin_time: asText(record.checkin_time) || undefined,
  };
}

/** What is over is in no list, and one that runs only in those of its players who are still in. */
export function isTournamentCardVisible(tournament: TournamentRecord): boolean {
  const { am_enrolled, eliminated, requires_active_vip, status, withdrawn } = tournament;
  if (!VIP_MENU_ENABLED && requires_active_vip && !am_enrolled) return false;
  if (status === 'IN_PROGRESS') return am_enrolled && !eliminated && !withdrawn;
  return status === 'OPEN' || status === 'FULL';
}

/** Played for money, or with it: a player under protection is not to be tempted by it. */
export const isMonetaryTournament = ({ entry_fee, prize_type }: TournamentRecord): boolean =>
  entry_fee > 0 || prize_type === 'REAL';

/** The tournaments that the player may see, in the server's order. */
export function readTournamentCatalog(reply: unknown): TournamentCatalogReply {
  const { tournaments, my_active_referrals: friends } = asRecord(reply);
  return {
    tournaments: asList(tournaments)
      .map(readTournament)
      .filter((tournament) => tournament !== null)
      .filter(isTournamentCardVisible),
    my_active_referrals: asFinite(friends),
  };
}
