import { api } from '../services/api';

/** The player's place in the club, and whether its discount is in force. */
export interface LoyaltyStatus {
  tier: { id: string };
  discountsEnabled: boolean;
  benefitsActive: boolean;
  /** False while the service rate differs from the club's own table. */
  configCompatible: boolean;
  noticeCode: 'inactive' | 'kyc' | 'incompatible' | null;
  /** Of the player's next paid tables. */
  effectiveRatePercent: number;
  /** Without the club. */
  baseRatePercent: number;
}

export const fetchLoyaltyStatus = async (): Promise<LoyaltyStatus> =>
  (await api.get<LoyaltyStatus>('/game/me/loyalty')).data;
