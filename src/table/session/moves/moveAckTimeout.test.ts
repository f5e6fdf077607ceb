/*
 * Checks the trial that follows an unanswered move: a sync request goes out, and either a sign of
 * life ends the trial or silence leads to a forced reconnect. The clock is faked once for the
 * whole run, because the time of the last forced reconnect is shared by all trials and outlives
 * each test.
 */
import { openWire } from '../../../../tests/helpers/openWire';
import { handleGameMoveAckTimeout } from './moveAckTimeout';

const COOLDOWN_MS = 30_000;
const PROBE_MS = 4000;
const LONGEST_DELAY_MS = 3000;

let wire: ReturnType<typeof openWire>;
let heard: string[];
let reconnects: number;

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

beforeEach(() => {
  // Moves past the cooldown that a reconnect in the test before may have started.
  jest.advanceTimersByTime(COOLDOWN_MS);
  // Gives the longest delay: 0.9999999 × 3001 is just under 3001 and rounds down to 3000.
  jest.spyOn(Math, 'random').mockReturnValue(0.9999999);
  wire = openWire();
  heard = [];
  reconnects = 0;
  wire.socket.connect = () => {
    reconnects += 1;
    return wire.socket;
  };
});

afterEach(() => jest.restoreAllMocks());

const look = () =>
  handleGameMoveAckTimeout({
    socket: wire.socket,
    gameId: 'g1',
    onProbeAlive: () => heard.push('alive'),
    onReconnect: () => heard.push('reconnecting'),
  });

test.each([
  ['an acknowledgement', () => wire.sent[0].answer()],
  ['a state of this game', () => wire.say('game:state', { gameId: 'g1' })],
  ['a state without a name', () => wire.say('game:state', {})],
  ['an error', () => wire.say('game:error', { message: 'Game not active' })],
])('%s shows that the connection lives, once', (_, answer) => {
  look();
  expect(wire.sent).toMatchObject([{ name: 'game:sync_request', payload: { gameId: 'g1' } }]);
  answer();
  answer();
  wire.say('game:state', { gameId: 'g1' });
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual(['alive']);
  expect(reconnects).toBe(0);
});

test('a silent connection is replaced, though not twice within the half minute', () => {
  look();
  // A state of another game is no sign of life for this one.
  wire.say('game:state', { gameId: 'another' });
  // 4000 ms of probing and 3000 ms of delay: still silent at 6999, replaced at 7000.
  jest.advanceTimersByTime(PROBE_MS + LONGEST_DELAY_MS - 1);
  expect(heard).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(heard).toEqual(['reconnecting']);
  expect(wire.socket.connected).toBe(false);
  expect(reconnects).toBe(1);

  wire = openWire();
  look();
  // This probe fails 4000 ms after the reconnect, within the cooldown, so its trial ends without a
  // callback. The next one fails after 33,999 ms and may reconnect.
  jest.advanceTimersByTime(COOLDOWN_MS - 1);
  expect(heard).toHaveLength(1);
  look();
  jest.advanceTimersByTime(PROBE_MS + LONGEST_DELAY_MS);
  expect(heard).toEqual(['reconnecting', 'reconnecting']);
});

test('a late sign of life saves the connection', () => {
  look();
  // The probe has already failed here; the state arrives in the last millisecond of the delay and
  // still cancels the reconnect.
  jest.advanceTimersByTime(PROBE_MS + LONGEST_DELAY_MS - 1);
  wire.say('game:state', { gameId: 'g1' });
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual(['alive']);
  expect(wire.socket.connected).toBe(true);
});

test.each([
  ['had dropped before', 0, () => wire.drop()],
  ['drops during the trial', PROBE_MS / 2, () => wire.drop()],
  ['drops before it is replaced', PROBE_MS + 1, () => wire.drop()],
])('a connection that %s is left to come back by itself', (_, afterMs, drop) => {
  if (afterMs === 0) drop();
  look();
  jest.advanceTimersByTime(afterMs);
  drop();
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual([]);
  expect(reconnects).toBe(0);
});

// Covers both stages: 0 ms while the probe is out, 4001 ms while the reconnect waits for its
// delay.
test.each([0, PROBE_MS + 1])('cancelled after %i ms it does nothing more', (afterMs) => {
  const trial = look();
  jest.advanceTimersByTime(afterMs);
  trial.cancel();
  wire.sent[0].answer();
  wire.say('game:error');
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual([]);
  expect(reconnects).toBe(0);
});
