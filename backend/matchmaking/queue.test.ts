import type { AccountChanges } from '../accounts/accounts';
import { HOUSE_PLAYERS } from '../match/housePlayers';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { settings } from '../settings';
import type { Connection } from '../socket/connection';
import { manualClock } from '../testing/manualClock';
import type { Wish } from './wish';

const VERIFIED: AccountChanges = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' };
const PAID: Wish = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: false };
const FREE: Wish = { ...PAID, betAmount: 0 };

async function openService() {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(3));
  const { accounts, ledger, matches, players, queue } = service;

  const newAccount = async (cents: number, given: AccountChanges = VERIFIED) => {
    const { id } = await accounts.add({ name: 'Ana', ...given });
    ledger.book({ playerId: id, purse: 'real', cents, reason: 'opening' }, 'opening');
    return id;
  };
  for (let hired = 0; hired < HOUSE_PLAYERS.length; hired += 1)
    matches.hire(accounts.find(await newAccount(10_000))!);

  /** A player who is connected, and writes down what is said about the queue. */
  const newPlayer = async (given?: AccountChanges) => {
    const id = await newAccount(1000, given);
    const heard: string[] = [];
    let drop = () => undefined as void;
    const connect = () => {
      players.add({
        playerId: id,
        send: (event: string) => void (/^(queue|game:found)/.test(event) && heard.push(event)),
        onClosed: (react: () => void) => (drop = react),
      } as unknown as Connection);
      queue.welcome(id);
    };
    connect();
    return {
      id,
      heard,
      connect,
      drop: () => {
        drop();
        queue.miss(id);
      },
      search: (wish: Wish) => {
        const refusal = queue.join(id, wish);
        queue.meet(id);
        return refusal?.code;
      },
      rivals: () => {
        const match = matches.find(matches.activeGame(id)?.id, id);
        return match?.people().flatMap((other) => (other.id === id ? [] : other.id));
      },
      balance: () => ledger.balanceCents(id, 'real'),
    };
  };
  return { service, clock, newPlayer };
}

test('people with the same wish meet at once, the others play with the house after a pause', async () => {
  const { clock, newPlayer } = await openService();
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
  const { clock, newPlayer } = await openService();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search({ ...FREE, mode: 'FFA_4P' });
  bia.search({ ...FREE, mode: 'FFA_4P' });
  expect(ana.rivals()).toBeUndefined();
  clock.advance(settings.housePauseMs);
  expect(ana.rivals()).toHaveLength(3);
  expect(ana.rivals()).toContain(bia.id);
});

test('without the house a search goes on until somebody comes, or ends in time', async () => {
  const { service, clock, newPlayer } = await openService();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  clock.advance(settings.searchLifeMs);
  expect(ana.heard).toEqual(['queue:expired']);

  bia.search(PAID);
  clock.advance(settings.housePauseMs);
  expect(bia.heard).toEqual([]);
  service.queue.sendHouse(true);
  clock.advance(settings.housePauseMs);
  expect(bia.heard).toEqual(['game:found']);
});

test('who loses the line keeps the place for a while, and sits down only when back', async () => {
  const { clock, newPlayer } = await openService();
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
  expect(caio.heard).toEqual([]);
});

test('a search that was given up without a line ends on the next one, before anybody is seated', async () => {
  const { service, clock, newPlayer } = await openService();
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
  const { service, clock, newPlayer } = await openService();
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
  const { service, clock, newPlayer } = await openService();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  ana.search(PAID);
  service.ledger.book({ playerId: ana.id, purse: 'real', cents: -900, reason: 'withdrawal' }, 'gone');
  bia.search(PAID);
  expect([ana.heard, bia.heard]).toEqual([['queue:error'], []]);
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
  ['SELF_EXCLUDED', FREE, { selfExclusionRestricted: true }],
])('%s is the answer to %j from a player with %j', async (code, wish, account) => {
  const { newPlayer } = await openService();
  expect((await newPlayer(account)).search({ ...PAID, ...wish })).toBe(code);
});

test('who sits at a table searches no other one', async () => {
  const { clock, newPlayer } = await openService();
  const ana = await newPlayer();
  ana.search(FREE);
  clock.advance(settings.housePauseMs);
  expect(ana.search(PAID)).toBe('ALREADY_PLAYING');
});
