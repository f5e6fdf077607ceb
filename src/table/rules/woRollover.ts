/*
 * Decides whether a winner by walkover is told that the match does not count towards the bonus.
 */
import type { UserWallet } from '../../store/userRecord';
import type { GameResult } from './resultTypes';

export const WO_ROLLOVER_DISCLAIMER = 'Vitória por W.O. antes de 3 pontos não conta para liberar o bônus.';

/**
 * Amounts may be text: '12.5' becomes 12.5, while unreadable text becomes NaN and is not above 0.
 */
const hasActiveBonusOrRollover = (wallet: UserWallet | undefined): boolean =>
  Number(wallet?.rollover_remaining ?? 0) > 0 || Number(wallet?.bonus_balance ?? 0) > 0;

export const shouldShowWoRolloverDisclaimer = (
  result: GameResult,
  won: boolean | null,
  wallet: UserWallet | undefined,
): boolean =>
  won === true &&
  result.status === 'ABANDONED' &&
  result.matchRolloverContributionApplies === false &&
  hasActiveBonusOrRollover(wallet);
