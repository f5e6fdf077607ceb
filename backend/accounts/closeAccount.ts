import type { Service } from '../service';
import type { Account } from './accounts';

/** The record stays: its player may come back. The bonus does not, and nobody pays in any more. */
export function closeAccount({ accounts, bonuses, clock, deposits }: Service, { id }: Account): void {
  bonuses.end(id);
  deposits.cancel(id);
  accounts.change(id, {
    status: 'CLOSED',
    closedAt: clock.now(),
    closureAuthorizedUntil: null,
    // A link that is still on its way changes nothing any more.
    pendingEmail: null,
  });
}
