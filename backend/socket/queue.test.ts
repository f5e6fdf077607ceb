import type { Socket } from 'socket.io-client';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

const JOIN = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: true };

const clock = manualClock();
let backend: Backend;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
  backend.service.queue.sendHouse(false);
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

const newPlayer = () =>
  signedInPlayer(backend, {
    realCents: 1000,
    phoneVerified: true,
    cpfVerified: true,
    kycStatus: 'APPROVED',
  });

async function enter({ id, accessToken }: SignedInPlayer) {
  const heard: string[] = [];
  const payloads: Record<string, Record<string, unknown>> = {};
  const socket = await connectedSocket(backend, accessToken, (early) => {
    early.onAny((event: string, payload: Record<string, unknown>) => {
      if (!/^(queue|game:found)/.test(event)) return;
      heard.push(event);
      payloads[event] = payload;
    });
  });
  sockets.push(socket);
  await until(() => socket.io.engine.transport.name === 'websocket');
  /** Everything said before has been heard. */
  const settle = () => socket.timeout(2000).emitWithAck('conn:ping', {});
  return { id, socket, heard, payloads, settle };
}

test('two players on lines that say everything twice meet at one table', async () => {
  const [ana, bia] = await Promise.all([enter(await newPlayer()), enter(await newPlayer())]);
  [ana, bia].forEach(({ id }) => backend.service.line(id).double(true));
  ana.socket.emit('queue:join', JOIN);
  await ana.settle();
  expect(ana.heard).toEqual(Array(4).fill('queue:joined'));
  bia.socket.emit('queue:join', JOIN);
  await until(() => ana.heard.includes('game:found') && bia.heard.includes('game:found'));
  expect(bia.heard[0]).toBe('queue:joined');
  expect(ana.payloads['game:found']).toEqual(bia.payloads['game:found']);
});

test('a search outlives a short break of the line', async () => {
  const [player, rival] = [await newPlayer(), await enter(await newPlayer())];
  const first = await enter(player);
  first.socket.emit('queue:join', JOIN);
  await first.settle();
  backend.service.line(player.id).cut(1000);
  await until(() => !first.socket.connected);
  rival.socket.emit('queue:join', JOIN);
  await rival.settle();
  expect(rival.heard).toEqual(['queue:joined']);
  clock.advance(1000);
  const back = await enter(player);
  clock.advance(settings.queueReturnMs);
  await until(() => back.heard.includes('game:found') && rival.heard.includes('game:found'));
});

test('a refusal says why, and who has left is not called to a table', async () => {
  const [ana, bia] = await Promise.all([enter(await newPlayer()), enter(await newPlayer())]);
  ana.socket.emit('queue:join', { ...JOIN, betAmount: 25 });
  await ana.settle();
  expect(ana.payloads['queue:error']).toEqual({
    code: 'INSUFFICIENT_BALANCE',
    message: 'Seu saldo não cobre a entrada desta mesa. Escolha uma entrada menor ou jogue grátis.',
  });

  ana.socket.emit('queue:join', JOIN);
  ana.socket.emit('queue:leave');
  ana.socket.emit('queue:leave');
  await ana.settle();
  bia.socket.emit('queue:join', JOIN);
  await bia.settle();
  expect(bia.heard).toEqual(['queue:joined']);
});
