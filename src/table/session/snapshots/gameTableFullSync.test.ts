/*
 * Drives createGameTableFullSync with a simulated socket and a faked clock, and counts two things:
 * the requests sent and the connection failures reported. The first tests cover the queue, where
 * one request is in flight and the other reasons wait for an answer, a timeout or a new
 * connection. The later ones cover the two watches, which ask by themselves when a state is
 * overdue, and the end of it all on dispose.
 */
import { openWire } from '../../../../tests/helpers/openWire';
import { useGameStore } from '../../../store/game.store';
import { createGameTableFullSync, type GameTableFullSync } from './gameTableFullSync';

/**
 * As long as a request waits for its answer before the next one may go.
 */
const ANSWER_MS = 5000;
const NOW = Date.parse('2027-01-01T12:00:00Z');

let wire: ReturnType<typeof openWire>;
let sync: GameTableFullSync;
let failures: number;

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  wire = openWire();
  failures = 0;
  sync = createGameTableFullSync({
    gameId: 'g1',
    getSocket: () => wire.socket,
    onConnectionFailure: () => (failures += 1),
  });
});

afterEach(() => jest.useRealTimers());

const answerAll = () => {
  // The length is read anew on each pass, because an answer may send the next waiting request,
  // which then gets answered too. Answering an old request again does nothing.
  for (let index = 0; index < wire.sent.length; index += 1) wire.sent[index].answer();
};

test('asks once at a time, and once more for all that was asked meanwhile for the same reason', () => {
  sync.request('join');
  expect(wire.sent).toMatchObject([{ name: 'game:sync_request', payload: { gameId: 'g1' } }]);
  sync.request('move_rejected');
  sync.request('move_rejected');
  sync.request('hand_render');
  expect(wire.sent).toHaveLength(1);
  wire.sent[0].answer();
  // The second answer to the same request must not release the one now in flight, or two would be
  // under way at once.
  wire.sent[0].answer();
  expect(wire.sent).toHaveLength(2);
  answerAll();
  // Four requests were made but three sent: the two for "move_rejected" share one place in the
  // queue.
  expect(wire.sent).toHaveLength(3);
  expect(failures).toBe(0);
});

test('a request without an answer makes room for the next one, and its late answer changes nothing', () => {
  sync.request('join');
  sync.request('hand_render');
  sync.request('move_rejected');
  jest.advanceTimersByTime(ANSWER_MS);
  // The timeout both reports a failure and sends "hand_render", the next in the queue.
  expect(failures).toBe(1);
  expect(wire.sent).toHaveLength(2);
  wire.sent[0].answer();
  expect(wire.sent).toHaveLength(2);
  wire.sent[1].answer();
  expect(wire.sent).toHaveLength(3);
});

test('what a lost connection left unanswered is asked again over the next one', () => {
  wire.socket.on('disconnect', sync.onSocketDisconnected);
  sync.request('join');
  wire.drop();
  // The drop has put the unanswered "join" back in the queue, so this one adds nothing.
  sync.request('join');
  expect(failures).toBe(0);
  wire.connect();
  // A new connection alone sends nothing; the queue moves with the next request. Then "join" goes
  // first and "connect" after it, which makes three.
  expect(wire.sent).toHaveLength(1);
  sync.request('connect');
  answerAll();
  expect(wire.sent).toHaveLength(3);
});

test('after a join it asks again and again until a state has come', () => {
  let hasState = false;
  sync.scheduleFirstStateWatch(10_000, () => hasState);
  jest.advanceTimersByTime(9999);
  expect(wire.sent).toHaveLength(0);
  jest.advanceTimersByTime(1);
  answerAll();
  jest.advanceTimersByTime(10_000);
  answerAll();
  // Each missed interval counts as a failure even though the requests themselves were answered: an
  // answer is not yet a state.
  expect([wire.sent.length, failures]).toEqual([2, 2]);
  hasState = true;
  jest.advanceTimersByTime(60_000);
  expect(wire.sent).toHaveLength(2);
});

test.each([
  ['ends later', 5200, 5600],
  ['is over by now', -9000, 400],
])(
  'the next round is missed 400 ms after a presentation that %s, by the clock of the server',
  (_, ms, due) => {
    const serverOffsetMs = 3_600_000;
    // Must be set before the watch is scheduled, which reads the offset once at that moment. The
    // server is an hour ahead: 5200 ms left plus 400 gives 5600, while a past end counts as 0 and
    // leaves 400.
    useGameStore.setState({ serverOffsetMs });
    const presentationEndsAt = NOW + serverOffsetMs + ms;
    sync.scheduleNextRoundWatch({ endedRound: 4, presentationEndsAt, getCurrentRound: () => 4 });
    jest.advanceTimersByTime(due - 1);
    expect(wire.sent).toHaveLength(0);
    jest.advanceTimersByTime(1);
    expect([wire.sent.length, failures]).toEqual([1, 1]);
  },
);

test('a round that has begun is not missed, and a join in the pause does not end the watch', () => {
  let round = 4;
  const watch = () =>
    sync.scheduleNextRoundWatch({ endedRound: 4, presentationEndsAt: 0, getCurrentRound: () => round });
  watch();
  // The two watches have a timer each, so arming this one leaves the round's watch running.
  sync.scheduleFirstStateWatch(10_000, () => true);
  jest.advanceTimersByTime(400);
  expect(wire.sent).toHaveLength(1);
  watch();
  round = 5;
  jest.advanceTimersByTime(400);
  // Empties the queue, so that a request merely waiting behind the first would be seen as well.
  answerAll();
  expect(wire.sent).toHaveLength(1);
});

test('a table that was left asks for nothing more', () => {
  sync.scheduleFirstStateWatch(10_000, () => false);
  sync.scheduleNextRoundWatch({ endedRound: 4, presentationEndsAt: 0, getCurrentRound: () => 4 });
  sync.request('join');
  sync.request('hand_render');
  sync.dispose();
  answerAll();
  jest.advanceTimersByTime(60_000);
  // The "join" was sent before the table was left. Its late answer finds the queue empty, and both
  // watches are cancelled.
  expect([wire.sent.length, failures]).toEqual([1, 0]);
});
