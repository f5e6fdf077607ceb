import { generateKeyPairSync, randomUUID, sign, type KeyObject } from 'node:crypto';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer } from '../testing/signedInPlayer';
import { randomPhone, signUpForm } from '../testing/signUpForm';
import { startStandIn, type StandIn } from '../testing/standIn';

const clock = manualClock();
const given = structuredClone(settings);
const CLIENT_ID = 'pedravox.example';
let backend: Backend;
let google: StandIn;

const newKey = () => generateKeyPairSync('rsa', { modulusLength: 2048 });
const keys = new Map([['first', newKey()]]);
const keySet = () => ({
  keys: [...keys].map(([kid, { publicKey }]) => ({
    ...publicKey.export({ format: 'jwk' }),
    kid,
    alg: 'RS256',
  })),
});

beforeAll(async () => {
  google = await startStandIn(keySet);
  backend = await startBackend({ port: 0, clock });
});
beforeEach(() => {
  Object.assign(settings, { googleClientId: CLIENT_ID, googleKeysUrl: google.url });
});
afterEach(() => Object.assign(settings, structuredClone(given)));
afterAll(() => Promise.all([google.close(), backend.close()]));

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

const goodClaims = () => ({
  iss: 'https://accounts.google.com',
  aud: CLIENT_ID,
  sub: randomUUID(),
  exp: clock.now() / 1000 + 3600,
  email: `${randomUUID()}@pedravox.example`,
  email_verified: true,
  name: 'Bia Souza',
});

function idToken(claims: object, kid = 'first', key: KeyObject = keys.get(kid)!.privateKey, alg = 'RS256') {
  const content = `${encode({ alg, kid })}.${encode(claims)}`;
  return `${content}.${sign('sha256', Buffer.from(content), key).toString('base64url')}`;
}

const post = (path: string, body: object) => callApi(backend, `/auth/${path}`, { body });
const enter = (claims: object) => post('google', { idToken: idToken(claims) });

test('somebody new gets an account once the phone is proven, and signs in at once from then on', async () => {
  const claims = goodClaims();
  const { pendingToken, ...step } = (await enter(claims)).body;
  expect(step).toEqual({ requiresPhone: true, profile: { name: 'Bia Souza' } });

  const { phone, nickname } = signUpForm();
  const complete = (entries: object = {}) =>
    post('google/complete', { pendingToken, phone, nickname, state_uf: 'BA', ...entries });
  await post('oauth/phone/otp', { pendingToken, phone, provider: 'google' });
  const otp = sentCode(backend, phone);
  expect((await complete()).status).toBe(400);
  expect((await complete({ otp, phone: randomPhone() })).body.code).toBe('CODE_EXPIRED');
  expect((await complete({ otp, nickname: 'renata' })).body.code).toBe('NICKNAME_TAKEN');

  settings.captcha = { ...given.captcha, siteKey: 'site', secret: 'ours' };
  expect((await complete({ otp })).body.code).toBe('CAPTCHA_REFUSED');
  settings.captcha = given.captcha;

  const opened = await complete({ otp });
  expect(opened).toMatchObject({
    status: 200,
    body: {
      accessToken: expect.any(String),
      credentialsRequired: false,
      user: {
        name: 'Bia Souza',
        nickname,
        email: claims.email,
        email_verified: true,
        phone,
        phone_verified: true,
        state_uf: 'BA',
        date_of_birth: '',
        profile_complete: false,
      },
    },
  });
  const { id } = opened.body.user as { id: string };
  expect((await complete({ otp })).body.user).toMatchObject({ id });
  expect((await enter({ ...claims, email: 'mudou@pedravox.example' })).body.user).toMatchObject({ id });
});

test('without the phone step a nickname completes the account, by either path', async () => {
  settings.progressivePhoneVerification = true;
  const { pendingToken, ...step } = (await enter(goodClaims())).body;
  expect(step).toEqual({ requiresProfile: true, profile: { name: 'Bia Souza' } });
  const { nickname } = signUpForm();
  expect((await post('apple/complete', { pendingToken, nickname, state_uf: 'BA' })).body.user).toMatchObject({
    nickname,
    phone: '',
    phone_verified: false,
  });
});

test('an account with the same address is linked, unless its owner has yet to prove the address', async () => {
  const player = await signedInPlayer(backend);
  const claims = { ...goodClaims(), email: player.email.toUpperCase() };
  expect((await enter(claims)).body.user).toMatchObject({ id: player.id });

  const squatter = await signedInPlayer(backend, { emailVerified: false });
  expect(await enter({ ...goodClaims(), email: squatter.email })).toMatchObject({
    status: 409,
    body: { code: 'EMAIL_ALREADY_REGISTERED' },
  });
});

test('a phone that has an account is refused; of a closed one only its owner hears', async () => {
  const { pendingToken } = (await enter(goodClaims())).body;
  const phone = randomPhone();
  const { id } = await signedInPlayer(backend, { phone, phoneVerified: true });
  const send = () => post('oauth/phone/otp', { pendingToken, phone, provider: 'google' });
  expect((await send()).body.code).toBe('PHONE_ALREADY_REGISTERED');
  backend.service.accounts.change(id, { status: 'CLOSED', closedAt: clock.now() });
  expect((await send()).status).toBe(200);
  const completion = { pendingToken, phone, otp: sentCode(backend, phone), nickname: signUpForm().nickname };
  expect((await post('google/complete', completion)).body).toMatchObject({
    code: 'ACCOUNT_CLOSED',
    reactivationMethods: ['sms'],
    phone,
  });
});

test.each<[string, () => string]>([
  ['for another app', () => idToken({ ...goodClaims(), aud: 'another' })],
  ['of another issuer', () => idToken({ ...goodClaims(), iss: 'https://example.com' })],
  ['that has run out', () => idToken({ ...goodClaims(), exp: clock.now() / 1000 })],
  ['of an address that is not verified', () => idToken({ ...goodClaims(), email_verified: false })],
  ['signed with another key', () => idToken(goodClaims(), 'first', newKey().privateKey)],
  [
    'signed with a key that Google does not know',
    () => idToken(goodClaims(), 'unknown', newKey().privateKey),
  ],
  ['that names no signature', () => idToken(goodClaims(), 'first', undefined, 'none')],
  ['that is none', () => 'a.b'],
])('refuses a token %s', async (_name, token) => {
  const { status, body } = await post('google', { idToken: token() });
  expect({ status, code: body.code }).toEqual({ status: 400, code: expect.stringMatching(/^GOOGLE_/) });
});

test('follows when Google changes its keys, and says so when nobody can be asked', async () => {
  keys.set('second', newKey());
  expect((await post('google', { idToken: idToken(goodClaims(), 'second') })).status).toBe(200);

  keys.set('third', newKey());
  settings.googleKeysUrl = 'http://127.0.0.1:9';
  expect((await post('google', { idToken: idToken(goodClaims(), 'third') })).status).toBe(503);
  settings.googleClientId = '';
  expect((await enter(goodClaims())).status).toBe(503);
});
