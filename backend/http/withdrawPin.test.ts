import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';

const OLD_PIN = '804215';
const PIN = '590318';
const PHONE = '+5511987650009';
const clock = manualClock();
let backend: Backend;

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterEach(() => backend.close());

const request = ({ accessToken: token }: SignedInPlayer, proof: object) =>
  callApi(backend, '/wallet/pin/reset/request', { token, body: { channel: 'sms', ...proof } });
const confirm = ({ accessToken: token }: SignedInPlayer, otp: unknown, pin = PIN, confirmPin = pin) =>
  callApi(backend, '/wallet/pin/reset/confirm', { token, body: { otp, pin, confirmPin } });
const pinWorks = async ({ accessToken: token }: SignedInPlayer, pin: string) => {
  const body = { newPhone: '+5511987650010', pin };
  return (await callApi(backend, '/auth/phone/change/start', { token, body })).status === 200;
};
const refused = (code: string) => ({ status: 400, body: { code } });

/** The way by the phone's code. */
async function openByPhone(player: SignedInPlayer): Promise<unknown> {
  const token = player.accessToken;
  await callApi(backend, '/auth/phone/change/request-current-otp', { method: 'POST', token });
  return (await request(player, { currentOtp: sentCode(backend, PHONE) })).body.resetToken;
}

const holder = () => signedInPlayer(backend, { phone: PHONE, phoneVerified: true, withdrawPin: OLD_PIN });

test('who holds the phone sets a new PIN at once, and withdrawals wait for a day', async () => {
  const player = await holder();
  const resetToken = await openByPhone(player);
  expect(await confirm(player, resetToken)).toMatchObject({ status: 200 });
  expect((await callApi(backend, '/auth/me', { token: player.accessToken })).body).toMatchObject({
    has_withdraw_pin: true,
    withdraw_blocked_until: new Date(clock.now() + settings.pinResetBlockMs).toISOString(),
  });
  expect(await pinWorks(player, OLD_PIN)).toBe(false);
  expect(await pinWorks(player, PIN)).toBe(true);
});

test('a new PIN whose reply got lost can be sent again, another one cannot', async () => {
  const player = await holder();
  const resetToken = await openByPhone(player);
  const first = await confirm(player, resetToken);
  expect(await confirm(player, resetToken)).toMatchObject({ status: 200, body: first.body });
  expect(await confirm(player, resetToken, '112233')).toMatchObject(refused('CODE_EXPIRED'));
  expect(await confirm(player, resetToken)).toMatchObject(refused('CODE_EXPIRED'));
  expect(await pinWorks(player, PIN)).toBe(true);
});

test.each([
  ['sms', '(11) 9****-0009'],
  ['email', /^.\*\*\*@pedravox\.example$/],
])('who knows the password also needs the code sent by %s', async (channel, destinationHint) => {
  const player = await holder();
  const reply = await request(player, { channel, password: player.password });
  expect(reply.body).toEqual({
    destinationHint:
      typeof destinationHint === 'string' ? destinationHint : expect.stringMatching(destinationHint),
  });
  const otp = sentCode(backend, channel === 'sms' ? PHONE : player.email);
  expect(await confirm(player, otp)).toMatchObject({ status: 200 });
});

test('nothing else opens the way, and wrong passwords run out', async () => {
  const player = await holder();
  expect(await request(player, {})).toMatchObject(refused('PROOF_REQUIRED'));
  expect(await request(player, { channel: 'email', currentOtp: '123456' })).toMatchObject(
    refused('CODE_EXPIRED'),
  );
  expect(await confirm(player, '123456')).toMatchObject(refused('CODE_EXPIRED'));
  const replies = Array.from({ length: settings.pinAttempts.limit }, () =>
    request(player, { password: 'x' }),
  );
  for (const reply of await Promise.all(replies)) expect(reply).toMatchObject(refused('PASSWORD_WRONG'));
  expect(await request(player, { password: player.password })).toMatchObject({ status: 429 });
  expect(backend.service.inbox.read()).toHaveLength(0);

  const newcomer = await signedInPlayer(backend);
  const { password } = newcomer;
  expect(await request(newcomer, { password })).toMatchObject(refused('PIN_REQUIRED'));
});

test('the new PIN is typed twice and not easily guessed; a refused one costs no second proof', async () => {
  const player = await holder();
  const resetToken = await openByPhone(player);
  for (const [pin, confirmation, code] of [
    ['59031', '59031', 'PIN_INCOMPLETE'],
    [PIN, '590319', 'PIN_MISMATCH'],
    ['777777', '777777', 'PIN_TOO_SIMPLE'],
    ['123456', '123456', 'PIN_TOO_SIMPLE'],
    ['987654', '987654', 'PIN_TOO_SIMPLE'],
  ] as const)
    expect(await confirm(player, resetToken, pin, confirmation)).toMatchObject(refused(code));
  expect(await confirm(player, resetToken, '112233')).toMatchObject({ status: 200 });
});

test('the way is open to that player alone, and not for long', async () => {
  const player = await holder();
  const thief = await signedInPlayer(backend, { withdrawPin: OLD_PIN });
  const resetToken = await openByPhone(player);
  expect(await confirm(thief, resetToken)).toMatchObject(refused('CODE_EXPIRED'));
  clock.advance(settings.codeLifeMs);
  expect(await confirm(player, resetToken)).toMatchObject(refused('CODE_EXPIRED'));
});
