/*
 * Runs the request for a computer match against a fake wire and fake time. Before each test a free
 * search is begun but not yet admitted, so a test chooses when the server says queue:joined. The
 * helpers then accept the offer, play the server's events and move the clock, and the checks read
 * the bot phase, the requests sent and the toasts shown.
 */
import { openWire } from '../../../tests/helpers/openWire';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useToastStore } from '../../store/toast.store';
import { cancelQueueSearch, currentSearch, endSearch } from '../searchControl';
import { acceptAiOffer } from './botFill';
import { handleJoinRoom } from './joinQueue';
import { followQueue } from './queueEvents';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), delete: jest.fn() } }));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const FREE = { mode: 'INDIVIDUAL_1V1', betAmount: 0 } as const;
/**
 * These three repeat the private timeouts of botFill.ts and must change along with them.
 */
const ADMISSION_MS = 8000;
const REPLY_MS = 20_000;
const MATCH_MS = 45_000;

let wire: ReturnType<typeof openWire>;
let stop: () => void;

beforeEach(async () => {
  // setImmediate stays real because settle relies on it to let pending promises finish while the
  // clock stands still.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.mocked(api.get).mockResolvedValue({ data: {} } as never);
  wire = openWire();
  assignSocket(wire.socket);
  useToastStore.setState({ toasts: [] });
  stop = followQueue();
  await handleJoinRoom(FREE);
});

afterEach(() => {
  endSearch();
  stop();
  disconnectSocket();
});

const settle = () => new Promise((resolve) => setImmediate(resolve));
const pass = async (ms: number) => {
  await jest.advanceTimersByTimeAsync(ms);
  await settle();
};
const accept = async () => {
  // Not awaited: before admission the promise stays open until the server answers or the time runs
  // out, which the test has yet to bring about.
  void acceptAiOffer();
  await settle();
};
const hear = async (event: string, payload?: object) => {
  wire.say(event, payload);
  await settle();
};
const requests = () => wire.sent.filter(({ name }) => name === 'queue:fill-with-bot').length;
const phase = () => currentSearch()?.botPhase;
const told = () => useToastStore.getState().toasts.map(({ message }) => message);

// The second accept finds the phase already at requesting and returns. The first one holds its
// message back until queue:joined, hence 0 requests and then 1.
test('the computer is asked for once, as soon as the server has the player in its queue', async () => {
  await accept();
  await accept();
  expect([phase(), requests()]).toEqual(['requesting', 0]);
  await hear('queue:joined');
  expect(requests()).toBe(1);
});

test('who does not get into the queue may ask again', async () => {
  await accept();
  await pass(ADMISSION_MS);
  expect([phase(), requests(), told()]).toEqual([
    'waiting_human',
    0,
    ['Ainda não entramos na fila. Toque em tentar novamente ou aguarde.'],
  ]);
});

// The refusal leaves an error on the free search, so accepting goes through retryJoin before the
// computer is asked for.
test('the offer tries again what the server has refused', async () => {
  await hear('queue:error', { message: 'Espere.' });
  await accept();
  await hear('queue:joined');
  expect([phase(), requests()]).toEqual(['requesting', 1]);
});

// An ok counts without a code too. A refusal returns to waiting_human with the server's message,
// or with a default text when there is none.
test.each([
  [{ ok: true }, 'preparing', []],
  [{ ok: true, code: 'ALREADY_REQUESTED' }, 'preparing', []],
  [{ ok: false, code: 'STILL_WAITING', message: 'Espere.' }, 'waiting_human', ['Espere.']],
  [{ ok: false }, 'waiting_human', ['Não foi possível jogar contra a IA agora.']],
])('the answer %j leads to %s', async (answer, next, words) => {
  await hear('queue:joined');
  await accept();
  await hear('queue:bot-fill', answer);
  expect([phase(), told()]).toEqual([next, words]);
});

// Once the phase is preparing, a refusal only shows its message; the phase and the wait for the
// match stay as they are.
test('a refusal of a match that is being made is told', async () => {
  await hear('queue:joined');
  await accept();
  await hear('queue:bot-fill', { ok: true });
  await hear('queue:bot-fill', { ok: false, code: 'STILL_WAITING', message: 'Espere.' });
  expect([phase(), told()]).toEqual(['preparing', ['Espere.']]);
});

test('neither the answer nor the match is waited for without end', async () => {
  await hear('queue:joined');
  await accept();
  await pass(REPLY_MS);
  expect([phase(), told()]).toEqual([
    'waiting_human',
    ['A solicitação contra a IA demorou demais. Tente novamente.'],
  ]);
  await accept();
  await hear('queue:bot-fill', { ok: true });
  // One millisecond before the limit the phase still holds, which pins the timeout to exactly 45
  // seconds.
  await pass(MATCH_MS - 1);
  expect(phase()).toBe('preparing');
  await pass(1);
  expect(phase()).toBe('waiting_human');
  expect(told()).toEqual([expect.stringContaining('demorou mais que o esperado')]);
});

// The first request's timer is due at 20 s and the second request starts at 19 s. The old timer
// fires one second into the second request and must do nothing; the second has until 39 s.
test('a request has its own time, however long ago the one before was refused', async () => {
  await hear('queue:joined');
  await accept();
  await hear('queue:bot-fill', { ok: false, code: 'STILL_WAITING' });
  await pass(REPLY_MS - 1000);
  await accept();
  await pass(REPLY_MS - 1);
  expect(phase()).toBe('requesting');
  await pass(1);
  expect(phase()).toBe('waiting_human');
});

// The request count covers the whole test: 1 if the message went out before the cancel, 0 if it
// was still waiting for admission. Neither the old wait nor the old timer may touch the new search
// or show a toast.
test.each([
  ['before the admission', false],
  ['without an answer', true],
])('a request that is cancelled %s is nothing to the next search', async (_, isAdmitted) => {
  if (isAdmitted) await hear('queue:joined');
  await accept();
  cancelQueueSearch();
  await handleJoinRoom(FREE);
  await hear('queue:joined');
  await pass(REPLY_MS);
  expect([phase(), requests(), told()]).toEqual(['waiting_human', Number(isAdmitted), []]);
});
