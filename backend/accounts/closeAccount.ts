import { randomUUID } from 'node:crypto';
import type { Service } from '../service';
import type { Account } from './accounts';

/** The record stays: its player may come back. The bonus does not. */
export function closeAccount({ accounts, clock, ledger }: Service, { id }: Account): void {
  const bonus = ledger.balanceCents(id, 'bonus');
  const loss = { playerId: id, purse: 'bonus', cents: -bonus, kind: 'lostBonus' } as const;
  if (bonus > 0) ledger.book(loss, randomUUID());
  accounts.change(id, {
    status: 'CLOSED',
    closedAt: clock.now(),
    closureAuthorizedUntil: null,
    // A link that is still on its way changes nothing any more.
    pendingEmail: null,
  });
}
