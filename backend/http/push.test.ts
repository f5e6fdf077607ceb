import { createPublicKey, verify } from 'node:crypto';
import type { PushNotice } from '../push/push';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { decryptPush, openPushReceiver } from '../testing/pushReceiver';
import { signedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

const TOKEN = 'ExponentPushToken[pedra]';
const STATUS = `/auth/push-token/status?token=${encodeURIComponent(TOKEN)}`;

let backend: Backend;
let receiver: Awaited<ReturnType<typeof openPushReceiver>>;

beforeAll(async () => {
  backend = await startBackend({ port: 0, pauses: 0 });
  receiver = await openPushReceiver();
});
afterAll(async () => {
  await backend.close();
  await receiver.close();
});

async function newPlayer() {
  const player = await signedInPlayer(backend);
  const call = async (path: string, method?: string, body?: object) =>
    callApi(backend, path, { token: player.accessToken, method, body });
  const subscribe = (expectedUserId = player.id) =>
    call('/notifications/subscriptions', 'POST', { ...receiver.subscription, expectedUserId });
  return { ...player, call, subscribe };
}

const NOTICE: PushNotice = { title: 'Olá', body: 'Sua vez', data: { type: 'kyc_approved' }, lifeMs: 30_000 };

test('the receiver of these tests reads the example of the standard', () => {
  // RFC 8291, appendix A.
  const body =
    'DGv6ra1nlYgDCS1FRnbzlwAAEABBBP4z9KsN6nGRTbVYI_c7VJSPQTBtkgcy27mlmlMoZIIgDll6e3vCYLocInmYWAmS6TlzAC8wEqKK6PBru3jl7A_yl95bQpu6cVPTpK4Mqgkf1CXztLVBSt2Ks3oZwbuwXPXLWyouBWLVWGNWQexSgSxsj_Qulcy4a-fN';
  const keys = {
    publicKey: 'BCVxsr7N_eNgVRqvHtD0zTZsEc6-VV-JvLexhqUzORcxaOzi6-AYWXvTBHm4bjyPjs7Vd8pZGH6SRpkNtoIAiw4',
    privateKey: 'q1dXpw3UpT5VOmu_cf_v6ih07Aems3njxI-JWgLcM94',
    auth: 'BTBZMqHH6r4Tts7J_aSIgg',
  };
  expect(decryptPush(Buffer.from(body, 'base64url'), keys)).toBe('When I grow up, I want to be a watermelon');
});

test('a browser gets what only it can read, signed by the key it has subscribed to', async () => {
  const ana = await newPlayer();
  expect((await ana.subscribe()).status).toBe(200);
  backend.service.push.send(ana.id, NOTICE);
  await until(() => receiver.received.length === 1);
  const [{ headers, message }] = receiver.received.splice(0);
  expect(message).toEqual({
    playerId: ana.id,
    title: 'Olá',
    body: 'Sua vez',
    data: { type: 'kyc_approved' },
    page: '/identidade',
  });
  expect(headers).toMatchObject({ 'content-encoding': 'aes128gcm', ttl: '30' });

  const [, token, key] = /^vapid t=(.+), k=(.+)$/.exec(headers.authorization ?? '') ?? [];
  const [head, claims, signature] = token.split('.');
  const point = Buffer.from(key, 'base64url');
  const [x, y] = [point.subarray(1, 33), point.subarray(33)].map((part) => part.toString('base64url'));
  const publicKey = createPublicKey({ key: { kty: 'EC', crv: 'P-256', x, y }, format: 'jwk' });
  expect(
    verify(
      'sha256',
      Buffer.from(`${head}.${claims}`),
      { key: publicKey, dsaEncoding: 'ieee-p1363' },
      Buffer.from(signature, 'base64url'),
    ),
  ).toBe(true);
  const { aud, exp, sub } = JSON.parse(Buffer.from(claims, 'base64url').toString());
  expect(aud).toBe(new URL(receiver.subscription.endpoint).origin);
  expect(exp * 1000 - Date.now()).toBeLessThanOrEqual(24 * 3_600_000);
  expect(sub).toMatch(/^mailto:/);
});

test.each<[string, (ana: Awaited<ReturnType<typeof newPlayer>>) => Promise<unknown>]>([
  ['has signed out', (ana) => ana.call('/auth/logout', 'POST')],
  [
    'has unsubscribed',
    (ana) => ana.call('/notifications/subscriptions', 'DELETE', { endpoint: receiver.subscription.endpoint }),
  ],
  [
    'wants no more calls',
    (ana) => ana.call('/notifications/preference', 'PUT', { enabled: false, expectedUserId: ana.id }),
  ],
  ['has left the browser to another player', async () => (await newPlayer()).subscribe()],
])('a browser hears nothing for a player who %s', async (_, leave) => {
  const ana = await newPlayer();
  await ana.subscribe();
  await leave(ana);
  backend.service.push.send(ana.id, NOTICE);
  const bia = await newPlayer();
  await bia.subscribe();
  backend.service.push.send(bia.id, NOTICE);
  await until(() => receiver.received.length > 0);
  expect(receiver.received.splice(0).map(({ message }) => message.playerId)).toEqual([bia.id]);
});

test('a subscription that the push service no longer knows is forgotten', async () => {
  const ana = await newPlayer();
  await ana.subscribe();
  const testPush = () => ana.call('/notifications/test-push', 'POST');
  const address = `/notifications/subscriptions?endpoint=${encodeURIComponent(receiver.subscription.endpoint)}`;
  expect((await ana.call(address)).body).toEqual({ active: true });
  receiver.answerWith(410);
  expect((await testPush()).status).toBe(200);
  await until(async () => (await testPush()).status === 409);
  expect((await ana.call(address)).body).toEqual({ active: false });
  receiver.answerWith(201);
  receiver.received.length = 0;
});

const browserAt = (at: number) => `${receiver.subscription.endpoint}?${at}`;

type Player = Awaited<ReturnType<typeof newPlayer>>;

/** How each is added, and where one asks for it. */
const DEVICES: readonly (readonly [
  string,
  (player: Player, at: number) => Promise<unknown>,
  (at: number) => string,
])[] = [
  [
    'browsers',
    (player, at) =>
      player.call('/notifications/subscriptions', 'POST', {
        ...receiver.subscription,
        endpoint: browserAt(at),
        expectedUserId: player.id,
      }),
    (at) => `/notifications/subscriptions?endpoint=${encodeURIComponent(browserAt(at))}`,
  ],
  [
    'phones',
    (player, at) => player.call('/auth/push-token', 'POST', { token: `phone-${at}` }),
    (at) => `/auth/push-token/status?token=phone-${at}`,
  ],
];

test.each(DEVICES)(
  'a player with ever more %s is called on the last ones, and holds up nobody',
  async (_, add, address) => {
    const ana = await newPlayer();
    const devices = Array.from({ length: settings.mostBrowsers + 2 }, (__, at) => at);
    for (const at of [...devices, 2]) await add(ana, at);
    const isCalled = async (at: number) => (await ana.call(address(at))).body.active;
    expect(await Promise.all(devices.map(isCalled))).toEqual(devices.map((at) => at >= 2));
  },
);

test('a subscription for somebody else, or to nowhere, is refused', async () => {
  const [ana, bia] = [await newPlayer(), await newPlayer()];
  expect((await ana.subscribe(bia.id)).status).toBe(409);
  const off = { enabled: false, expectedUserId: bia.id };
  expect((await ana.call('/notifications/preference', 'PUT', off)).status).toBe(409);
  const { subscription } = receiver;
  for (const wrong of [
    { endpoint: 'http://pedravox.example/push' },
    { endpoint: 'file:///etc/passwd' },
    { keys: { ...subscription.keys, p256dh: 'AAAA' } },
    { keys: {} },
  ]) {
    const body = { ...subscription, ...wrong, expectedUserId: ana.id };
    expect((await ana.call('/notifications/subscriptions', 'POST', body)).status).toBe(400);
  }
});

test('a phone belongs to the player who has registered it last', async () => {
  const [ana, bia] = [await newPlayer(), await newPlayer()];
  const active = async (player: typeof ana) => (await player.call(STATUS)).body.active;
  await ana.call('/auth/push-token', 'POST', { token: TOKEN });
  expect([await active(ana), await active(bia)]).toEqual([true, false]);
  await bia.call('/auth/push-token', 'POST', { token: TOKEN });
  expect([await active(ana), await active(bia)]).toEqual([false, true]);
  expect((await bia.call('/notifications/liquidity-alerts')).body.pushActive).toBe(true);
  for (let times = 0; times < 2; times += 1)
    expect((await ana.call('/auth/push-token', 'DELETE', { token: TOKEN })).status).toBe(200);
  expect(await active(bia)).toBe(false);
});
