/*
 * Runs the liveness probes on a fake socket with an open table and fake time, from the tick to the
 * forced reconnect. Each test begins with a fresh connection at time 0, so ticks fall at 8 s, 16 s
 * and so on, and an unanswered probe fails 7 s after its tick.
 */
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { setOpenTableGameId } from '../../store/gameIdSignals';
import { disconnectSocket } from '../socket';
import { bindSocketEvents } from './socketEvents';
import { assignSocket } from './socketState';

jest.mock('./socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const TICK_MS = 8000;
const WAIT_MS = 7000;

let line: FakeSocket;
let reconnects: number;

beforeEach(() => {
  jest.useFakeTimers();
  line = new FakeSocket();
  reconnects = 0;
  line.onConnectCall = () => (reconnects += 1);
  bindSocketEvents(line.asSocket());
  assignSocket(line.asSocket());
  line.open();
  setOpenTableGameId('game-1');
});

afterEach(() => {
  setOpenTableGameId(null);
  disconnectSocket();
  jest.useRealTimers();
});

const announcePings = () => line.emit('conn:capabilities', { pingAck: true });
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

test.each([
  ['announced it', announcePings],
  ['once did', () => pass(TICK_MS)],
])('two probes without an answer replace the line of a server that %s', async (_, makeKnown) => {
  await makeKnown();
  line.answersPings = false;
  // Counted from here, the second probe starts at 16 s and fails at 23 s; this stops 1 ms before.
  await pass(2 * TICK_MS + WAIT_MS - 1);
  expect(reconnects).toBe(0);
  await pass(1);
  expect(line.connected).toBe(false);
  // The recovery runs from a timer of its own, with no delay on the first attempt, so the connect
  // comes one step after the drop.
  await pass(1);
  expect(reconnects).toBe(1);
});

// Without an announcement or an earlier answer, failures are not counted at all, however many
// probes go out.
test('a server that never answered a ping keeps its line', async () => {
  line.answersPings = false;
  await pass(10 * TICK_MS);
  expect(line.pings).toBe(10);
  expect(line.connected).toBe(true);
});

test('anything that arrives sets the count back', async () => {
  announcePings();
  line.answersPings = false;
  await pass(TICK_MS + WAIT_MS);
  // Clears the failure of 15 s. The probe of 16 s then counts as the first again at 23 s, and only
  // the one that fails at 31 s drops the line.
  line.io.engine.emit('packet', { type: 'ping' });
  await pass(TICK_MS);
  expect(line.connected).toBe(true);
  await pass(TICK_MS);
  expect(line.connected).toBe(false);
});

test('an answer that outlived its connection says nothing of the next one', async () => {
  announcePings();
  line.answersPings = false;
  await pass(TICK_MS + WAIT_MS);
  // Reaches 16 s, where the second probe starts; its time runs out at 23 s, in the next
  // connection, whose generation differs.
  await pass(TICK_MS - WAIT_MS);
  line.drop('transport close');
  line.open();
  announcePings();
  await pass(WAIT_MS);
  expect(line.connected).toBe(true);
});

test('ticks that come a little early or late all probe', async () => {
  const start = Date.now();
  // After the tick that is 400 ms late, the next one comes 7,600 ms later: under the interval, but
  // above the 7,000 ms that the tolerance leaves.
  const inaccuraciesMs = [0, -4, 400, 0, 3, -2];
  for (const [index, inaccuracyMs] of inaccuraciesMs.entries()) {
    await pass(TICK_MS - 1);
    // Moves the clock without firing timers, so the tick in the next millisecond reads exactly the
    // inaccurate time.
    jest.setSystemTime(start + (index + 1) * TICK_MS + inaccuracyMs - 1);
    await pass(1);
  }
  expect(line.pings).toBe(inaccuraciesMs.length);
});

test('a closed table is not probed', async () => {
  setOpenTableGameId(null);
  await pass(10 * TICK_MS);
  expect(line.pings).toBe(0);
});
