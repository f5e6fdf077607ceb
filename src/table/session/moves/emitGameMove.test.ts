/*
 * Checks that a sent move ends in one callback: a readable answer, or notice that none came. Each
 * test sends MOVE over a fake wire, and both callbacks write to the same list, so its content
 * shows which one ran, in what order and how often.
 */
import { openWire } from '../../../../tests/helpers/openWire';
import { emitGameMoveWithAck, isSilentStaleAck } from './emitGameMove';
import type { MoveRequest } from './moveGate';

const MOVE: MoveRequest = { gameId: 'g1', tile: [6, 4], side: 'left', flipped: true, clientMoveId: 'm1' };

let wire: ReturnType<typeof openWire>;
let heard: unknown[];

beforeEach(() => {
  jest.useFakeTimers();
  wire = openWire();
  heard = [];
});

afterEach(() => jest.useRealTimers());

const send = () =>
  emitGameMoveWithAck({
    socket: wire.socket,
    payload: MOVE,
    onAck: (ack) => heard.push(ack),
    onTimeout: () => heard.push('unanswered'),
  });

test.each([
  ['a refusal', { ok: false, code: 'MOVE_NOT_SAVED', message: 'Tente de novo', at: 1 }, 'MOVE_NOT_SAVED'],
  ['a refusal without a word', { ok: false, code: 7, message: null }, undefined],
])('%s is told as far as it can be read', (_, reply, code) => {
  send();
  expect(wire.sent).toMatchObject([{ name: 'game:move', payload: MOVE }]);
  wire.sent[0].answer(reply);
  // The extra field "at" is dropped. In the second row the code 7 and the null message are not
  // text, so both are expected as undefined.
  expect(heard).toEqual([{ ok: false, code, message: code && 'Tente de novo' }]);
});

// Only ok === false refuses, so an empty object or no reply at all counts as accepted.
test.each([[{ ok: true, seq: 4 }], [undefined], [null], ['ok'], [{}]])('%p accepts the move', (reply) => {
  send();
  wire.sent[0].answer(reply);
  expect(heard).toEqual([{ ok: true }]);
});

test('an answer that comes after its time, or twice, is not heard', () => {
  send();
  // The limit is 8000 ms: nothing at 7999, and the timeout one millisecond later.
  jest.advanceTimersByTime(7999);
  expect(heard).toEqual([]);
  jest.advanceTimersByTime(1);
  wire.sent[0].answer({ ok: true });
  expect(heard).toEqual(['unanswered']);

  send();
  wire.sent[1].answer({ ok: true });
  wire.sent[1].answer({ ok: false });
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual(['unanswered', { ok: true }]);
});

test('a connection that drops takes the answer with it', () => {
  send();
  wire.drop();
  // The drop reports at once, without the clock moving.
  expect(heard).toEqual(['unanswered']);
  jest.advanceTimersByTime(60_000);
  expect(heard).toHaveLength(1);
});

test('a move made without a connection leaves with the next one, but never after its time', () => {
  wire.drop();
  send();
  wire.connect();
  expect(wire.sent).toHaveLength(1);
  wire.sent[0].answer({ ok: true });
  expect(heard).toEqual([{ ok: true }]);

  wire.drop();
  send();
  jest.advanceTimersByTime(8000);
  wire.connect();
  expect(heard).toEqual([{ ok: true }, 'unanswered']);
  // Still only the first move: the second ran out of time while waiting for a connection and was
  // not sent on connecting.
  expect(wire.sent).toHaveLength(1);
});

test('only a move that came too late for its turn is refused in silence', () => {
  const codes = ['STALE_ROUND', 'STALE_TURN', 'MOVE_REJECTED', undefined];
  expect(codes.map((code) => isSilentStaleAck({ ok: false, code }))).toEqual([true, true, false, false]);
});
