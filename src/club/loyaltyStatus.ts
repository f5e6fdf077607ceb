import { api } from '../services/api';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';

const NOTICES = ['inactive', 'kyc', 'incompatible'] as const;

/** Of the first level, whose rate is the ordinary one. */
export const FIRST_TIER_ID = 'INICIANTE';

export interface LoyaltyTier {
  id: string;
  name: string;
  /** Paid matches of the last 30 days from which it counts. */
  minPaidMatches: number;
  /** The service rate. */
  rakePercent: number;
  current: boolean;
  unlocked: boolean;
}

/** What a win at a table with this stake gives back of the service rate. */
export interface TableRebateHint {
  mode: string;
  /** Reais. */
  betBRL: number;
  rebateBRL: number;
}

/** The player's place in the club, and whether its discount is in force. */
export interface LoyaltyStatus {
  tier: { id: string };
  tiers: readonly LoyaltyTier[];
  /** Of the last 30 days. */
  paidMatches: number;
  nextTier: LoyaltyTier | null;
  /** Paid matches at which it begins. */
  progressTarget: number | null;
  matchesToNext: number | null;
  discountsEnabled: boolean;
  benefitsActive: boolean;
  /** False while the service rate differs from the club's own table. */
  configCompatible: boolean;
  noticeCode: (typeof NOTICES)[number] | null;
  /** Of the player's next paid tables. */
  effectiveRatePercent: number;
  /** Without the club. */
  baseRatePercent: number;
  /** With the step's discount, once that is in force. */
  potentialRatePercent: number;
  /** Reais. */
  grantedDiscount30dBRL: number;
  tableRebateHints: readonly TableRebateHint[];
  /** The membership, null while it is closed. `VipClubCard` reads the rest of its record. */
  vip: { active: boolean; record: unknown } | null;
}

function readTier(value: unknown): LoyaltyTier | null {
  const tier = asRecord(value);
  const id = asText(tier.id);
  if (!id) return null;
  return {
    id,
    name: asText(tier.name) ?? '',
    minPaidMatches: asFinite(tier.minPaidMatches) ?? 0,
    rakePercent: asFinite(tier.rakePercent) ?? NaN,
    current: tier.current === true,
    unlocked: tier.unlocked === true,
  };
}

const readHints = (value: unknown): TableRebateHint[] =>
  asList(value).flatMap((hint) => {
    const record = asRecord(hint);
    const mode = asText(record.mode);
    const betBRL = asFinite(record.betBRL);
    const rebateBRL = asFinite(record.rebateBRL) ?? 0;
    return mode && betBRL !== undefined && rebateBRL > 0 ? [{ mode, betBRL, rebateBRL }] : [];
  });

/** What is missing speaks against a discount. */
export function readLoyaltyStatus(reply: unknown): LoyaltyStatus {
  const status = asRecord(reply);
  return {
    tier: { id: asText(asRecord(status.tier).id) ?? FIRST_TIER_ID },
    tiers: asList(status.tiers)
      .map(readTier)
      .filter((tier) => tier !== null),
    paidMatches: asFinite(status.paidMatches) ?? 0,
    nextTier: readTier(status.nextTier),
    progressTarget: asFinite(status.progressTarget) ?? null,
    matchesToNext: asFinite(status.matchesToNext) ?? null,
    discountsEnabled: status.discountsEnabled === true,
    benefitsActive: status.benefitsActive === true,
    configCompatible: status.configCompatible === true,
    noticeCode: NOTICES.find((code) => code === status.noticeCode) ?? null,
    effectiveRatePercent: asFinite(status.effectiveRatePercent) ?? Infinity,
    baseRatePercent: asFinite(status.baseRatePercent) ?? 0,
    potentialRatePercent: asFinite(status.potentialRatePercent) ?? Infinity,
    grantedDiscount30dBRL: asFinite(status.grantedDiscount30dBRL) ?? 0,
    tableRebateHints: readHints(status.tableRebateHints),
    vip: status.vip ? { active: asRecord(status.vip).active === true, record: status.vip } : null,
  };
}

export const LOYALTY_PATH = '/game/me/loyalty';

export const fetchLoyaltyStatus = async (): Promise<LoyaltyStatus> =>
  readLoyaltyStatus((await api.get(LOYALTY_PATH, { tellsOwnErrors: true })).data);
