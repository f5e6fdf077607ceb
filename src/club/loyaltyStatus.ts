import { api } from '../services/api';
import { asFinite, asRecord, asText } from '../utils/readFields';

const NOTICES = ['inactive', 'kyc', 'incompatible'] as const;

/** The player's place in the club, and whether its discount is in force. */
export interface LoyaltyStatus {
  tier: { id: string };
  discountsEnabled: boolean;
  benefitsActive: boolean;
  /** False while the service rate differs from the club's own table. */
  configCompatible: boolean;
  noticeCode: (typeof NOTICES)[number] | null;
  /** Of the player's next paid tables. */
  effectiveRatePercent: number;
  /** Without the club. */
  baseRatePercent: number;
}

/** What is missing speaks against a discount. */
export function readLoyaltyStatus(reply: unknown): LoyaltyStatus {
  const status = asRecord(reply);
  return {
    tier: { id: asText(asRecord(status.tier).id) ?? 'INICIANTE' },
    discountsEnabled: status.discountsEnabled === true,
    benefitsActive: status.benefitsActive === true,
    configCompatible: status.configCompatible === true,
    noticeCode: NOTICES.find((code) => code === status.noticeCode) ?? null,
    effectiveRatePercent: asFinite(status.effectiveRatePercent) ?? Infinity,
    baseRatePercent: asFinite(status.baseRatePercent) ?? 0,
  };
}

export const fetchLoyaltyStatus = async (): Promise<LoyaltyStatus> =>
  readLoyaltyStatus((await api.get('/game/me/loyalty')).data);
