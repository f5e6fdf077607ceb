import type { Service } from '../service';
import type { Account } from './accounts';

/** The record stays: its player may come back. The bonus does not. */
export function closeAccount({ accounts, bonuses, clock }: Service, { id }: Account): void {
  bonuses.end(id);
  accounts.change(id, {
    status: 'CLOSED',
    closedAt: clock.now(),
    closureAuthorizedUntil: null,
    // A link that is still on its way changes nothing any more.
    pendingEmail: null,
  });
}
