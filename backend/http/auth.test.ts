import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn } from '../testing/signedInPlayer';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const me = (token: string) => callApi(backend, '/auth/me', { token });
const refresh = (refreshToken: string) => callApi(backend, '/auth/token/refresh', { body: { refreshToken } });
const refused = (code: string) => ({
  status: 401,
  body: { code, error: 'Sessão expirada. Entre novamente.' },
});

test('a session lives on through its refresh tokens, a replaced one only for its grace', async () => {
  const { id, accessToken, refreshToken } = await signedInPlayer(backend);
  expect(await me(accessToken)).toMatchObject({ status: 200, body: { id } });
  expect(await me(refreshToken)).toMatchObject(refused('INVALID_TOKEN'));

  clock.advance(settings.accessTokenLifeMs);
  expect(await me(accessToken)).toMatchObject(refused('TOKEN_EXPIRED'));
  const first = await refresh(refreshToken);
  clock.advance(settings.lostReplyMs - 1);
  const again = await refresh(refreshToken);
  for (const { body } of [first, again])
    expect(await me(String(body.accessToken))).toMatchObject({ status: 200 });

  clock.advance(1);
  expect(await refresh(refreshToken)).toMatchObject(refused('TOKEN_EXPIRED'));
  expect(await refresh(String(first.body.refreshToken))).toMatchObject({ status: 200 });
});

test('who never got the new tokens can still ask for them when the connection is back', async () => {
  const { refreshToken } = await signedInPlayer(backend);
  await refresh(refreshToken);
  clock.advance(settings.accessTokenLifeMs);
  const late = await refresh(refreshToken);
  expect(await me(String(late.body.accessToken))).toMatchObject({ status: 200 });
  expect(await refresh(refreshToken)).toMatchObject(refused('TOKEN_EXPIRED'));
});

test('signing out ends this session alone, even with a token that has run out', async () => {
  const player = await signedInPlayer(backend);
  const elsewhere = await signIn(backend, player.email);
  backend.service.sessions.expireAccess(player.id);
  expect(await callApi(backend, '/auth/logout', { method: 'POST', token: player.accessToken })).toMatchObject(
    {
      status: 200,
    },
  );
  expect(await refresh(player.refreshToken)).toMatchObject(refused('SESSION_REVOKED'));
  expect(await refresh(elsewhere.refreshToken)).toMatchObject({ status: 200 });

  backend.service.sessions.revokeAll(player.id);
  expect(await refresh(elsewhere.refreshToken)).toMatchObject(refused('SESSION_REVOKED'));
});

test('wrong passwords run out, also when they come all at once', async () => {
  const { email, password } = await signedInPlayer(backend);
  const { limit, windowMs } = settings.loginAttempts;
  const attempt = (guess: string, address = email) =>
    callApi(backend, '/auth/login', { body: { email: address, password: guess } });

  const replies = await Promise.all(Array.from({ length: limit + 2 }, () => attempt('errada')));
  const codes = replies.map(({ body }) => body.code);
  expect(codes.filter((code) => code === 'INVALID_CREDENTIALS')).toHaveLength(limit);
  expect(codes.filter((code) => code === 'AUTH_LOGIN_RATE_LIMIT')).toHaveLength(2);
  expect(await attempt(password, ` ${email.toUpperCase()}`)).toMatchObject({ status: 429 });

  clock.advance(windowMs);
  expect(await attempt(password, ` ${email.toUpperCase()}`)).toMatchObject({
    status: 200,
    body: { user: { email } },
  });
});

test('strangers use up their own tries, however many devices they feign; the player still gets in', async () => {
  const { email, password, accessToken } = await signedInPlayer(backend);
  const attempt = async (device: string, guess: string) => {
    const headers = { 'x-device-id': `the-device-of-${device}` };
    return (await callApi(backend, '/auth/login', { headers, body: { email, password: guess } })).status;
  };
  expect(await attempt('player', password)).toBe(200);
  // Whoever has a session for a minute makes no device the player's.
  await callApi(backend, '/auth/me', {
    token: accessToken,
    headers: { 'x-device-id': 'the-device-of-thief' },
  });
  const { limit } = settings.loginAttempts;
  for (let guess = 0; guess < limit; guess += 1) await attempt('stranger', 'errada');
  expect([await attempt('stranger', password), await attempt('newcomer', password)]).toEqual([429, 200]);

  const statuses = [];
  for (let device = 0; device <= 3 * limit; device += 1) statuses.push(await attempt(`${device}`, 'errada'));
  expect(statuses.at(-1)).toBe(429);
  expect([await attempt('thief', password), await attempt('player', password)]).toEqual([429, 200]);
});

test.each([
  ['BANNED', 'BANNED'],
  ['CLOSED', 'ACCOUNT_CLOSED'],
  ['SUSPENDED', 'ACCOUNT_SUSPENDED'],
] as const)('an account that is %s is shut out, signed in or not', async (status, code) => {
  const { id, email, password, accessToken } = await signedInPlayer(backend);
  backend.service.accounts.change(id, { status });
  expect(await me(accessToken)).toMatchObject({ status: 403, body: { code } });
  expect(await callApi(backend, '/auth/login', { body: { email, password } })).toMatchObject({
    status: 403,
    body: { code },
  });
});

test('a restricted player is told so in the own record, which names money in reais', async () => {
  const { id, accessToken } = await signedInPlayer(backend, { realCents: 1050 });
  backend.service.accounts.change(id, { selfExcludedUntil: Infinity, nicknameChangeRequired: true });
  expect(await me(accessToken)).toMatchObject({
    status: 200,
    body: {
      self_exclusion_restricted: true,
      nickname_change_required: true,
      credentials_required: false,
      wallet: { real_balance: 10.5 },
    },
  });
});
