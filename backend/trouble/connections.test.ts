import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket, connectPlayer } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn } from '../testing/signedInPlayer';
import { until } from '../testing/until';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

test('an event reaches the player twice, and as it was when it was sent', async () => {
  const { id, accessToken } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, accessToken);
  const seen: unknown[] = [];
  socket.on('queue:stats', (stats: unknown) => seen.push(stats));

  backend.service.line(id).delay(1000);
  backend.service.line(id).double(true);
  const stats = { searching: 1 };
  backend.service.players.send(id, 'queue:stats', stats);
  stats.searching = 2;
  clock.advance(1000);
  await until(() => seen.length === 2);
  expect(seen).toEqual([{ searching: 1 }, { searching: 1 }]);
  socket.disconnect();
});

test('a slow line holds back an event and then its acknowledgement', async () => {
  const { id, accessToken } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, accessToken);
  backend.service.line(id).delay(1000);
  const answer = socket.timeout(3000).emitWithAck('conn:ping');
  await until(() => clock.waiting() === 1);
  clock.advance(1000);
  await until(() => clock.waiting() === 1);
  clock.advance(1000);
  expect(await answer).toEqual({ ok: true });
  socket.disconnect();
});

test('a cut line drops the player, and nothing gets through until it is mended', async () => {
  const { id, accessToken } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, accessToken);
  const bystander = await signedInPlayer(backend);
  backend.service.line(id).cut(10_000);

  await until(() => !socket.connected);
  backend.service.sessions.expireAccess(id);
  expect(await connectPlayer(backend, accessToken)).toBe('NO_CONNECTION');
  await expect(callApi(backend, '/auth/me', { token: accessToken })).rejects.toThrow();
  expect((await callApi(backend, '/auth/me', { token: bystander.accessToken })).status).toBe(200);

  clock.advance(10_000);
  expect((await callApi(backend, '/auth/me', { token: accessToken })).body.code).toBe('TOKEN_EXPIRED');
});

test('a line that is cut while the player comes in drops the player too', async () => {
  const { id, accessToken } = await signedInPlayer(backend);
  const line = backend.service.line(id);
  line.delay(1000);
  let reason = '';
  let transport = () => '';
  void connectPlayer(backend, accessToken, (socket) => {
    socket.on('disconnect', (why) => (reason = why));
    transport = () => socket.io.engine.transport.name;
  });
  await until(() => clock.waiting() === 1 && transport() === 'websocket');
  line.delay(0);
  line.cut(10_000);
  await until(() => reason === 'transport close');
});

test('what a slow line brings after the end of a session starts no search', async () => {
  const { id, email, accessToken } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, accessToken);
  const line = backend.service.line(id);
  line.delay(1000);
  socket.emit('queue:join', { mode: 'INDIVIDUAL_1V1', betAmount: 0 });
  await until(() => clock.waiting() === 1);
  backend.service.sessions.revokeAll(id);
  line.delay(0);
  const { accessToken: token } = await signIn(backend, email);
  expect((await callApi(backend, '/game/queue/me', { token })).body.queue).toBeNull();
});

test('a refresh whose reply is lost can be sent again', async () => {
  const { id, refreshToken } = await signedInPlayer(backend);
  const refresh = () => callApi(backend, '/auth/token/refresh', { body: { refreshToken } });
  const line = backend.service.line(id);

  line.delay(1000);
  const lost = expect(refresh()).rejects.toThrow();
  await until(() => clock.waiting() === 1);
  clock.advance(1000);
  await until(() => clock.waiting() === 1);
  line.cut(1);
  await lost;

  clock.advance(1);
  line.delay(0);
  expect((await refresh()).body).toEqual({
    accessToken: expect.any(String),
    refreshToken: expect.any(String),
  });
});
