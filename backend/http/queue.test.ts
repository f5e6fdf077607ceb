import type { Socket } from 'socket.io-client';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { signedInPlayer, signIn } from '../testing/signedInPlayer';
import { until } from '../testing/until';

let backend: Backend;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0 });
  backend.service.queue.sendHouse(false);
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

async function openDevice(token: string) {
  const events: string[] = [];
  const socket = await connectedSocket(backend, token, (early) =>
    early.onAny((event: string) => void (/^(queue|match|game:found)/.test(event) && events.push(event))),
  );
  sockets.push(socket);
  const ask = async (path: string, method = 'GET') => (await callApi(backend, path, { token, method })).body;
  return {
    socket,
    ask,
    queue: async () => (await ask('/game/queue/me')).queue,
    events,
    /** Everything said before has been heard. */
    heard: async () => {
      await socket.timeout(2000).emitWithAck('conn:ping', {});
      return events.splice(0);
    },
  };
}

test('a search is seen on every device, and each hears of what another one does', async () => {
  const { email, accessToken } = await signedInPlayer(backend);
  const phone = await openDevice(accessToken);
  const tablet = await openDevice((await signIn(backend, email)).accessToken);
  expect(await phone.queue()).toBeNull();

  const before = Date.now();
  phone.socket.emit('queue:join', { mode: 'DOUBLES_SOLO', betAmount: 0, background: false });
  expect([await phone.heard(), await tablet.heard()]).toEqual([['queue:joined'], ['queue:sync']]);
  const background = true;
  expect(await phone.socket.emitWithAck('queue:background', { background })).toEqual({ background });
  const search = (await tablet.queue()) as { joinedAt: number };
  expect(search).toEqual({
    mode: 'DOUBLES_SOLO',
    betAmount: 0,
    background,
    joinedAt: search.joinedAt,
    openTable: null,
  });
  expect(search.joinedAt).toBeGreaterThanOrEqual(before);

  await tablet.ask('/game/queue/me', 'DELETE');
  await tablet.ask('/game/queue/me', 'DELETE');
  expect(await phone.queue()).toBeNull();
  expect((await phone.heard())[0]).toBe('queue:sync');
  expect(await tablet.heard()).toEqual([]);
  expect(await phone.socket.emitWithAck('queue:background', { background })).toEqual({ background: false });
});

test('a search that began at a table and is taken up by the lobby has to be confirmed there', async () => {
  const [ana, bia] = await Promise.all(
    [1, 2].map(async () => openDevice((await signedInPlayer(backend)).accessToken)),
  );
  // As "play again" asks.
  const wish = { mode: 'INDIVIDUAL_1V1', betAmount: 0 };
  ana.socket.emit('queue:join', wish);
  expect(await ana.heard()).toEqual(['queue:joined']);
  expect(await ana.queue()).toMatchObject(wish);
  bia.socket.emit('queue:join', { ...wish, background: false });
  await until(() => ana.events.includes('match:proposed'));
  expect(await ana.heard()).not.toContain('game:found');
});

test('a sign-out ends the search of its own device alone, and the other one is told', async () => {
  const { email, accessToken } = await signedInPlayer(backend);
  const phone = await openDevice(accessToken);
  const [tablet, watch] = [
    await openDevice((await signIn(backend, email)).accessToken),
    await openDevice((await signIn(backend, email)).accessToken),
  ];
  phone.socket.emit('queue:join', { mode: 'INDIVIDUAL_1V1', betAmount: 0, background: true });
  await phone.heard();
  await watch.ask('/auth/logout', 'POST');
  await until(() => !watch.socket.connected);
  expect(await tablet.queue()).toMatchObject({ background: true });
  expect(await tablet.heard()).toEqual(['queue:sync']);

  await phone.ask('/auth/logout', 'POST');
  expect(await tablet.heard()).toEqual(['queue:sync']);
  expect(await tablet.queue()).toBeNull();
  await until(() => !phone.socket.connected);
});

test('two lobbies are asked, and the game that GET /game/active tells of begins with the last yes', async () => {
  const players = await Promise.all([signedInPlayer(backend), signedInPlayer(backend)]);
  const [ana, bia] = await Promise.all(players.map(({ accessToken }) => openDevice(accessToken)));
  players.forEach(({ id }) => backend.service.line(id).double(true));
  for (const { socket } of [ana, bia])
    socket.emit('queue:join', { mode: 'INDIVIDUAL_1V1', betAmount: 0, background: false });
  await until(() => ana.events.includes('match:proposed'));
  const { game } = (await ana.ask('/game/active')) as { game: { id: string; status: string } };
  expect(game.status).toBe('PENDING_ACCEPT');
  ana.socket.emit('match:accept', { gameId: game.id });
  bia.socket.emit('match:accept', { gameId: game.id });
  await until(() => [ana, bia].every(({ events }) => events.includes('game:found')));
  expect((await ana.ask('/game/active')).game).toMatchObject({ id: game.id, status: 'PLAYING' });
});

test('the lobby learns which rooms there are, and that one is closed', async () => {
  const { accessToken } = await signedInPlayer(backend);
  const { ask } = await openDevice(accessToken);
  backend.service.rooms.close('FFA_4P', 25, 40);
  const read = async (path: string) => (await ask(path)).rooms as { id: string; status: string }[];
  const [open, all] = [await read('/game/rooms'), await read('/game/rooms?include=closed')];
  expect(all.filter(({ status }) => status !== 'open')).toEqual([
    { id: 'FFA_4P-25', mode: 'FFA_4P', bet_amount: 25, status: 'closed_online', opens_at_online: 40 },
  ]);
  expect(open).toEqual(all.filter(({ status }) => status === 'open'));
  backend.service.rooms.close('FFA_4P', 25, null);
  expect(await read('/game/rooms')).toHaveLength(all.length);
});
