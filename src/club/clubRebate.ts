import { formatClubMoney } from './loyalty/clubLoyaltyTexts';
import { FIRST_TIER_ID, type LoyaltyStatus, type TableRebateHint } from './loyaltyStatus';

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
  status.tier.id !== FIRST_TIER_ID &&
  status.configCompatible &&
  status.noticeCode !== 'incompatible' &&
  status.effectiveRatePercent < status.baseRatePercent;

export const tableRebateHintKey = (mode: string, betBRL: number): string => `${mode}:${betBRL}`;

/** By mode and stake. Of two for the same table the later one counts. */
export const indexTableRebateHints = (hints: readonly TableRebateHint[]): ReadonlyMap<string, number> =>
  new Map(hints.map(({ betBRL, mode, rebateBRL }) => [tableRebateHintKey(mode, betBRL), rebateBRL]));

export const lobbyTableRebateLine = (rebateBRL: number): string =>
  `+ ${formatClubMoney(rebateBRL)} de desconto se vencer`;

export function matchRebateReceivedMessage({ amountBRL, tierName }: ClubMatchRebate): string {
  const tier = tierName.trim();
  const where = tier && ` (nível ${tier})`;
  return `Você recebeu ${formatClubMoney(amountBRL)} de desconto na taxa de serviço${where}.`;
}
