import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';

const PIN = '804215';
const OLD = '+5511987650001';
const NEW = '+5511987650002';
const OTHER = '+5511987650003';
const clock = manualClock();
let backend: Backend;

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterEach(() => backend.close());

const post = ({ accessToken: token }: SignedInPlayer, step: string, body?: object) =>
  callApi(backend, `/auth/phone/change/${step}`, { method: 'POST', token, body });
const phoneOf = async ({ accessToken: token }: SignedInPlayer) => {
  const { phone, phone_verified: isVerified } = (await callApi(backend, '/auth/me', { token })).body;
  return isVerified ? phone : null;
};
const refused = (code: string) => ({ status: 400, body: { code, error: expect.any(String) } });

test('the code of the current phone opens the change, also when the start is repeated', async () => {
  const player = await signedInPlayer(backend, { phone: OLD, phoneVerified: true });
  expect(await post(player, 'start', { newPhone: NEW })).toMatchObject(refused('PROOF_REQUIRED'));
  await post(player, 'request-current-otp');
  const currentOtp = sentCode(backend, OLD);
  expect(await post(player, 'start', { newPhone: OTHER, currentOtp })).toMatchObject({ status: 200 });
  const codeOfOther = sentCode(backend, OTHER);
  expect(await post(player, 'start', { newPhone: NEW, currentOtp })).toMatchObject({ status: 200 });
  const otp = sentCode(backend, NEW);

  expect(await post(player, 'confirm', { otp: codeOfOther })).toMatchObject(refused('CODE_WRONG'));
  expect(await phoneOf(player)).toBe(OLD);
  expect(await post(player, 'confirm', { otp })).toMatchObject({ status: 200 });
  expect(await phoneOf(player)).toBe(NEW);
  // The reply may have been lost.
  expect(await post(player, 'confirm', { otp })).toMatchObject({ status: 200 });
  clock.advance(settings.lostReplyMs);
  expect(await post(player, 'confirm', { otp })).toMatchObject(refused('CODE_EXPIRED'));
  expect(await post(player, 'start', { newPhone: OTHER, currentOtp })).toMatchObject(refused('CODE_EXPIRED'));
});

test('a used code is worth nothing after a wrong guess', async () => {
  const player = await signedInPlayer(backend, { phone: OLD, phoneVerified: true });
  await post(player, 'request-current-otp');
  const currentOtp = sentCode(backend, OLD);
  await post(player, 'start', { newPhone: NEW, currentOtp });
  for (const code of ['0000', currentOtp])
    expect(await post(player, 'start', { newPhone: OTHER, currentOtp: code })).toMatchObject(
      refused('CODE_EXPIRED'),
    );
});

test('a player with a PIN needs it, whatever else is right', async () => {
  const player = await signedInPlayer(backend, { phone: OLD, phoneVerified: true, withdrawPin: PIN });
  await post(player, 'request-current-otp');
  const currentOtp = sentCode(backend, OLD);
  expect(await post(player, 'start', { newPhone: NEW, currentOtp })).toMatchObject(refused('PIN_INCOMPLETE'));
  expect(await post(player, 'start', { newPhone: NEW, pin: '111111', currentOtp })).toMatchObject(
    refused('PIN_WRONG'),
  );
  expect(await post(player, 'start', { newPhone: NEW, pin: PIN })).toMatchObject({ status: 200 });
  const otp = sentCode(backend, NEW);
  clock.advance(settings.codeLifeMs);
  expect(await post(player, 'confirm', { otp })).toMatchObject(refused('CODE_EXPIRED'));
  expect(await phoneOf(player)).toBe(OLD);
});

test('a first phone is opened by the code of a verified e-mail alone', async () => {
  const player = await signedInPlayer(backend, { emailVerified: false });
  const start = (emailOtp?: string) => post(player, 'start', { newPhone: NEW, emailOtp });
  expect(await post(player, 'request-current-otp')).toMatchObject(refused('PHONE_REQUIRED'));
  expect(await post(player, 'request-email-otp')).toMatchObject(refused('EMAIL_NOT_VERIFIED'));
  expect(await start('123456')).toMatchObject(refused('SUPPORT_REQUIRED'));

  backend.service.accounts.change(player.id, { emailVerified: true });
  await post(player, 'request-email-otp');
  expect(await start(sentCode(backend, player.email))).toMatchObject({ status: 200 });
  expect(await post(player, 'confirm', { otp: sentCode(backend, NEW) })).toMatchObject({ status: 200 });
  expect(await phoneOf(player)).toBe(NEW);
});

test('takes no number that is incomplete or in use, not even when another player was faster', async () => {
  const player = await signedInPlayer(backend, { withdrawPin: PIN });
  const rival = await signedInPlayer(backend, { withdrawPin: PIN });
  for (const newPhone of ['+551198765000', '11987650002', '+55119876500021'])
    expect(await post(player, 'start', { newPhone, pin: PIN })).toMatchObject(refused('PHONE_INVALID'));
  await post(player, 'start', { newPhone: NEW, pin: PIN });
  const otp = sentCode(backend, NEW);
  await post(rival, 'start', { newPhone: NEW, pin: PIN });
  expect(await post(rival, 'confirm', { otp: sentCode(backend, NEW) })).toMatchObject({ status: 200 });
  expect(await post(player, 'confirm', { otp })).toMatchObject({
    status: 409,
    body: { code: 'PHONE_ALREADY_REGISTERED' },
  });
  expect(await post(player, 'start', { newPhone: NEW, pin: PIN })).toMatchObject({ status: 409 });
});
