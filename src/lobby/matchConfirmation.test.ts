import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { assignSocket } from '../services/realtime/socketState';
import { UnstableConnectionError } from '../services/sessionErrors';
import { connectSocket, disconnectSocket } from '../services/socket';
import { collectDeviceAdmissionForPlay } from './deviceAdmission';
import { emitMatchAccept, emitMatchDecline } from './matchConfirmation';

jest.mock('../services/socket', () => ({
  ...jest.requireActual<object>('../services/socket'),
  connectSocket: jest.fn(),
}));
jest.mock('./deviceAdmission', () => ({
  ...jest.requireActual<object>('./deviceAdmission'),
  collectDeviceAdmissionForPlay: jest.fn(),
}));

const FREE = { requiresDeviceAdmission: false, betAmount: 0 };
const GPS = { lat: -23.5, lng: -46.6 };
const SERVER_EVENTS = ['match:accept', 'match:decline'];

let line: FakeSocket;
let received: unknown[];

beforeEach(() => {
  jest.useFakeTimers();
  line = new FakeSocket();
  assignSocket(line.asSocket());
  line.open();
  received = [];
  SERVER_EVENTS.forEach((event) => line.on(event, (payload) => received.push([event, payload])));
  jest.mocked(connectSocket).mockResolvedValue(line.asSocket());
  jest.mocked(collectDeviceAdmissionForPlay).mockResolvedValue({ gps: GPS });
});
afterEach(() => {
  disconnectSocket();
  jest.useRealTimers();
});

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** What the exchange has come to; undefined while it waits. */
function follow<Result>(exchange: Promise<Result>) {
  const seen: { result?: Result } = {};
  void exchange.then((result) => (seen.result = result));
  return seen;
}

const expectNothingLeft = () => {
  expect(line.eventNames()).toEqual(SERVER_EVENTS);
  expect(jest.getTimerCount()).toBe(0);
};

test('an accept is sent once for each game, until it is answered', async () => {
  const twice = [emitMatchAccept('game-1', FREE), emitMatchAccept('game-1', FREE)].map(follow);
  const other = follow(emitMatchAccept('game-2', FREE));
  await pass(0);
  expect(received).toEqual([
    ['match:accept', { gameId: 'game-1' }],
    ['match:accept', { gameId: 'game-2' }],
  ]);

  line.emit('match:accept:ack', { gameId: 'game-1', waiting: true });
  await pass(0);
  expect(twice).toEqual([{ result: { ok: true, waiting: true } }, { result: { ok: true, waiting: true } }]);
  expect(other.result).toBeUndefined();

  const again = follow(emitMatchAccept('game-1', FREE));
  await pass(0);
  expect(received).toHaveLength(3);
  line.emit('match:accept:ack', {});
  await pass(0);
  expect([again.result, other.result]).toEqual(Array(2).fill({ ok: true, waiting: false }));
  expectNothingLeft();
});

const accept = () => emitMatchAccept('game-1', FREE);
const decline = () => emitMatchDecline('game-1');
const refused = (message: string, code?: string) => ({ ok: false, message, code });

test.each([
  [
    accept,
    'match:error',
    { message: 'Saldo insuficiente.', code: 'BALANCE' },
    refused('Saldo insuficiente.', 'BALANCE'),
  ],
  [accept, 'match:error', undefined, refused('Não foi possível aceitar a partida.')],
  [decline, 'match:declined', undefined, { ok: true }],
  [decline, 'match:cancelled', { gameId: 'game-1' }, { ok: true }],
  [decline, 'match:decline:error', undefined, refused('Não foi possível cancelar o aceite.')],
  [decline, 'game:found', { gameId: 'game-1' }, refused('A partida já começou.', 'ALREADY_STARTED')],
])('%p is answered by %s %j, but not by that of another game', async (start, event, payload, result) => {
  const exchange = follow<unknown>(start());
  await pass(0);
  line.emit(event, { gameId: 'game-2' });
  await pass(0);
  expect(exchange.result).toBeUndefined();
  line.emit(event, payload);
  await pass(0);
  expect(exchange.result).toEqual(result);
  expectNothingLeft();
});

test.each([
  [accept, 15_000, refused('Tempo esgotado ao confirmar. Tente novamente.')],
  [decline, 10_000, refused('Tempo esgotado ao cancelar. Tente novamente.', 'TIMEOUT')],
])('%p gives up after %d ms', async (start, waitMs, result) => {
  const exchange = follow<unknown>(start());
  await pass(waitMs - 1);
  expect(exchange.result).toBeUndefined();
  await pass(1);
  expect(exchange.result).toEqual(result);
  expectNothingLeft();
});

test('an answer that was lost with the line is asked for again, also over another connection', async () => {
  const exchange = follow(accept());
  await pass(0);
  line.drop('transport close');
  line.open();
  const former = line;
  line = new FakeSocket();
  line.on('match:accept', (payload) => received.push(['match:accept', payload]));
  assignSocket(line.asSocket());
  line.open();
  expect(received).toEqual(Array(3).fill(['match:accept', { gameId: 'game-1' }]));
  former.emit('match:error', {});
  line.emit('match:accept:ack', { waiting: true });
  await pass(0);
  expect(exchange.result).toEqual({ ok: true, waiting: true });
});

test('the position goes along when the server asks for it', async () => {
  const paid = { requiresDeviceAdmission: true, betAmount: 5, mode: 'FFA_4P' } as const;
  void emitMatchAccept('game-1', paid);
  void emitMatchAccept('game-2', { ...paid, requiresDeviceAdmission: false });
  await pass(15_000);
  expect(collectDeviceAdmissionForPlay).toHaveBeenCalledWith('FFA_4P', 5);
  expect(received).toEqual(
    expect.arrayContaining([
      ['match:accept', { gameId: 'game-1', gps: GPS }],
      ['match:accept', { gameId: 'game-2' }],
    ]),
  );
});

test('a line that cannot be had, or is lost meanwhile, sends nothing and leaves the next try free', async () => {
  jest.mocked(connectSocket).mockRejectedValueOnce(new UnstableConnectionError());
  await expect(accept()).rejects.toThrow(UnstableConnectionError);
  line.drop('transport close');
  expect(await accept()).toEqual(refused('Sem conexão com o servidor. Tente novamente.'));
  expect(received).toEqual([]);
  line.open();
  void accept();
  await pass(15_000);
  expect(received).toHaveLength(1);
});
