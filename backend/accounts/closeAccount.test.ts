import { Service } from '../service';
import { manualClock } from '../testing/manualClock';
import { closeAccount } from './closeAccount';

test('the bonus is lost with every closure, also of an account that came back', async () => {
  const service = new Service(manualClock());
  const account = await service.accounts.add({ name: 'Ana', pendingEmail: 'nova@pedravox.example' });
  for (const key of ['welcome', 'welcome back']) {
    service.accounts.change(account.id, { status: 'ACTIVE' });
    service.ledger.book({ playerId: account.id, purse: 'bonus', cents: 500, kind: 'demoCredit' }, key);
    closeAccount(service, account);
    expect(service.ledger.balanceCents(account.id, 'bonus')).toBe(0);
  }
  expect(account).toMatchObject({ status: 'CLOSED', closedAt: service.clock.now(), pendingEmail: null });
});
