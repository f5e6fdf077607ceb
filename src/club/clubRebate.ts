import { formatBrl } from '../utils/formatBrl';
import type { LoyaltyStatus } from './loyaltyStatus';

/** What the club gave back of one match's service rate. */
export interface ClubMatchRebate {
  /** Reais. */
  amountBRL: number;
  tierName: string;
}

/** Whether the club's discount is in force for the player. */
export const shouldShowClubRebateHints = (status: LoyaltyStatus): boolean =>
  status.discountsEnabled &&
  status.benefitsActive &&
  status.tier.id !== 'INICIANTE' &&
  status.configCompatible &&
  status.noticeCode !== 'incompatible' &&
  status.effectiveRatePercent < status.baseRatePercent;

export const matchRebateReceivedMessage = ({ amountBRL, tierName }: ClubMatchRebate): string =>
  `Você recebeu ${formatBrl(amountBRL)} de desconto na taxa de serviço (nível ${tierName}).`;
