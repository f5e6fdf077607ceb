import { subscribeAppState } from '../platform/appState';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { subscribeRefusals } from '../services/http/refusals';
import { tryRefreshUser } from '../store/auth.store';
import { refreshProtection } from './protection.store';

/** Where players pay, play and limit themselves. */
const MONEY_PATHS = /^\/(wallet|game|social\/challenges|responsible-play)\b/;

/**
 * Asks what the player has, and what they may play for. Both also change on other devices, and the service tells none:
 * whoever is about to ask for a decision that costs money asks for this before.
 */
export async function refreshBalanceAndProtection(): Promise<void> {
  await Promise.all([tryRefreshUser(), refreshProtection()]);
}

/** Asks by itself whenever this device may be behind: after a refusal, and once the line or the player is back. */
export function followBalanceAndProtection(): () => void {
  const ask = () => void refreshBalanceAndProtection();
  let wasAway = false;
  const stops = [
    subscribeRefusals((path) => {
      if (MONEY_PATHS.test(path)) ask();
    }),
    observeSocketEvents({
      'queue:error': ask,
      'match:error': ask,
      'match:cancelled': ask,
      disconnect: () => {
        wasAway = true;
      },
      connect: () => {
        if (wasAway) ask();
        wasAway = false;
      },
    }),
    subscribeAppState((state) => {
      if (state === 'active') ask();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
