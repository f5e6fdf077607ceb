import { useEffect } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { getItem } from '../platform/storage';
import { useAuthStore } from '../store/auth.store';
import { keptDepositPlace } from '../wallet/keptDeposit';

async function resume(playerId: string): Promise<void> {
  if (!(await getItem(keptDepositPlace(playerId)))) return;
  const { resumeDeposit } = await import('../wallet/deposit/runningDeposit');
  await resumeDeposit();
}

/** Whoever comes back from the bank to a page that is loaded anew hears of the money, too, once the splash is gone. */
export function useKeptDeposit(): void {
  const playerId = useAuthStore(({ user }) => user?.id);
  const route = useFocusedRoute()?.name;
  const isPastSplash = route !== undefined && route !== 'Splash';
  useEffect(() => {
    if (playerId && isPastSplash) resume(playerId).catch(() => undefined);
  }, [playerId, isPastSplash]);
}
