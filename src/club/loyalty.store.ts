import { create } from 'zustand';
import { onPlayerChange } from '../store/auth.store';
import { indexTableRebateHints, shouldShowClubRebateHints } from './clubRebate';
import { fetchLoyaltyStatus } from './loyaltyStatus';

interface LoyaltyState {
  /** Whose place in the club has been asked for. */
  playerId: string | null;
  /** By `tableRebateHintKey`: what a win gives back, in reais. Empty while the discount is not in force. */
  rebates: ReadonlyMap<string, number>;
  isVip: boolean;
}

const NOTHING: LoyaltyState = { playerId: null, rebates: new Map(), isVip: false };

/** What the lobby's tables and tournaments show of the club. */
export const useLoyaltyStore = create<LoyaltyState>(() => NOTHING);

onPlayerChange(() => useLoyaltyStore.setState(NOTHING));

/** Once a player: the next start of the app sees what has changed. */
export async function loadLoyaltyOnce(playerId: string): Promise<void> {
  if (useLoyaltyStore.getState().playerId === playerId) return;
  useLoyaltyStore.setState({ playerId });
  await reloadLoyalty();
}

/** Something has changed that the lobby shows. */
export async function reloadLoyalty(): Promise<void> {
  const { playerId } = useLoyaltyStore.getState();
  const status = playerId && (await fetchLoyaltyStatus().catch(() => null));
  if (!status || useLoyaltyStore.getState().playerId !== playerId) return;
  useLoyaltyStore.setState({
    rebates: indexTableRebateHints(shouldShowClubRebateHints(status) ? status.tableRebateHints : []),
    isVip: status.vip?.active === true,
  });
}
