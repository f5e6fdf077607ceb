import { useServerData } from '../services/useServerData';
import { LOYALTY_PATH, readLoyaltyStatus } from './loyaltyStatus';

/** The player's place in the club, for the screens that are about it. */
export const useLoyalty = () =>
  useServerData(LOYALTY_PATH, readLoyaltyStatus, { remembers: true, tellsOwnErrors: true });
