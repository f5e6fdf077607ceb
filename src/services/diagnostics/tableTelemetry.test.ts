/*
 * Drives the event recorder with a fake clock and a mocked storage, and judges it mainly by the
 * JSON text that was last written. The recorder keeps its state in module variables, so a fresh
 * copy is loaded before each test; the types are imported statically, the modules themselves are
 * not. Between them the tests cover what an event inherits from its game, when writes happen, and
 * what limits and failures do.
 */
import type { TableConnectionTrace, TableEvent } from './tableTelemetry';

const START = Date.parse('2027-01-01T12:00:00Z');
const GAME = '0b7f2c1e-1111-4222-8333-444455556666';
const OTHER_GAME = '0b7f2c1e-1111-4222-8333-444455557777';

let telemetry: typeof import('./tableTelemetry');
let signals: typeof import('../../store/gameIdSignals');
let store: jest.Mock;

const written = (): TableConnectionTrace => JSON.parse(store.mock.lastCall[1]);
const lastEvent = (): TableEvent | undefined => written().events.at(-1);

beforeEach(() => {
  // The clock must be set before the module loads, because the launch time in the storage key is
  // read at that moment.
  jest.useFakeTimers({ now: START });
  jest.resetModules();
  telemetry = require('./tableTelemetry');
  // Required after the reset like the recorder, so that both use the same copy of the signals; a
  // static import would set the game ids in another one.
  signals = require('../../store/gameIdSignals');
  store = require('@react-native-async-storage/async-storage').setItem;
  store.mockClear();
});

afterEach(() => jest.useRealTimers());

test('notes an event of the open table under the key of this launch', async () => {
  // Both signals hold a game here; the expected event shows that the open table wins over the
  // active match.
  signals.setActiveMatchGameId(OTHER_GAME);
  signals.setOpenTableGameId(GAME);
  telemetry.updateTableTransport('polling');
  await telemetry.recordTableEvent('socket_disconnect', { disconnectReason: 'the cat' });
  const { tableSessionId } = telemetry;
  expect(store.mock.lastCall[0]).toBe(`@pedravox/table-connection/${START}/${tableSessionId}`);
  expect(written()).toMatchObject({
    sessionId: tableSessionId,
    startedAt: START,
    clientVersion: { platform: 'android' },
  });
  expect(written().events).toEqual([
    expect.objectContaining({
      event: 'socket_disconnect',
      index: 1,
      at: START,
      gameId: GAME,
      transport: 'polling',
      disconnectReason: 'other',
    }),
  ]);
});

test('without a real game only a reload is worth a note', async () => {
  await telemetry.recordTableEvent('reconnect_attempt');
  // The given id has no UUID form, so the event is dropped before it is listed and nothing is
  // written.
  await telemetry.recordTableEvent('table_render_error', { gameId: 'demo-1' });
  expect(store).not.toHaveBeenCalled();
  await telemetry.persistReloadRequested('app_boundary');
  expect(written().events).toEqual([
    expect.objectContaining({ event: 'reload_requested', source: 'app_boundary' }),
  ]);
  expect(lastEvent()).not.toHaveProperty('gameId');
});

test('carries round, sequence number and attempts along within one game', async () => {
  const record = async (...event: Parameters<typeof telemetry.recordTableEvent>) => {
    void telemetry.recordTableEvent(...event);
    // State events may wait for a spaced write, so 5 s pass before the last stored event is read.
    await jest.advanceTimersByTimeAsync(5000);
    const { round, seq, reconnectAttempts } = lastEvent() ?? {};
    return [round, seq, reconnectAttempts];
  };
  const gameId = GAME;
  expect(await record('state_applied', { gameId, round: 2, seq: 7 })).toEqual([2, 7, 0]);
  expect(await record('reconnect_attempt', { gameId })).toEqual([2, 7, 1]);
  // A received snapshot shows its own round 3 and no sequence number, although 7 is remembered;
  // the remembered round stays 2.
  expect(await record('state_received', { gameId, round: 3 })).toEqual([3, undefined, 1]);
  // The event keeps its own round 1, but the remembered round stays at the higher 2, as the next
  // line shows. The sequence number -1 is invalid, so the known 7 stands in.
  expect(await record('round_ended', { gameId, round: 1, seq: -1 })).toEqual([1, 7, 1]);
  expect(await record('reconnect_attempt', { gameId })).toEqual([2, 7, 2]);
  // An applied state replaces both numbers: 1.5 is no valid count, so the 7 is forgotten and not
  // carried on.
  expect(await record('state_applied', { gameId, round: 3, seq: 1.5 })).toEqual([3, undefined, 2]);
  expect(await record('connection_probe_failed', { gameId })).toEqual([3, undefined, 2]);
  // Another game starts with nothing remembered, and this attempt is its first.
  expect(await record('reconnect_attempt', { gameId: OTHER_GAME })).toEqual([undefined, undefined, 1]);
});

test('writes snapshots at most every 5 s, everything else at once', async () => {
  signals.setOpenTableGameId(GAME);
  // Written at once, which starts the 5 s during which snapshots have to wait.
  await telemetry.recordTableEvent('round_ended');
  for (let seq = 1; seq <= 10; seq += 1) {
    await telemetry.recordTableEvent('state_applied', { seq });
    // Ten steps of 400 ms make 4 s, still inside the spacing, so the count stays at one write. One
    // more second completes the 5 s, and a single write then carries all ten snapshots.
    await jest.advanceTimersByTimeAsync(400);
  }
  expect(store).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1000);
  expect(store).toHaveBeenCalledTimes(2);
  expect(lastEvent()).toMatchObject({ seq: 10 });
  // A long quiet time adds no write, since nothing new was recorded.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(store).toHaveBeenCalledTimes(2);
  await telemetry.recordTableEvent('reconnect_attempt');
  expect(store).toHaveBeenCalledTimes(3);
});

test('what is recorded during a write goes into one more', async () => {
  signals.setOpenTableGameId(GAME);
  let finishFirst = () => {};
  // Holds the first write open until the test itself resolves it.
  store.mockReturnValueOnce(new Promise<void>((resolve) => (finishFirst = resolve)));
  void telemetry.recordTableEvent('reconnect_attempt');
  // Lets the first write begin. Events recorded in the same turn share a write, so without this
  // step the next two would join the first one.
  await jest.advanceTimersByTimeAsync(0);
  void telemetry.recordTableEvent('reconnect_attempt');
  const last = telemetry.recordTableEvent('socket_disconnect');
  await jest.advanceTimersByTimeAsync(0);
  expect(store).toHaveBeenCalledTimes(1);
  finishFirst();
  await last;
  expect(store).toHaveBeenCalledTimes(2);
  // The second write holds all three events, because each write stores the whole list.
  expect(written().events).toHaveLength(3);
});

test('a failed write is made good by the next one', async () => {
  signals.setOpenTableGameId(GAME);
  // The recording promise must still resolve, or the next await would throw. The event stays in
  // memory and goes out with the second write.
  store.mockRejectedValueOnce(new Error('disk full'));
  await telemetry.recordTableEvent('reconnect_attempt');
  await telemetry.recordTableEvent('reconnect_attempt');
  expect(written().events).toHaveLength(2);
});

test('keeps the 48 newest events', async () => {
  signals.setOpenTableGameId(GAME);
  // All 49 are recorded without a pause and therefore share one write.
  for (let count = 0; count < 49; count += 1) void telemetry.recordTableEvent('reconnect_attempt');
  await jest.advanceTimersByTimeAsync(0);
  expect(store).toHaveBeenCalledTimes(1);
  // Event 1 has been pushed out, so the indexes run from 2 to 49.
  expect(written().events.map(({ index }) => index)).toEqual(Array.from({ length: 48 }, (_, at) => at + 2));
});

test('one source of callback errors is heard every 15 s', async () => {
  signals.setOpenTableGameId(GAME);
  const fail = (source: string) => telemetry.recordTableEvent('table_callback_error', { source });
  await fail('timer');
  await fail('sound');
  // Moves only the date. One millisecond short of 15 s the timer error is still refused; at
  // exactly 15 s it is heard. The sound error has its own spacing and gets through at time 0.
  jest.setSystemTime(START + 14_999);
  await fail('timer');
  jest.setSystemTime(START + 15_000);
  await fail('timer');
  expect(written().events.map(({ source, at }) => [source, at - START])).toEqual([
    ['timer', 0],
    ['sound', 0],
    ['timer', 15_000],
  ]);
});

test('a storage that hangs holds a reload up for 200 ms', async () => {
  // This write never settles, so only the time limit can end the wait.
  store.mockReturnValueOnce(new Promise(() => {}));
  const done = jest.fn();
  void telemetry.persistReloadRequested('ota').then(done);
  await jest.advanceTimersByTimeAsync(199);
  expect(done).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(done).toHaveBeenCalled();
});
