import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket, connectPlayer } from '../testing/connectPlayer';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

test('a player who gets in hears what the server can do, on every connection', async () => {
  const { accessToken } = await signedInPlayer(backend);
  for (let connection = 0; connection < 2; connection += 1) {
    const heard: unknown[] = [];
    const socket = await connectedSocket(backend, accessToken, (early) => {
      early.on('conn:capabilities', (capabilities: unknown) => heard.push(capabilities));
    });
    expect(await socket.timeout(1000).emitWithAck('conn:ping')).toEqual({ ok: true });
    expect(heard).toEqual([{ pingAck: true }]);
    socket.disconnect();
  }
});

test.each<[string, (player: SignedInPlayer) => void]>([
  ['TOKEN_EXPIRED', ({ id }) => backend.service.sessions.expireAccess(id)],
  ['TOKEN_REVOKED', ({ id }) => backend.service.sessions.revokeAll(id)],
  ['BANNED', ({ id }) => backend.service.accounts.change(id, { status: 'BANNED' })],
  ['ACCOUNT_CLOSED', ({ id }) => backend.service.accounts.change(id, { status: 'CLOSED' })],
  ['ACCOUNT_SUSPENDED', ({ id }) => backend.service.accounts.change(id, { status: 'SUSPENDED' })],
  [
    'SELF_EXCLUSION_RESTRICTED',
    ({ id }) => backend.service.accounts.change(id, { selfExcludedUntil: Infinity }),
  ],
  ['CREDENTIAL_SETUP', ({ id }) => backend.service.accounts.change(id, { credentialsRequired: true })],
  [
    'TEMPORARILY_UNAVAILABLE',
    () =>
      backend.service.plannedReplies.add('/socket.io', {
        status: 503,
        body: { code: 'TEMPORARILY_UNAVAILABLE' },
      }),
  ],
])('refuses a connection with %s', async (code, spoil) => {
  const player = await signedInPlayer(backend);
  spoil(player);
  expect(await connectPlayer(backend, player.accessToken)).toBe(code);
});

test.each<[string, (player: SignedInPlayer) => unknown]>([
  ['a ban', ({ id }) => backend.service.accounts.change(id, { status: 'BANNED' })],
  ['the end of all sessions', ({ id }) => backend.service.sessions.revokeAll(id)],
  [
    'a sign-out',
    ({ accessToken }) => callApi(backend, '/auth/logout', { method: 'POST', token: accessToken }),
  ],
  [
    'a self-exclusion',
    ({ accessToken }) =>
      callApi(backend, '/auth/self-exclusion', {
        method: 'POST',
        token: accessToken,
        body: { type: 'temporary' },
      }),
  ],
])('%s closes the connections that are open', async (_, shutOut) => {
  const [player, bystander] = [await signedInPlayer(backend), await signedInPlayer(backend)];
  const [socket, other] = await Promise.all(
    [player, bystander].map(({ accessToken }) => connectedSocket(backend, accessToken)),
  );
  await shutOut(player);
  await until(() => !socket.connected);
  expect(other.connected).toBe(true);
  other.disconnect();
});

test('whoever says more than any app does is hung up', async () => {
  const [player, bystander] = [await signedInPlayer(backend), await signedInPlayer(backend)];
  const [socket, other] = await Promise.all(
    [player, bystander].map(({ accessToken }) => connectedSocket(backend, accessToken)),
  );
  for (let told = 0; told < 200; told += 1) socket.emit('queue:stats:request');
  expect(await socket.timeout(2000).emitWithAck('conn:ping')).toEqual({ ok: true });
  for (let told = 0; told < 100; told += 1) socket.emit('queue:stats:request');
  await until(() => !socket.connected);
  expect(await other.timeout(2000).emitWithAck('conn:ping')).toEqual({ ok: true });
  other.disconnect();
});

test('refuses a connection without a token, or with one of its own making', async () => {
  expect(await connectPlayer(backend)).toBe('MISSING_TOKEN');
  expect(await connectPlayer(backend, 'made-up')).toBe('INVALID_TOKEN');
});
