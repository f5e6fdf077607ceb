import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer } from '../testing/signedInPlayer';
import { randomPhone } from '../testing/signUpForm';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const post = (path: string, body: object) => callApi(backend, `/auth/${path}`, { body });

async function closedPlayer(given: { phone?: string } = {}) {
  const player = await signedInPlayer(backend, { ...given, phoneVerified: given.phone !== undefined });
  backend.service.accounts.change(player.id, {
    status: 'CLOSED',
    closedAt: clock.now(),
    closureAuthorizedUntil: clock.now() + settings.closureWindowMs,
  });
  const signIn = () => post('login', { email: player.email, password: player.password });
  return { ...player, signIn };
}

test('the phone of a closed account is told to whoever knows the password, and its code reopens the account', async () => {
  const phone = randomPhone();
  const { id, email, signIn } = await closedPlayer({ phone });
  expect((await post('login', { email, password: 'errada' })).body).toEqual({
    code: 'INVALID_CREDENTIALS',
    error: expect.any(String),
  });
  expect(await signIn()).toMatchObject({
    status: 403,
    body: { code: 'ACCOUNT_CLOSED', reactivationMethods: ['sms'], phone },
  });
  await post('otp/send', { phone });
  expect(await post('account/reactivate', { phone, otp: sentCode(backend, phone) })).toMatchObject({
    status: 200,
    body: { accessToken: expect.any(String), user: { id, account_status: 'ACTIVE' } },
  });
  expect((await signIn()).status).toBe(200);
});

test('a reactivation whose reply got lost can be sent again, with the same code or with the next', async () => {
  const phone = randomPhone();
  const { id } = await closedPlayer({ phone });
  const reactivate = () => post('account/reactivate', { phone, otp: sentCode(backend, phone) });
  await post('otp/send', { phone });
  await reactivate();
  expect((await reactivate()).body.user).toMatchObject({ id });
  await post('otp/send', { phone });
  expect(backend.service.inbox.read(phone)).toHaveLength(2);
  expect((await reactivate()).body.user).toMatchObject({ id });
  expect((await post('otp/verify', { phone, otp: sentCode(backend, phone) })).status).toBe(400);
});

test('a right code that meets a closed account is worth its return, once and not for long', async () => {
  const phone = randomPhone();
  const { id } = await closedPlayer({ phone });
  const proof = async () => {
    await post('otp/send', { phone });
    const { body } = await post('otp/verify', { phone, otp: sentCode(backend, phone) });
    expect(body).toMatchObject({ code: 'ACCOUNT_CLOSED', reactivationMethods: ['sms'], phone });
    return { reactivationToken: body.reactivationToken };
  };
  const late = await proof();
  clock.advance(settings.codeLifeMs);
  expect((await post('account/reactivate', late)).body.code).toBe('REACTIVATION_EXPIRED');

  const [first, second] = [await proof(), await proof()];
  expect((await post('account/reactivate', first)).body.user).toMatchObject({ id });
  for (const used of [first, second])
    expect((await post('account/reactivate', used)).body.code).toBe('REACTIVATION_EXPIRED');
});

test('without a phone the account comes back by a code to its e-mail', async () => {
  const { id, email, signIn } = await closedPlayer();
  const { reactivationRequestToken, ...refusal } = (await signIn()).body;
  expect(refusal).toEqual({
    error: expect.any(String),
    code: 'ACCOUNT_CLOSED',
    reactivationMethods: ['email'],
    maskedEmail: `${email[0]}***@pedravox.example`,
  });
  await post('account/reactivate/email/request', { reactivationRequestToken });
  const confirm = (code: string) =>
    post('account/reactivate/email/confirm', { reactivationRequestToken, code });
  expect((await confirm('errado')).status).toBe(400);
  expect((await confirm(sentCode(backend, email))).body).toMatchObject({
    accessToken: expect.any(String),
    user: { id, account_status: 'ACTIVE' },
  });
  expect((await confirm(sentCode(backend, email))).body.user).toMatchObject({ id });
  clock.advance(settings.lostReplyMs);
  expect((await confirm(sentCode(backend, email))).body.code).toBe('REACTIVATION_EXPIRED');
});

test('after half a year only the support brings an account back', async () => {
  const phone = randomPhone();
  const { signIn } = await closedPlayer({ phone });
  clock.advance(settings.reactivationMs - 1);
  expect((await signIn()).body.reactivationMethods).toEqual(['sms']);
  await post('otp/send', { phone });
  clock.advance(1);
  const nothing = { error: expect.any(String), code: 'ACCOUNT_CLOSED', reactivationMethods: [] };
  expect((await signIn()).body).toEqual(nothing);
  expect((await post('account/reactivate', { phone, otp: sentCode(backend, phone) })).body).toEqual(nothing);
  expect((await signIn()).body).toEqual(nothing);
});
