import { subscribeAppState } from '../platform/appState';
import { subscribeLineBack } from '../services/lineBack';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { subscribeRefusals } from '../services/http/refusals';
import { tryRefreshUser } from '../store/auth.store';
import { refreshClubBalance } from '../store/clubCoins.store';
import { refreshProtection } from './protection.store';

/** Where players pay, play and limit themselves. */
const MONEY_PATHS = /^\/(wallet|game|social\/challenges|responsible-play)\b/;

/** A phone that wakes up brings back the player first, and the line a moment later. */
const ONE_RETURN_MS = 5000;

/**
 * Asks what the player has, and what they may play for. Both also change on other devices, and the service tells none:
 * whoever is about to ask for a decision that costs money asks for this before. True when both have an answer.
 */
export async function refreshBalanceAndProtection(): Promise<boolean> {
  const [hasUser, protection] = await Promise.all([tryRefreshUser(), refreshProtection()]);
  return Boolean(hasUser && protection);
}

/** Asks by itself whenever this device may be behind: after a refusal, and once the line or the player is back. */
export function followBalanceAndProtection(): () => void {
  let answeredAt = 0;
  const ask = () =>
    void refreshBalanceAndProtection().then((isAnswered) => {
      if (isAnswered) answeredAt = Date.now();
    });
  const gone = new AbortController();
  const stops = [
    subscribeRefusals((path) => {
      if (MONEY_PATHS.test(path)) ask();
    }),
    observeSocketEvents({
      'queue:error': ask,
      'match:error': ask,
      'match:cancelled': ask,
    }),
    subscribeLineBack(() => {
      if (Date.now() - answeredAt > ONE_RETURN_MS) ask();
      // The top bar has them on most screens.
      refreshClubBalance(gone.signal).catch(() => undefined);
    }),
    subscribeAppState((state) => {
      if (state === 'active') ask();
    }),
    () => gone.abort(),
  ];
  return () => stops.forEach((stop) => stop());
}
