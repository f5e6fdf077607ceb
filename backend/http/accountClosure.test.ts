import { randomUUID } from 'node:crypto';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

const PIN = '804215';
const PHONE = '+5511987650020';
const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
const clock = manualClock();
let backend: Backend;

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterEach(() => backend.close());

const withPhone = (realCents = 0, withdrawPin = PIN) =>
  signedInPlayer(backend, { ...VERIFIED, phone: PHONE, withdrawPin, realCents });
const status = async ({ accessToken: token }: SignedInPlayer) =>
  (await callApi(backend, '/auth/account/closure-status', { token })).body;
const post = ({ accessToken: token }: SignedInPlayer, step: string, body?: object) =>
  callApi(backend, `/auth/account/close/${step}`, { method: 'POST', token, body });
const withdraw = (player: SignedInPlayer, idempotencyKey: string = randomUUID(), pin = PIN) =>
  post(player, 'final-withdraw', { pin, idempotencyKey });
const refused = (code: string) => ({ body: { code, error: expect.any(String) } });

async function confirm(player: SignedInPlayer) {
  await post(player, 'request', { pin: PIN });
  return post(player, 'confirm', { otp: sentCode(backend, PHONE), pin: PIN });
}

test('an empty account closes at once, and its player is out everywhere', async () => {
  const player = await withPhone();
  const socket = await connectedSocket(backend, player.accessToken);
  expect(await post(player, 'request', { pin: '' })).toMatchObject(refused('PIN_INCOMPLETE'));
  expect(await post(player, 'complete')).toMatchObject(refused('CLOSURE_NOT_AUTHORIZED'));
  expect(await confirm(player)).toMatchObject({ status: 200, body: { closed: true } });

  await until(() => !socket.connected);
  const { accessToken: token, refreshToken, email, password } = player;
  expect(await callApi(backend, '/auth/me', { token })).toMatchObject(refused('ACCOUNT_CLOSED'));
  expect(await callApi(backend, '/auth/token/refresh', { body: { refreshToken } })).toMatchObject({
    status: 401,
  });
  expect(await callApi(backend, '/auth/login', { body: { email, password } })).toMatchObject(
    refused('ACCOUNT_CLOSED'),
  );
});

test('money is paid out in the window, in parts and each once, before the account can close', async () => {
  const player = await withPhone(settings.finalWithdrawalCents + 1250);
  expect(await withdraw(player)).toMatchObject(refused('CLOSURE_NOT_AUTHORIZED'));
  expect(await confirm(player)).toMatchObject({ status: 200, body: { closed: false } });
  expect(await status(player)).toMatchObject({
    hasWithdrawPin: true,
    closureAuthorizedUntil: new Date(clock.now() + settings.closureWindowMs).toISOString(),
    canClose: false,
  });
  expect(await post(player, 'complete')).toMatchObject(refused('BALANCE_LEFT'));

  expect(await withdraw(player, 'close-wd-1', '111111')).toMatchObject(refused('PIN_WRONG'));
  const twins = await Promise.all([withdraw(player, 'close-wd-1'), withdraw(player, 'close-wd-1')]);
  expect(twins.map((reply) => reply.status)).toEqual([200, 200]);
  expect(await status(player)).toMatchObject({ realBalance: 12.5 });
  expect(await withdraw(player, 'close-wd-2')).toMatchObject({ status: 200 });
  expect(await withdraw(player, 'close-wd-2')).toMatchObject({ status: 200 });
  expect(await withdraw(player, 'close-wd-3')).toMatchObject(refused('NOTHING_TO_WITHDRAW'));

  expect(await status(player)).toMatchObject({ realBalance: 0, canClose: true });
  expect(await post(player, 'complete')).toMatchObject({ status: 200 });
  expect(await post(player, 'complete')).toMatchObject(refused('ACCOUNT_CLOSED'));
});

test('the window ends by itself', async () => {
  const player = await withPhone(100);
  await confirm(player);
  clock.advance(settings.closureWindowMs);
  const later = { ...player, ...(await signIn(backend, player.email)) };
  expect(await status(later)).not.toHaveProperty('closureAuthorizedUntil');
  expect(await withdraw(later)).toMatchObject(refused('CLOSURE_NOT_AUTHORIZED'));
  expect(await status(later)).toMatchObject({ realBalance: 1 });
});

test('money at a table and blocked withdrawals hold the closure back', async () => {
  const player = await withPhone(100);
  const wanted = { mode: 'INDIVIDUAL_1V1', betAmount: 1, players: [player.id], fill: 'house' } as const;
  const match = backend.service.matches.start(wanted);
  expect(await confirm(player)).toMatchObject(refused('GAME_IN_PROGRESS'));
  expect(await status(player)).toMatchObject({ realBalance: 0, blockers: [{ code: 'GAME_IN_PROGRESS' }] });
  match.leave(player.id);

  await confirm(player);
  backend.service.accounts.change(player.id, { withdrawBlockedUntil: clock.now() + 1 });
  expect(await status(player)).toMatchObject({ blockers: [{ code: 'WITHDRAWALS_BLOCKED' }] });
  expect(await withdraw(player)).toMatchObject(refused('WITHDRAWALS_BLOCKED'));
  expect(await status(player)).toMatchObject({ realBalance: 1 });
  clock.advance(1);
  expect(await withdraw(player)).toMatchObject({ status: 200 });
});

test('money stays where an identity is refused on the way out', async () => {
  const player = await withPhone(100);
  await confirm(player);
  backend.service.identity.reject(player.id, 'O documento é de outra pessoa.');
  expect(await withdraw(player)).toMatchObject(refused('KYC_REQUIRED'));
  expect(await status(player)).toMatchObject({ realBalance: 1, blockers: [{ code: 'KYC_REQUIRED' }] });
});

test('without a PIN the code of the phone is enough, but no money leaves', async () => {
  const player = await withPhone(100, '');
  await post(player, 'request', {});
  expect(await post(player, 'confirm', { otp: sentCode(backend, PHONE) })).toMatchObject({
    body: { closed: false },
  });
  expect(await withdraw(player)).toMatchObject(refused('PIN_REQUIRED'));
});
