/*
 * Runs the password routes end to end: mailed links, login limits, ended sessions, and credentials
 * for accounts that began with a phone. One backend and one manual clock serve all the tests, so
 * each test makes its own player and the attempts counted for one address do not weigh on another.
 * Links and codes are picked out of what the backend has sent, by address or phone number.
 */
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { sentToken } from '../testing/sentToken';
import { signedInPlayer } from '../testing/signedInPlayer';
import { randomPhone } from '../testing/signUpForm';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const post = (path: string, body: object, token?: string) =>
  callApi(backend, `/auth/${path}`, { body, token });
const NEW_PASSWORD = 'nova senha';

test('a mailed link sets a new password once and signs the player out everywhere', async () => {
  const { email, password, accessToken, refreshToken } = await signedInPlayer(backend);
  const guess = () => post('login', { email, password: 'esquecida' });
  // These wrong guesses use up the allowance, so the next one is refused for its number and not
  // for its password.
  await Promise.all(Array.from({ length: settings.loginAttempts.limit }, guess));
  expect((await guess()).body.code).toBe('AUTH_LOGIN_RATE_LIMIT');
  // The spaces and capitals check that the address is normalized before the account is looked up.
  expect((await post('forgot-password', { email: ` ${email.toUpperCase()} ` })).status).toBe(200);
  const token = sentToken(backend, email);

  // The short password is refused before the link is spent, which is why the same token still
  // works in the next call.
  expect((await post('reset-password', { token, password: 'curta' })).body.code).toBe('PASSWORD_TOO_SHORT');
  expect((await post('reset-password', { token, password: NEW_PASSWORD })).status).toBe(200);
  expect((await post('reset-password', { token, password: 'mais uma' })).body.code).toBe('LINK_ALREADY_USED');

  // Both tokens date from before the reset, and neither may outlive it.
  expect((await callApi(backend, '/auth/me', { token: accessToken })).body.code).toBe('TOKEN_REVOKED');
  expect((await post('token/refresh', { refreshToken })).body.code).toBe('SESSION_REVOKED');
  expect((await post('login', { email, password })).body.code).toBe('INVALID_CREDENTIALS');
  // The clock has not moved since the guesses were refused, so it is the reset that lets this
  // login through.
  expect((await post('login', { email, password: NEW_PASSWORD })).status).toBe(200);
});

test('a new password from a browser lets the player into the app, also while strangers guess', async () => {
  const { email, password } = await signedInPlayer(backend);
  // Each name stands for a device of its own, since logins are limited by device as well as by
  // account.
  const on = (device: string) => ({ 'x-device-id': `device-of-${device}` });
  const signIn = async (device: string, guess: string) =>
    (await callApi(backend, '/auth/login', { headers: on(device), body: { email, password: guess } })).status;
  const { limit } = settings.loginAttempts;
  // One good login first, so that the app is a device the account has seen before the guessing
  // starts.
  await signIn('the-app', password);
  for (let time = 0; time < limit; time += 1) await signIn('the-app', 'esquecida');
  // Right password, but the failed guesses from this same device still hold it back.
  expect(await signIn('the-app', password)).toBe(429);

  await post('forgot-password', { email });
  const body = { token: sentToken(backend, email), password: NEW_PASSWORD };
  await callApi(backend, '/auth/reset-password', { headers: on('the-browser'), body });
  // Every stranger guesses once from a new device, so only a limit that adds them up can stop
  // them.
  for (let stranger = 0; stranger < 3 * limit; stranger += 1) await signIn(`stranger-${stranger}`, 'x');
  const devices = ['one-more-stranger', 'the-app', 'the-browser'];
  // All three know the new password. The unknown device is held back by the strangers' guesses,
  // while the app and the browser that did the reset get in.
  expect(await Promise.all(devices.map((device) => signIn(device, NEW_PASSWORD)))).toEqual([429, 200, 200]);
});

test('a new password ends the former one and its links, whatever was under way', async () => {
  const { email, password } = await signedInPlayer(backend);
  await post('forgot-password', { email });
  const older = sentToken(backend, email);
  await post('forgot-password', { email });
  // Not awaited yet, so that the logins with the former password run while the reset is under way.
  const reset = post('reset-password', { token: sentToken(backend, email), password: NEW_PASSWORD });
  const logins = await Promise.all(Array.from({ length: 9 }, () => post('login', { email, password })));
  await reset;
  // A login may have been refused or may have slipped in before the reset. Without a token the
  // text "undefined" is sent, so both cases must end in 401.
  for (const { body } of logins)
    expect((await callApi(backend, '/auth/me', { token: String(body.accessToken) })).status).toBe(401);
  // This link was never used, so the answer is that it expired and not that it was already used.
  expect((await post('reset-password', { token: older, password })).body.code).toBe('LINK_EXPIRED');
});

test('a link runs out, and one without its token never worked', async () => {
  const { email, accessToken } = await signedInPlayer(backend);
  await callApi(backend, '/auth/password-link', { method: 'POST', token: accessToken });
  const token = sentToken(backend, email);
  // Exactly the life of a link: it must be dead at that very moment and not just later.
  clock.advance(settings.passwordLinkLifeMs);
  for (const body of [{ token }, {}])
    expect((await post('reset-password', { ...body, password: NEW_PASSWORD })).body.code).toBe(
      'LINK_EXPIRED',
    );
});

test('a link is worth nothing once the account has another address', async () => {
  const { id, email, accessToken } = await signedInPlayer(backend);
  await callApi(backend, '/auth/password-link', { method: 'POST', token: accessToken });
  // The link went to the former address, which is also where sentToken looks for it below.
  backend.service.accounts.change(id, { email: `novo-${email}` });
  const reply = await post('reset-password', { token: sentToken(backend, email), password: NEW_PASSWORD });
  expect(reply.body.code).toBe('LINK_EXPIRED');
});

test('an unknown address gets the same answers, and has the same limit', async () => {
  const { email } = await signedInPlayer(backend);
  const ask = async (address: string) => {
    const replies = [];
    // Runs once more than the limit allows, so the last reply is the refusal.
    for (let call = 0; call <= settings.recoveryAttempts.limit; call += 1)
      replies.push(await post('forgot-password', { email: address }));
    return replies.map(({ status, body }) => ({ status, body }));
  };
  const answers = await ask(email);
  // Status and body have to agree call by call, or the difference would show which addresses have
  // an account.
  expect(await ask('ninguem@pedravox.example')).toEqual(answers);
  expect(answers.at(-1)).toMatchObject({ status: 429, body: { code: 'AUTH_PASSWORD_RECOVERY_RATE_LIMIT' } });
});

test('a phone-only account takes an e-mail and a password, and signs in with them from then on', async () => {
  const phone = randomPhone();
  await backend.addPlayer({ name: 'Caio', phone, phoneVerified: true });
  await post('otp/send', { phone });
  const session = await post('otp/verify', { phone, otp: sentCode(backend, phone) });
  // Every call uses the session from the phone code, which stays valid after the password is set.
  const save = (email: string, password = NEW_PASSWORD) =>
    post('legacy-phone/credentials', { email, password }, String(session.body.accessToken));

  const email = 'caio@pedravox.example';
  // Taken by another account, and found in spite of the capital letter. This failure and the next
  // leave the account without an address, so the proper one can still be saved.
  expect((await save('Renata@pedravox.example')).body.code).toBe('EMAIL_ALREADY_REGISTERED');
  expect((await save('caio@pedravox')).body.code).toBe('EMAIL_INVALID');
  const saved = {
    status: 200,
    body: { user: { email, email_verified: false, credentials_required: false } },
  };
  expect(await save(email)).toMatchObject(saved);
  // As when the first reply was lost.
  expect(await save(email)).toMatchObject(saved);
  expect(sentToken(backend, email)).toBeTruthy();

  // Well formed, but once the account has an address this route does not exchange it.
  expect((await save('outro@pedravox.example')).body.code).toBe('EMAIL_INVALID');
  // With credentials in place the password is checked as in a login, so a different one is refused
  // and not stored.
  expect((await save(email, 'uma terceira')).body.code).toBe('INVALID_CREDENTIALS');
  expect((await post('login', { email, password: NEW_PASSWORD })).status).toBe(200);
});
