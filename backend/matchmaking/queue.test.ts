import type { AccountChanges } from '../accounts/accounts';
import { settings } from '../settings';
import { FREE, openLobby, PAID, VERIFIED } from '../testing/openLobby';
import { fillWithComputers } from './computerTable';
import type { Wish } from './wish';

test('people with the same wish meet at once, the others play with the house after a pause', async () => {
  const { clock, newPlayer } = await openLobby();
  const [ana, bia, caio] = await Promise.all([newPlayer(), newPlayer(), newPlayer()]);
  ana.search(PAID);
  caio.search({ ...PAID, allowPieceDraw: true });
  clock.advance(settings.housePauseMs - 1);
  bia.search(PAID);
  expect(ana.rivals()).toEqual([bia.id]);
  expect([ana.heard, bia.heard, caio.heard]).toEqual([['game:found'], ['game:found'], []]);
  expect([ana.balance(), bia.balance(), caio.balance()]).toEqual([500, 500, 1000]);

  clock.advance(1);
  expect(caio.rivals()).toHaveLength(1);
  expect(caio.balance()).toBe(500);
});

test('the house takes the seats that people leave at a table for four', async () => {
  const { clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search({ ...FREE, mode: 'FFA_4P' });
  bia.search({ ...FREE, mode: 'FFA_4P' });
  expect(ana.rivals()).toBeUndefined();
  clock.advance(settings.housePauseMs);
  expect(ana.rivals()).toHaveLength(3);
  expect(ana.rivals()).toContain(bia.id);
});

test('a player of the house who has lost too much leaves the seat to another one', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const { ledger, matches } = service;
  const [rich, ...others] = matches.houseIds().reverse();
  for (const playerId of others)
    ledger.book({ playerId, purse: 'real', cents: -9_900, kind: 'withdrawal' }, 'lost');
  const ana = await newPlayer();
  ana.search(PAID);
  clock.advance(settings.housePauseMs);
  expect(ana.rivals()).toEqual([rich]);
});

test('without the house a search goes on until somebody comes, or ends in time', async () => {
  const { service, clock, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  clock.advance(settings.searchLifeMs);
  expect(ana.heard).toEqual(['queue:expired', 'queue:sync']);

  bia.search(PAID);
  clock.advance(settings.housePauseMs);
  expect(bia.heard).toEqual([]);
  service.queue.sendHouse(true);
  clock.advance(settings.housePauseMs);
  expect(bia.heard).toEqual(['game:found']);
});

test('who loses the line keeps the place for a while, and sits down only when back', async () => {
  const { clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  ana.drop();
  bia.search(PAID);
  expect(bia.heard).toEqual([]);
  clock.advance(1000);
  ana.connect();
  expect(bia.heard).toEqual([]);
  clock.advance(settings.queueReturnMs);
  expect(ana.rivals()).toEqual([bia.id]);

  const caio = await newPlayer();
  caio.search(PAID);
  caio.drop();
  clock.advance(settings.queueGraceMs);
  caio.connect();
  clock.advance(settings.housePauseMs);
  expect(caio.heard).toEqual(['queue:sync']);
});

test('who asks for a table on a line that has just gone is not met before the next one', async () => {
  const { clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.drop();
  ana.search(PAID);
  bia.search(PAID);
  expect(bia.heard).toEqual([]);
  ana.connect();
  clock.advance(settings.queueReturnMs);
  expect(ana.rivals()).toEqual([bia.id]);
});

test('a search that was given up without a line ends on the next one, before anybody is seated', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  ana.drop();
  bia.search(PAID);
  ana.connect();
  service.queue.leave(ana.id);
  clock.advance(settings.housePauseMs);
  expect([ana.heard, bia.heard]).toEqual([[], ['game:found']]);
});

test('who leaves, or wishes for something else, is not seated for what was wished before', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const ana = await newPlayer();
  ana.search(PAID);
  service.queue.leave(ana.id);
  clock.advance(settings.housePauseMs);
  expect(ana.heard).toEqual([]);

  ana.search(PAID);
  ana.search({ ...PAID, betAmount: 2 });
  clock.advance(settings.housePauseMs);
  expect(ana.balance()).toBe(800);
});

test('money that has gone since keeps one player from the table, not the other', async () => {
  const { service, clock, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  service.ledger.book({ playerId: ana.id, purse: 'real', cents: -900, kind: 'withdrawal' }, 'gone');
  bia.search(PAID);
  expect([ana.heard, bia.heard]).toEqual([['queue:error', 'queue:sync'], []]);
  service.queue.sendHouse(true);
  clock.advance(settings.housePauseMs);
  expect(bia.rivals()).not.toContain(ana.id);
  expect([ana.balance(), bia.balance()]).toEqual([100, 500]);
});

test.each<[string | undefined, Partial<Wish>, AccountChanges]>([
  [undefined, FREE, {}],
  [undefined, PAID, VERIFIED],
  ['ROOM_UNAVAILABLE', { betAmount: 3 }, VERIFIED],
  ['ROOM_UNAVAILABLE', { betAmount: '5' as never }, VERIFIED],
  ['ROOM_UNAVAILABLE', { mode: 'CHESS' as never }, VERIFIED],
  ['INSUFFICIENT_BALANCE', { betAmount: 25 }, VERIFIED],
  ['KYC_REQUIRED', PAID, { ...VERIFIED, kycStatus: 'PENDING' }],
  ['KYC_REQUIRED', PAID, { ...VERIFIED, cpfVerified: false }],
  ['EMAIL_VERIFICATION_REQUIRED', FREE, { emailVerified: false }],
  ['NICKNAME_CHANGE_REQUIRED', PAID, { ...VERIFIED, nicknameChangeRequired: true }],
  ['PROFILE_INCOMPLETE', FREE, { profileComplete: false }],
  ['SELF_EXCLUDED', FREE, { selfExcludedUntil: Infinity }],
  ['LOCATION_REQUIRED', { mode: 'FFA_4P' }, VERIFIED],
  [undefined, { mode: 'FFA_4P', hasPosition: true }, VERIFIED],
  [undefined, { ...FREE, mode: 'FFA_4P' }, VERIFIED],
])('%s is the answer to %j from a player with %j', async (code, wish, account) => {
  const { newPlayer } = await openLobby();
  expect((await newPlayer(account)).search({ ...PAID, ...wish })).toBe(code);
});

test('who sits at a table, or is asked to one, searches no other', async () => {
  const { clock, newPlayer } = await openLobby();
  const ana = await newPlayer();
  ana.search(FREE, {});
  clock.advance(settings.housePauseMs);
  expect(ana.search(PAID)).toBe('MATCH_PENDING');
  ana.accept();
  clock.advance(settings.proposalMs);
  expect(ana.search(PAID)).toBe('ALREADY_PLAYING');
});

test('rooms that close send away who waits there, and take nobody until they open', async () => {
  const { service, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  bia.search(FREE);
  service.rooms.close('INDIVIDUAL_1V1', 5, 20);
  expect(ana.payloads['queue:error']).toMatchObject({ code: 'ROOM_CLOSED' });
  expect(ana.payloads['rooms:state']).toEqual({
    rooms: [{ mode: 'INDIVIDUAL_1V1', bet_amount: 5, status: 'closed_online', opens_at_online: 20 }],
  });
  expect(ana.search(PAID)).toBe('ROOM_CLOSED');
  service.rooms.close('INDIVIDUAL_1V1', 5, null);
  expect(ana.search(PAID)).toBeUndefined();

  service.rooms.lock(true);
  expect([ana, bia].map(({ payloads }) => payloads['queue:error'].code)).toEqual(
    Array(2).fill('ROOMS_LOCKED'),
  );
  expect(ana.payloads['rooms:global-lock']).toEqual({ locked: true });
  expect(bia.search(FREE)).toBe('ROOMS_LOCKED');
  service.rooms.lock(false);
  expect(bia.search(FREE)).toBeUndefined();
});

test('a search in the background outlives a long absence, another one does not', async () => {
  const { service, clock, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID, { background: true });
  bia.search(PAID, {});
  bia.decline();
  ana.search(PAID, { background: true });
  bia.search({ ...PAID, betAmount: 2 });
  for (const player of [ana, bia]) {
    player.heard.length = 0;
    player.drop();
  }
  clock.advance(settings.searchLifeMs - 1);
  ana.connect();
  bia.connect();
  expect([ana, bia].map(({ id }) => service.queue.find(id)?.wish.betAmount)).toEqual([5, undefined]);
  expect(bia.heard).toContain('queue:sync');
  expect(ana.heard).not.toContain('queue:sync');
});

test('at a table for four the player who was asked for is met before those who wait longer', async () => {
  const { service, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const wish: Wish = { ...FREE, mode: 'FFA_4P' };
  const players = await Promise.all(Array.from({ length: 6 }, () => newPlayer()));
  const [first, second, third, wanted, guest] = players;
  for (const { id } of [first, second, third, wanted]) {
    // Nobody calls them yet.
    service.queue.join(id, wish, { isAtTable: true });
  }
  const search = service.queue.find(wanted.id);
  guest.search(wish, { isAtTable: true, cardSearchId: search?.id });
  expect(guest.rivals()).toEqual([wanted.id, first.id, second.id]);
  expect(service.queue.find(third.id)).not.toBeNull();
});

test('who came to a paid table in vain searches on, and is met again only when that can be seen', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const { queue } = service;
  queue.sendHouse(false);
  const [ana, bia, caio] = await Promise.all([newPlayer(), newPlayer(), newPlayer()]);
  const waitInVain = () => {
    ana.search(PAID);
    bia.search(PAID);
    ana.match()?.enter(ana.id);
    clock.advance(settings.entryWaitMs);
  };
  waitInVain();
  expect(ana.heard).toEqual(['game:found', 'queue:joined', 'match:cancelled']);
  expect(ana.payloads['queue:joined']).toEqual({ afterEntryNoShow: true });
  expect(bia.heard).toEqual(['game:found', 'match:cancelled']);
  expect([ana.balance(), bia.balance(), queue.find(bia.id)]).toEqual([1000, 1000, null]);

  caio.search(PAID);
  clock.advance(settings.queueGraceMs - 1);
  expect(caio.heard).toEqual([]);
  expect(queue.find(ana.id)?.wish).toEqual(PAID);
  clock.advance(settings.queueReturnMs);
  ana.accept();
  expect(ana.rivals()).toEqual([caio.id]);

  ana.match()?.leave(ana.id);
  waitInVain();
  clock.advance(settings.queueGraceMs);
  expect(queue.find(ana.id)).toBeNull();
});

test.each<[string, boolean, string, Wish | null]>([
  ['a free search', true, 'MATCH_STARTED', { ...FREE, mode: 'FFA_4P' }],
  ['a paid search', false, 'PAID_SEARCH', PAID],
  ['no search', false, 'NOT_IN_QUEUE', null],
])('asked for computer players, %s is answered %j with %s', async (_, ok, code, wish) => {
  const { service, newPlayer } = await openLobby();
  const ana = await newPlayer();
  if (wish) ana.search(wish);
  fillWithComputers(service, ana.id);
  expect(ana.payloads['queue:bot-fill']).toMatchObject({ ok, code });
  expect(
    ana
      .match()
      ?.people()
      .filter(({ isBot }) => isBot).length,
  ).toBe(ok ? 3 : undefined);
  expect(ana.heard).toEqual(ok ? ['queue:bot-fill', 'game:found'] : ['queue:bot-fill']);
  if (!ok) return;
  fillWithComputers(service, ana.id);
  expect(ana.heard.slice(2)).toEqual(['queue:bot-fill', 'game:found']);
});

test('a player who can be called is found while the app is hidden or closed, and is called', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  const called = () => service.inbox.read().map(({ text }) => text.split(':')[0]);
  service.push.addPhone('ana', { playerId: ana.id, isRevoked: false });
  const search = () => [ana, bia].forEach((player) => player.search(FREE, { background: player === ana }));

  search();
  expect(called()).toEqual([]);
  ana.decline();
  ana.search(FREE, { background: true });
  service.queue.hide(ana.id);
  bia.search(FREE, { background: false });
  expect(called()).toEqual(['Partida encontrada']);
  ana.decline();

  ana.search(FREE, { background: true });
  ana.drop();
  clock.advance(settings.housePauseMs);
  expect(called()).toHaveLength(2);
  ana.connect();
  ana.accept();
  clock.advance(settings.proposalMs);
  expect(ana.rivals()).toHaveLength(1);
});

type LobbyPlayer = Awaited<ReturnType<Awaited<ReturnType<typeof openLobby>>['newPlayer']>>;

test.each<[string, Wish, (ana: LobbyPlayer, bia: LobbyPlayer) => void]>([
  ['to decline', FREE, (_, bia) => bia.decline()],
  [
    'to stay away from the table',
    PAID,
    (ana, bia) => {
      for (const player of [ana, bia]) player.accept();
      ana.match()?.enter(ana.id);
    },
  ],
  [
    'to leave the table before anybody has come',
    PAID,
    (ana, bia) => {
      for (const player of [ana, bia]) player.accept();
      bia.match()?.leave(bia.id);
    },
  ],
])('whoever turns up only %s does not keep the other from every table', async (_, wish, letDown) => {
  const { clock, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  const meet = () => {
    for (const player of [ana, bia]) player.search(wish, {});
    return ana.proposal() !== null;
  };
  expect(meet()).toBe(true);
  for (let times = 0; times < settings.letdowns.limit; times += 1) {
    letDown(ana, bia);
    clock.advance(settings.entryWaitMs);
    expect(meet()).toBe(times + 1 < settings.letdowns.limit);
  }
  clock.advance(settings.housePauseMs);
  const proposals = [ana, bia].map((player) => player.proposal()?.id);
  expect(proposals).toEqual([expect.any(String), expect.any(String)]);
  expect(proposals[0]).not.toBe(proposals[1]);
  for (const player of [ana, bia]) player.decline();
  clock.advance(settings.letdowns.windowMs);
  expect(meet()).toBe(true);
});

test('whoever has blocked another meets them at no table, and hears of none of theirs', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const [ana, bia, caio] = await Promise.all([newPlayer(), newPlayer(), newPlayer()]);
  service.social.blocks.add(ana.id, bia.id);
  bia.search({ ...FREE, mode: 'FFA_4P' });
  ana.search({ ...FREE, mode: 'FFA_4P' });
  caio.search({ ...FREE, mode: 'FFA_4P' });
  clock.advance(settings.housePauseMs);
  expect(bia.rivals()).toContain(caio.id);
  expect([ana.rivals(), bia.rivals()]).toEqual([
    expect.not.arrayContaining([bia.id]),
    expect.not.arrayContaining([ana.id]),
  ]);
});
