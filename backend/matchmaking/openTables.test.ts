import { HOUR_MS } from '../calendar';
import { settings } from '../settings';
import { FREE, openLobby, PAID } from '../testing/openLobby';
import type { Wish } from './wish';

async function openCallingLobby() {
  const { service, clock, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  const { openTables, liquidityAlerts } = service;
  /** As it would stand in the notification. */
  const calledTo = () => openTables['byPlayer'].get(ana.id)?.id;
  return { service, clock, ana, bia, openTables, liquidityAlerts, calledTo };
}

test.each<[string, Partial<Wish>, number[], boolean]>([
  ['a stake that somebody waits for', {}, [2, 5], true],
  ['another stake', {}, [2], false],
  ['another mode', { mode: 'DOUBLES_SOLO' }, [5], false],
])('a search for %s', async (_, wish, stakes, isOpened) => {
  const { ana, bia, openTables, liquidityAlerts } = await openCallingLobby();
  liquidityAlerts.turnOn(bia.id, stakes, HOUR_MS);
  ana.search({ ...PAID, ...wish });
  expect(openTables.noticeFor(ana.id) !== null).toBe(isOpened);
});

test('nobody is called by the own search, or after the time that was asked for', async () => {
  const { clock, ana, bia, openTables, liquidityAlerts } = await openCallingLobby();
  liquidityAlerts.turnOn(ana.id, [5], HOUR_MS);
  ana.search(PAID);
  expect(openTables.noticeFor(ana.id)).toBeNull();
  clock.advance(HOUR_MS);
  expect(liquidityAlerts.of(ana.id)).toMatchObject({ enabled: false, stakes: [5], availableUntil: null });
  bia.search(PAID);
  expect(openTables.noticeFor(bia.id)).toBeNull();
});

test('whoever asked for it is called, wherever they are, unless they play already', async () => {
  const { service, ana, bia, liquidityAlerts, calledTo } = await openCallingLobby();
  liquidityAlerts.turnOn(bia.id, [0, 5], HOUR_MS);
  bia.drop();
  ana.search(PAID);
  const [{ text, page }] = service.inbox.read();
  expect(text).toContain('valendo R$\u00a05,00');
  expect(page).toBe(`/?type=open_table&openTableId=${calledTo()}&betAmount=5`);

  bia.connect();
  bia.search(PAID);
  const [caio] = [await service.accounts.add({ name: 'Caio' })];
  service.queue.join(caio.id, FREE);
  expect(service.inbox.read()).toHaveLength(1);
});

test('who searches and gives up again and again rings no phone without end', async () => {
  const { service, clock, ana, bia, liquidityAlerts } = await openCallingLobby();
  liquidityAlerts.turnOn(bia.id, [0, 5], HOUR_MS);
  const searchOften = () => {
    for (let times = 0; times < 20; times += 1) ana.search(times % 2 ? PAID : FREE);
  };
  searchOften();
  const { limit, windowMs } = settings.openTableCalls;
  expect(service.inbox.read()).toHaveLength(limit);
  clock.advance(windowMs);
  searchOften();
  expect(service.inbox.read()).toHaveLength(2 * limit);
});

test('who is called sits down at the same table, by the rules of the queue', async () => {
  const { service, ana, bia, openTables, liquidityAlerts, calledTo } = await openCallingLobby();
  liquidityAlerts.turnOn(bia.id, [5], HOUR_MS);
  ana.search({ ...PAID, allowPieceDraw: true });
  service.accounts.change(bia.id, { kycStatus: 'PENDING' });
  expect(openTables.join(bia.id, calledTo())).toMatchObject({ ok: false, code: 'KYC_REQUIRED' });
  service.accounts.change(bia.id, { kycStatus: 'APPROVED' });
  expect(openTables.join(bia.id, calledTo())).toEqual({ ok: true, betAmount: 5 });
  service.queue.meet(bia.id);
  expect(bia.heard).toContain('match:proposed');
  expect(openTables.join(bia.id, calledTo())).toMatchObject({ code: 'OPEN_TABLE_EXPIRED' });
});

test('a table closes with its time, or with the search', async () => {
  const { service, clock, ana, bia, openTables, liquidityAlerts, calledTo } = await openCallingLobby();
  liquidityAlerts.turnOn(bia.id, [5], HOUR_MS);
  ana.search(PAID);
  clock.advance(1000);
  expect(openTables.read(calledTo())).toEqual({ betAmount: 5, remainingMs: settings.openTableMs - 1000 });
  clock.advance(settings.openTableMs - 1000);
  expect(openTables.read(calledTo())).toBeNull();

  service.queue.leave(ana.id);
  ana.search(PAID);
  expect(openTables.read(calledTo())).not.toBeNull();
  service.queue.leave(ana.id);
  expect(openTables.read(calledTo())).toBeNull();
});
