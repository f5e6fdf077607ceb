/*
 * Plays connection histories on a fake socket and checks which transport the next connection would
 * start with. The real handlers are bound and only the diagnostics are mocked, so the outcome
 * rests on fake time, the reason of each disconnect and the open table.
 */
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { setOpenTableGameId } from '../../store/gameIdSignals';
import { disconnectSocket } from '../socket';
import { bindSocketEvents } from './socketEvents';
import { createSocket } from './socketHandshake';
import { assignSocket } from './socketState';

jest.mock('./socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

let line: FakeSocket;

beforeEach(() => {
  jest.useFakeTimers();
  line = new FakeSocket();
  bindSocketEvents(line.asSocket());
  assignSocket(line.asSocket());
});

afterEach(() => {
  setOpenTableGameId(null);
  disconnectSocket();
  jest.useRealTimers();
});

function connection(transport: string, lastsMs: number, endsWith: string): void {
  line.open(transport);
  jest.advanceTimersByTime(lastsMs);
  line.drop(endsWith);
}

const nextWay = ({ io }: Pick<FakeSocket, 'io'>) => [io.opts.transports[0], io.opts.upgrade];

const cutEarly = () => connection('websocket', 5000, 'transport close');
/**
 * 15,000 ms is exactly the length from which a connection counts as long, so this clears the
 * failure count, while the 5,000 ms of an early cut add to it.
 */
const lastLong = (transport: string) => () => connection(transport, 15_000, 'transport close');
const goSilent = () => connection('websocket', 5000, 'ping timeout');

test.each([
  ['one early cut', [cutEarly], ['websocket', true]],
  ['two early cuts', [cutEarly, cutEarly], ['polling', false]],
  [
    'two early cuts with a long connection between',
    [cutEarly, lastLong('websocket'), cutEarly],
    ['websocket', true],
  ],
  [
    'two attempts without a connection',
    [() => line.emit('connect_error', new Error('xhr poll error')), cutEarly],
    ['polling', false],
  ],
  ['a long connection over polling', [cutEarly, cutEarly, lastLong('polling')], ['polling', true]],
  ['a silence without a table', [goSilent], ['websocket', true]],
])('after %s', (_, history, way) => {
  history.forEach((happen) => happen());
  expect(nextWay(line)).toEqual(way);
});

// The silence pins polling to game-1, which is why even a long polling connection does not allow
// the upgrade again and a new socket starts on polling too. Another table id releases the pin.
test('a table whose websocket went silent stays on polling, with every socket, until it closes', () => {
  setOpenTableGameId('game-1');
  goSilent();
  lastLong('polling')();
  expect(nextWay(line)).toEqual(['polling', false]);
  const next = createSocket();
  assignSocket(next);
  expect(next.io.opts).toMatchObject({ transports: ['polling', 'websocket'], upgrade: false });
  setOpenTableGameId('game-2');
  expect(next.io.opts).toMatchObject({ transports: ['websocket', 'polling'], upgrade: true });
});

test('late events of a socket that was replaced change nothing', () => {
  const next = new FakeSocket();
  bindSocketEvents(next.asSocket());
  assignSocket(next.asSocket());
  cutEarly();
  line.refuse('BANNED');
  expect(nextWay(line)).toEqual(['websocket', true]);
  // Neither the cut nor the refusal may leave a reconnect watchdog or a recovery timer behind.
  expect(jest.getTimerCount()).toBe(0);
});
