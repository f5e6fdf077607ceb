import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { randomPhone } from '../testing/signUpForm';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const send = (phone: string) => callApi(backend, '/auth/otp/send', { body: { phone } });
const verify = (phone: string, otp: string) => callApi(backend, '/auth/otp/verify', { body: { phone, otp } });

test('a phone-only account gets in by a code, and has to add what it lacks', async () => {
  const phone = randomPhone();
  const { id } = await backend.addPlayer({ name: 'Caio', phone, phoneVerified: true });
  await send(phone);
  const otp = sentCode(backend, phone);
  expect(await verify(phone, otp)).toMatchObject({
    status: 200,
    body: {
      accessToken: expect.any(String),
      credentialsRequired: true,
      user: { id, credentials_required: true },
    },
  });
  expect((await verify(phone, otp)).body.user).toMatchObject({ id });
  clock.advance(settings.lostReplyMs);
  expect((await verify(phone, otp)).status).toBe(400);
});

test('nobody learns which phones have an account', async () => {
  const [phoneOnly, withPassword, unknown] = [randomPhone(), randomPhone(), randomPhone()];
  await backend.addPlayer({ name: 'Caio', phone: phoneOnly, phoneVerified: true });
  await backend.addPlayer({
    name: 'Lia',
    email: 'lia@pedravox.example',
    password: 'segredo',
    phone: withPassword,
    phoneVerified: true,
  });

  const answers = [];
  for (const phone of [phoneOnly, withPassword, unknown]) {
    const calls = [];
    for (let call = 0; call <= settings.codeSends.limit; call += 1) calls.push(await send(phone));
    for (let call = 0; call <= settings.codeTries; call += 1) calls.push(await verify(phone, 'errado'));
    answers.push(calls.map(({ status, body }) => ({ status, body })));
  }
  expect(answers[1]).toEqual(answers[0]);
  expect(answers[2]).toEqual(answers[0]);
  expect(answers[0][settings.codeSends.limit]).toMatchObject({
    status: 429,
    body: { code: 'AUTH_OTP_SEND_RATE_LIMIT' },
  });
  // The app takes these words for a failure of the service, and would keep the wrong code on screen.
  expect(answers[0].at(-1)?.body.error).not.toMatch(
    /indisponível|unavailable|timeout|sem conexão|SMS|serviço/i,
  );
  expect([withPassword, unknown].flatMap((phone) => backend.service.inbox.read(phone))).toEqual([]);
});

test('what strangers ask and guess for a phone keeps its player neither from signing in nor from the own codes', async () => {
  const phone = randomPhone();
  await backend.addPlayer({ name: 'Caio', phone, phoneVerified: true });
  const as = (device: string, path: string, body: object) =>
    callApi(backend, `/auth/otp/${path}`, { body, headers: { 'x-device-id': `device-of-${device}` } });
  await as('player', 'send', { phone });
  const otp = sentCode(backend, phone);
  for (let ask = 0; ask < settings.codeSends.limit; ask += 1) await as('stranger', 'send', { phone });
  for (let guess = 0; guess < settings.codeGuesses.limit; guess += 1)
    await as('stranger', 'verify', { phone, otp: 'errado' });
  expect((await as('stranger', 'send', { phone })).status).toBe(429);
  expect((await as('stranger', 'verify', { phone, otp })).status).toBe(429);

  const { status, body } = await as('player', 'verify', { phone, otp });
  expect(status).toBe(200);
  const token = String(body.accessToken);
  const ownCode = { method: 'POST', token };
  expect((await callApi(backend, '/auth/phone/change/request-current-otp', ownCode)).status).toBe(200);
});

test('a number that is no mobile phone of Brazil is refused', async () => {
  expect((await send('+551133334444')).body.code).toBe('PHONE_INVALID');
});
