/*
 * Tests joining, cancelling and restoring a search against a fake wire and a mocked api. The
 * variables entry and game stand for what the server holds: a test sets them, the mocked get
 * returns them, and the mocked delete clears the entry. Events spoken over the wire reach the code
 * through followQueue, while syncSearch looks at the entry directly. The checks compare the
 * client's search with that server state, the messages sent and the toasts.
 */
import { openWire } from '../../../tests/helpers/openWire';
import { openRoute } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import {
  clearProfileIncompletePromptPending,
  isProfileIncompletePromptPending,
} from '../../services/profilePrompt';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { lobby } from '../lobby.store';
import { useRoomsLockStore } from '../roomsLock.store';
import { cancelQueueSearch, currentSearch, endSearch } from '../searchControl';
import { handleJoinRoom, retryJoin } from './joinQueue';
import { followQueue } from './queueEvents';
import { syncSearch } from './syncSearch';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), delete: jest.fn() } }));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
// Reports a ready navigator on 'Main', so code that leads to another screen calls the mocked
// openRoute, where hasOpened can find it.
jest.mock('../../navigation/navigationRef', () => ({
  navigationRef: { isReady: () => true },
  currentRouteName: () => 'Main',
  routeExists: () => true,
  openRoute: jest.fn(() => true),
}));

const FREE = { mode: 'INDIVIDUAL_1V1', betAmount: 0 } as const;
const PAID = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: false } as const;
/**
 * Repeats the watchdog time of joinQueue.ts, which is not exported.
 */
const ANSWER_MS = 60_000;

let wire: ReturnType<typeof openWire>;
let stop: () => void;
/** The player's place in the server's queue. */
let entry: object | null;
/** Their game, as the server has it. */
let game: object | null;

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  entry = null;
  game = null;
  jest
    .mocked(api.get)
    .mockImplementation(
      async (path) => ({ data: path === '/game/active' ? { game } : { queue: entry } }) as never,
    );
  // A successful cancel empties the server's queue. A test that rejects this call once leaves the
  // entry in place, as when the request is lost.
  jest.mocked(api.delete).mockImplementation(async () => (entry = null) as never);
  wire = openWire();
  assignSocket(wire.socket);
  useAuthStore.setState({ user: { id: 'ana' } });
  useToastStore.setState({ toasts: [] });
  stop = followQueue();
});

afterEach(() => {
  endSearch();
  stop();
  disconnectSocket();
});

/**
 * Runs on the real setImmediate, so promise chains finish without moving the fake clock.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const pass = async (ms: number) => {
  await jest.advanceTimersByTimeAsync(ms);
  await settle();
};
const hear = async (event: string, payload?: object) => {
  wire.say(event, payload);
  await settle();
};
const joins = () => wire.sent.filter(({ name }) => name === 'queue:join').length;
const told = () => useToastStore.getState().toasts.map(({ message }) => message);
const hasOpened = (route: string) => jest.mocked(openRoute).mock.calls.some(([name]) => name === route);

test('a free search without an answer says so after a minute, and may be tried again', async () => {
  await handleJoinRoom(FREE);
  await pass(ANSWER_MS - 1);
  expect(currentSearch()?.error).toBeNull();
  await pass(1);
  expect(currentSearch()?.error).toBe('Não foi possível entrar na fila. Tente novamente.');

  await retryJoin();
  expect([joins(), currentSearch()?.error]).toEqual([2, null]);
  await hear('queue:joined');
  // Waits out the watchdog of the second attempt as well: it finds the search admitted and leaves
  // it without an error.
  await pass(ANSWER_MS);
  expect(currentSearch()).toMatchObject({ isAdmitted: true, error: null });
});

// The queue holds no entry, so the watchdog cancels. Unlike a free search, a paid one is not left
// open with an error to retry.
test('a paid search without an answer ends after a minute, on the server too', async () => {
  await handleJoinRoom(PAID);
  await pass(ANSWER_MS);
  expect(currentSearch()).toBeNull();
  expect(told()).toEqual(['Não foi possível entrar na fila. Tente novamente.']);
  expect(api.delete).toHaveBeenCalledWith('/game/queue/me');
});

// The entry appears on the server but no queue:joined is heard. After a minute the watchdog looks
// there and restores the search, whose start becomes the server's joinedAt, 300 ms after the
// client's time.
test.each([FREE, PAID])('a search whose answer was lost goes on: %j', async (wanted) => {
  await handleJoinRoom(wanted);
  const joinedAt = Date.now() + 300;
  entry = { ...wanted, joinedAt };
  await pass(ANSWER_MS);
  expect(currentSearch()).toMatchObject({ isAdmitted: true, error: null, startedAt: joinedAt });
  expect(told()).toEqual([]);
});

// Each code has its own way on: a lock, a screen, a question or a pending prompt. Only the two
// that open KYC also show the server's message.
test.each<[string, () => boolean, string[]]>([
  ['ROOMS_LOCKED', () => useRoomsLockStore.getState().locked, []],
  ['NICKNAME_CHANGE_REQUIRED', () => hasOpened('NicknameChange'), []],
  ['EMAIL_VERIFICATION_REQUIRED', () => lobby().asksForEmail, []],
  ['PROFILE_INCOMPLETE', isProfileIncompletePromptPending, []],
  ['KYC_REQUIRED', () => hasOpened('KYC'), ['Não pode.']],
  ['CPF_REQUIRED', () => hasOpened('KYC'), ['Não pode.']],
])('the refusal %s ends the search and leads on', async (code, hasLedOn, words) => {
  await handleJoinRoom(FREE);
  expect(hasLedOn()).toBe(false);
  await hear('queue:error', { code, message: 'Não pode.' });
  expect([currentSearch(), hasLedOn(), told()]).toEqual([null, true, words]);
  // The pending prompt is kept outside the search, so endSearch in afterEach is not relied on to
  // clear it.
  clearProfileIncompletePromptPending();
});

test('any other refusal stays with a free search, and ends a paid one with a word', async () => {
  await handleJoinRoom(FREE);
  await hear('queue:error', { code: 'OTHER', message: 'Espere.' });
  // The watchdog treats the error as an answer, so after a minute "Espere." is still there and not
  // replaced by its own text.
  await pass(ANSWER_MS);
  expect([currentSearch()?.error, told()]).toEqual(['Espere.', []]);
  endSearch();
  await handleJoinRoom(PAID);
  await hear('queue:error', { message: 'Saldo insuficiente.' });
  expect([currentSearch(), told()]).toEqual([null, ['Saldo insuficiente.']]);
});

// The refusal has no code and names no game; the id g1 can come only from the mocked /game/active.
// The game is set after the join, so that it is found on the refusal.
test.each([FREE, PAID])('who is refused for a game that goes on is led to it: %j', async (wanted) => {
  await handleJoinRoom(wanted);
  game = { id: 'g1', status: 'PLAYING' };
  await hear('queue:error', { message: 'Você já está em uma partida.' });
  expect(currentSearch()).toBeNull();
  expect(openRoute).toHaveBeenCalledWith('Game', { gameId: 'g1' });
});

test('a search that the server gives up ends with its word', async () => {
  await handleJoinRoom(FREE);
  await hear('queue:joined');
  await hear('queue:expired', { message: 'Ninguém apareceu.' });
  expect([currentSearch(), told()]).toEqual([null, ['Ninguém apareceu.']]);
});

// The first delete fails, so the entry remains. syncSearch sends the delete again before it reads
// the queue; otherwise it would find the paid entry and bring back a search the player had
// cancelled.
test('a cancel that the server has not heard is repeated before the next look at its queue', async () => {
  await handleJoinRoom(PAID);
  await hear('queue:joined');
  entry = PAID;
  jest.mocked(api.delete).mockRejectedValueOnce(new Error('Network Error'));
  cancelQueueSearch();
  await settle();
  await syncSearch();
  expect([entry, currentSearch()]).toEqual([null, null]);
});

// The delete is held open by hand. Until leave is called the count stays at 1, the paid join,
// because a late cancel could otherwise remove the new place too.
test('a new search waits for the cancel of the one before', async () => {
  await handleJoinRoom(PAID);
  let leave = () => {};
  jest
    .mocked(api.delete)
    .mockReturnValueOnce(new Promise<never>((resolve) => (leave = resolve as () => void)));
  cancelQueueSearch();
  const next = handleJoinRoom(FREE);
  await settle();
  expect(joins()).toBe(1);
  leave();
  await next;
  expect(wire.sent.map(({ name }) => name)).toEqual(['queue:join', 'queue:leave', 'queue:join']);
});

// Joining drops the leave still owed from the failed cancel. If it did not, syncSearch would
// repeat the delete and empty the entry of the new search.
test('a new search takes the place of a cancel that never arrived', async () => {
  await handleJoinRoom(PAID);
  jest.mocked(api.delete).mockRejectedValueOnce(new Error('Network Error'));
  cancelQueueSearch();
  await handleJoinRoom(FREE);
  await hear('queue:joined');
  entry = FREE;
  await syncSearch();
  expect(entry).toBe(FREE);
  expect(currentSearch()).toMatchObject({ params: FREE, isAdmitted: true });
});

// The server holds a place at the table for 5 while the client searches for 0. An admitted search
// takes over the server's table and sends nothing more. One not yet admitted keeps its own table
// and sends its join again, making 2.
test.each([
  ['is shown in place of one that was admitted', true, 5],
  ['gives way to one that was only asked for', false, 0],
])('a place at another table %s', async (_, isAdmitted, betAmount) => {
  await handleJoinRoom(FREE);
  if (isAdmitted) await hear('queue:joined');
  entry = PAID;
  await syncSearch();
  expect(currentSearch()).toMatchObject({ params: { betAmount }, isAdmitted });
  expect(joins()).toBe(isAdmitted ? 1 : 2);
});

// The owed leave belongs to ana. After the change of user, syncSearch must not repeat it against
// bia's entry, but show that entry as her search.
test("a cancel that was not heard is not the next player's", async () => {
  await handleJoinRoom(PAID);
  jest.mocked(api.delete).mockRejectedValueOnce(new Error('Network Error'));
  cancelQueueSearch();
  await settle();
  // The line itself may still be up.
  expect(wire.sent.at(-1)?.name).toBe('queue:leave');
  useAuthStore.setState({ user: { id: 'bia' } });
  entry = FREE;
  await syncSearch();
  expect(currentSearch()?.params).toEqual(FREE);
});

// The last request made by this client was for the paid table, but that search is over. retryJoin
// therefore takes the table from the restored search, and the last join carries the free one.
test('a search found on the server is tried again for its own table, not for one of before', async () => {
  await handleJoinRoom(PAID);
  cancelQueueSearch();
  await settle();
  entry = FREE;
  await syncSearch();
  await hear('queue:error', { message: 'Tente de novo.' });
  await retryJoin();
  const last = wire.sent.filter(({ name }) => name === 'queue:join').at(-1);
  expect(last?.payload).toMatchObject(FREE);
});
