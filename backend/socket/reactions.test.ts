import type { Socket } from 'socket.io-client';
import { startBackend, type Backend } from '../startBackend';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

type Heard = Record<string, unknown>;

const OUTFIT = { worn: ['reacao-em-chamas'], tomatoes: 2 };

const clock = manualClock();
const sockets: Socket[] = [];
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

async function comeIn() {
  const player = await signedInPlayer(backend, { outfit: OUTFIT });
  const heard: [string, Heard][] = [];
  const socket = await connectedSocket(backend, player.accessToken, (early) => {
    early.onAny((event: string, payload: Heard) => heard.push([event, payload]));
  });
  sockets.push(socket);
  await until(() => socket.io.engine.transport.name === 'websocket');
  const ask = (event: string, payload: object): Promise<Heard> =>
    socket.timeout(2000).emitWithAck(event, payload) as Promise<Heard>;
  return {
    id: player.id,
    of: (event: string) => heard.filter(([name]) => name === event).map(([, payload]) => payload),
    /** Until the service has heard it. */
    say: async (gameId: string, emoji: unknown) => {
      socket.emit('game:emoji', { gameId, emoji });
      await ask('conn:ping', {});
    },
    throwAt: (gameId: string, targetId: unknown) => ask('game:tomato', { gameId, targetId }),
  };
}

async function openTable() {
  const [ana, bia, stranger] = await Promise.all([comeIn(), comeIn(), comeIn()]);
  const { id: gameId } = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id, bia.id] });
  return { ana, bia, stranger, gameId };
}

test('a reaction reaches the others at the table, one every two seconds', async () => {
  const { ana, bia, stranger, gameId } = await openTable();
  for (const unknown of ['palmas', 'nice!', null, { id: 'nice' }]) await ana.say(gameId, unknown);
  await stranger.say(gameId, 'nice');
  await ana.say(gameId, 'poop');
  clock.advance(1999);
  await ana.say(gameId, 'nice');
  clock.advance(1);
  await ana.say(gameId, 'em-chamas');
  await until(() => bia.of('game:emoji').length === 2);
  expect(bia.of('game:emoji')).toEqual([
    { userId: ana.id, emoji: 'poop', label: '💩' },
    { userId: ana.id, emoji: 'em-chamas', label: '🔥' },
  ]);
  expect([...ana.of('game:emoji'), ...stranger.of('game:emoji')]).toEqual([]);
});

test('a line that delivers everything twice costs one tomato', async () => {
  const { ana, bia, gameId } = await openTable();
  backend.service.line(ana.id).double(true);
  expect(await ana.throwAt(gameId, bia.id)).toEqual({ ok: true, quantity: 1 });
  backend.service.line(ana.id).double(false);
  await until(() => bia.of('game:tomato').length === 1);
  expect(bia.of('game:tomato')).toEqual([{ gameId, userId: ana.id, targetId: bia.id }]);
  expect(ana.of('game:tomato')).toContainEqual({ gameId, userId: ana.id, targetId: bia.id });

  const again = () => {
    clock.advance(5000);
    return ana.throwAt(gameId, bia.id);
  };
  expect(await again()).toEqual({ ok: true, quantity: 0 });
  expect(await again()).toEqual({ ok: false, quantity: 0, message: 'Você não tem mais tomates.' });
});

test('a refused tomato stays with its owner', async () => {
  const { ana, bia, stranger, gameId } = await openTable();
  const refused = { ok: false, quantity: 2, message: expect.any(String) };
  expect(await ana.throwAt(gameId, ana.id)).toEqual(refused);
  expect(await ana.throwAt(gameId, stranger.id)).toEqual(refused);
  expect(await ana.throwAt('elsewhere', bia.id)).toEqual(refused);
  expect(await stranger.throwAt(gameId, bia.id)).toEqual(refused);
  expect(bia.of('game:tomato')).toEqual([]);
});

test('whoever has blocked a player sees at the table nothing that they say or throw', async () => {
  const { ana, bia, gameId } = await openTable();
  backend.service.social.blocks.add(bia.id, ana.id);
  await ana.say(gameId, 'poop');
  expect(await ana.throwAt(gameId, bia.id)).toEqual({ ok: true, quantity: 1 });
  await bia.say(gameId, 'nice');
  await until(() => ana.of('game:emoji').length === 1);
  expect([...bia.of('game:emoji'), ...bia.of('game:tomato')]).toEqual([]);
});
