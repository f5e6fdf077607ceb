import { randomUUID } from 'node:crypto';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import { sentCode } from '../testing/sentCode';
import { sentToken } from '../testing/sentToken';
import { signedInPlayer } from '../testing/signedInPlayer';
import { signUpForm } from '../testing/signUpForm';
import { startStandIn } from '../testing/standIn';

const clock = manualClock();
const given = structuredClone(settings);
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterEach(() => Object.assign(settings, structuredClone(given)));
afterAll(() => backend.close());

type Form = Partial<ReturnType<typeof signUpForm>> & Record<string, unknown>;

const register = (form: Form, key: string = randomUUID(), device = `device-of-${key}`) =>
  callApi(backend, '/auth/register', {
    body: form,
    headers: { 'idempotency-key': key, 'x-device-id': device },
  });
const complete = (pendingToken: unknown, otp: string) =>
  callApi(backend, '/auth/register/complete', { body: { pendingToken, otp } });
const signIn = ({ email, password }: Form) => callApi(backend, '/auth/login', { body: { email, password } });
const otherCode = (code: string) => (code === '000000' ? '111111' : '000000');

test('an account is there once its code was right, and its address waits for a confirmation', async () => {
  const form = { ...signUpForm(), nickname: ` Bia_${randomUUID().slice(0, 8)} ` };
  const { phone, email } = form;
  const { status, body } = await register({ ...form, email: email.toUpperCase(), cpf: '52998224725' });
  expect({ status, body }).toEqual({
    status: 200,
    body: {
      phone,
      phoneMasked: `(11) 9****-${phone.slice(-4)}`,
      pendingToken: expect.any(String),
    },
  });
  const code = sentCode(backend, phone);
  expect(await complete(body.pendingToken, otherCode(code))).toMatchObject({
    status: 400,
    body: { code: 'CODE_WRONG' },
  });
  expect((await signIn(form)).status).toBe(400);

  const session = await complete(body.pendingToken, code);
  expect(session.body).toMatchObject({
    accessToken: expect.any(String),
    refreshToken: expect.any(String),
    credentialsRequired: false,
    user: {
      name: 'Bia Souza',
      nickname: form.nickname.trim().toLowerCase(),
      email,
      email_verified: false,
      phone,
      phone_verified: true,
      cpf: '52998224725',
      date_of_birth: '2000-01-31',
      state_uf: 'SP',
      profile_complete: true,
    },
  });
  expect(sentToken(backend, email)).toBeTruthy();
  expect((await signIn(form)).status).toBe(200);
});

test('the right code opens the same account again for a short while, until another one is tried', async () => {
  const signUp = async () => {
    const form = signUpForm();
    const { pendingToken } = (await register(form)).body;
    const code = sentCode(backend, form.phone);
    const replies = await Promise.all([complete(pendingToken, code), complete(pendingToken, code)]);
    expect(replies.map(({ body }) => body.user)).toEqual(
      Array(2).fill(expect.objectContaining({ email: form.email })),
    );
    return {
      again: () => complete(pendingToken, code),
      guess: () => complete(pendingToken, otherCode(code)),
    };
  };
  const finished = { status: 409, body: { code: 'SIGN_UP_FINISHED' } };
  const { again } = await signUp();
  clock.advance(settings.lostReplyMs - 1);
  expect((await again()).status).toBe(200);
  clock.advance(1);
  expect(await again()).toMatchObject(finished);

  const next = await signUp();
  expect(await next.guess()).toMatchObject(finished);
  expect(await next.again()).toMatchObject(finished);
});

test.each<[string, Form]>([
  ['NAME_INVALID', { name: ' Li ' }],
  ['NICKNAME_INVALID', { nickname: 'bia-souza' }],
  ['NICKNAME_NOT_ALLOWED', { nickname: 'Suporte_Pedravox' }],
  ['EMAIL_INVALID', { email: 'bia@pedravox' }],
  ['EMAIL_INVALID', { email: `${'b'.repeat(53)}@example.com` }],
  ['PASSWORD_TOO_SHORT', { password: 'curta' }],
  ['PHONE_INVALID', { phone: '+5511987' }],
  ['PHONE_INVALID', { phone: undefined }],
  ['CPF_INVALID', { cpf: '52998224724' }],
  ['STATE_INVALID', { state_uf: 'XX' }],
  ['BIRTH_DATE_INVALID', { date_of_birth: '31/01/2000' }],
  ['UNDERAGE', { date_of_birth: '2008-03-02T03:00:00.000Z' }],
  ['REFERRAL_CODE_INVALID', { referralCode: 'AB0' }],
])('refuses with %s the entry %j', async (code, entry) => {
  const form = signUpForm();
  const reply = await register({ ...form, ...entry });
  expect({ status: reply.status, code: reply.body.code }).toEqual({ status: 400, code });
  expect(backend.service.inbox.read(form.phone)).toEqual([]);
});

test('whoever comes by a code counts for its player, and as a friend who stays after some matches', async () => {
  const ana = await signedInPlayer(backend);
  const referral = async () => (await callApi(backend, '/game/me/referral', { token: ana.accessToken })).body;
  const { referralCode, shareUrl } = await referral();
  expect(new URL(String(shareUrl)).searchParams.get('ref')).toBe(referralCode);
  for (const code of [referralCode, referralCode, 'PRACA']) {
    const form = { ...signUpForm(), referralCode: code };
    const reply = await complete((await register(form)).body.pendingToken, sentCode(backend, form.phone));
    expect(reply.status).toBe(200);
  }
  expect(await referral()).toMatchObject({ activeFriends: 0, pendingReferrals: 2 });
  const form = { ...signUpForm(), referralCode };
  const { pendingToken } = (await register(form)).body;
  const friend = (await complete(pendingToken, sentCode(backend, form.phone))).body.user as { id: string };
  backend.service.accounts.change(friend.id, { kycStatus: 'APPROVED' });
  const meet = () =>
    backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [friend.id, ana.id], targetScore: 1 });
  // Nobody has played where one of them only sits down and leaves.
  for (const { id } of [friend, ana])
    for (let left = 0; left < settings.activeFriendMatches; left += 1) meet().leave(id);
  for (let played = 0; played < settings.activeFriendMatches; played += 1) {
    expect(await referral()).toMatchObject({ activeFriends: 0, pendingReferrals: 3 });
    playOut(meet(), clock);
  }
  expect(await referral()).toMatchObject({ activeFriends: 1, pendingReferrals: 2 });
});

test('one e-mail, phone, CPF and nickname for each player, also when two sign up at once', async () => {
  const taken = { ...signUpForm(), cpf: '11144477735' };
  const rival = { ...signUpForm(), email: taken.email };
  const waiting = (await register(rival)).body.pendingToken;
  await complete((await register(taken)).body.pendingToken, sentCode(backend, taken.phone));

  const codes = [];
  for (const field of ['email', 'phone', 'cpf', 'nickname'] as const)
    codes.push((await register({ ...signUpForm(), [field]: taken[field].toUpperCase() })).body.code);
  expect(codes).toEqual([
    'EMAIL_ALREADY_REGISTERED',
    'PHONE_ALREADY_REGISTERED',
    'CPF_ALREADY_REGISTERED',
    'NICKNAME_TAKEN',
  ]);
  expect(await complete(waiting, sentCode(backend, rival.phone))).toMatchObject({
    status: 409,
    body: { code: 'EMAIL_ALREADY_REGISTERED' },
  });
});

test('a repeated request is the same sign-up; a failed or a changed one starts anew', async () => {
  const form = signUpForm();
  const key = randomUUID();
  expect((await register({ ...form, name: '-' }, key)).status).toBe(400);

  const [first, hasty] = await Promise.all([register(form, key), register(form, key)]);
  expect([first, hasty].map(({ body }) => body.code)).toContain('REGISTER_IN_PROGRESS');
  const { pendingToken } = first.status === 200 ? first.body : hasty.body;
  const repeated = await register({ ...form, turnstileToken: 'another' }, key);
  expect(repeated.body.pendingToken).toBe(pendingToken);
  expect(backend.service.inbox.read(form.phone)).toHaveLength(1);

  const changed = await register({ ...form, password: 'outra senha' }, key);
  expect(changed.body.pendingToken).not.toBe(pendingToken);
  clock.advance(settings.pendingSignUpLifeMs);
  expect((await complete(pendingToken, sentCode(backend, form.phone))).body.code).toBe('SIGN_UP_EXPIRED');
  expect((await register({ ...form, password: 'outra senha' }, key)).body.pendingToken).not.toBe(
    changed.body.pendingToken,
  );
  expect((await callApi(backend, '/auth/register', { body: form })).body.code).toBe(
    'IDEMPOTENCY_KEY_REQUIRED',
  );
});

test('a new code takes the place of the first one, and sending them has a limit', async () => {
  const form = signUpForm();
  const headers = { 'x-device-id': 'device-that-resends' };
  const { pendingToken } = (await register(form, undefined, 'device-that-resends')).body;
  const first = sentCode(backend, form.phone);
  const resend = () => callApi(backend, '/auth/register/resend', { headers, body: { pendingToken } });
  do expect((await resend()).status).toBe(200);
  while (sentCode(backend, form.phone) === first);
  expect((await complete(pendingToken, first)).body.code).toBe('CODE_WRONG');

  const replies = await Promise.all(Array.from({ length: settings.codeSends.limit }, resend));
  expect(replies.at(-1)).toMatchObject({ status: 429, body: { code: 'AUTH_OTP_SEND_RATE_LIMIT' } });
  expect((await complete(pendingToken, sentCode(backend, form.phone))).status).toBe(200);
});

test('with the phone verified later, the account is there at once and only once', async () => {
  settings.progressivePhoneVerification = true;
  const { phone: _later, ...form } = signUpForm();
  const key = randomUUID();
  const replies = await Promise.all([register(form, key), register(form), register(form)]);
  const sessions = replies.filter(({ status }) => status === 200);
  expect(sessions).toHaveLength(1);
  expect(sessions[0].body).toMatchObject({
    accessToken: expect.any(String),
    user: { phone: '', phone_verified: false, email_verified: false, canPlayFree: false },
  });
});

test('a captcha is checked by its own service, once both of its keys are set', async () => {
  const features = async () => (await callApi(backend, '/auth/features')).body;
  expect(await features()).toMatchObject({ progressivePhoneVerification: false, turnstileEnabled: false });

  const service = await startStandIn((question) => {
    const { secret, response } = Object.fromEntries(new URLSearchParams(question));
    return { success: secret === 'ours' && response === 'human' };
  });
  settings.captcha = { siteKey: 'site', secret: 'ours', verifyUrl: service.url };
  expect(await features()).toMatchObject({ turnstileEnabled: true, turnstileSiteKey: 'site' });

  const form = signUpForm();
  const key = randomUUID();
  const codeFor = async (turnstileToken?: string) =>
    (await register({ ...form, turnstileToken }, key)).body.code;
  expect([await codeFor(), await codeFor('robot'), await codeFor('human')]).toEqual([
    'CAPTCHA_REFUSED',
    'CAPTCHA_REFUSED',
    undefined,
  ]);
  await service.close();
  expect((await register({ ...signUpForm(), turnstileToken: 'human' })).status).toBe(503);
});

test('sign-ups for one address have a limit of their own', async () => {
  const { email } = signUpForm();
  // Refused after they were counted, and before anything is sent.
  const attempt = (given = { email }, device = 'device-of-one') =>
    register({ ...signUpForm(), ...given, nickname: 'x' }, undefined, device);
  const { limit, windowMs } = settings.registerAttempts;
  const replies = await Promise.all(Array.from({ length: limit }, () => attempt()));
  expect(replies.map(({ body }) => body.code)).not.toContain('AUTH_REGISTER_RATE_LIMIT');
  const refusal = { status: 429, body: { code: 'AUTH_REGISTER_RATE_LIMIT' } };
  expect(await attempt()).toMatchObject(refusal);
  // So has the device that asks for other addresses.
  expect(await attempt(signUpForm())).toMatchObject(refusal);
  expect((await attempt(undefined, 'device-of-another')).body.code).toBe('NICKNAME_INVALID');
  clock.advance(windowMs);
  expect((await attempt()).body.code).toBe('NICKNAME_INVALID');
});

test('a closed account shows whoever signs up again the way back to what was typed, and no other', async () => {
  const { name, email, phone } = signUpForm();
  const { id } = await backend.addPlayer({ name, email, phone, phoneVerified: true, password: 'segredo' });
  backend.service.accounts.change(id, { status: 'CLOSED', closedAt: clock.now() });
  const refusal = async (typed: Form) => {
    const { error: _text, ...body } = (await register({ ...signUpForm(), ...typed })).body;
    return body;
  };
  const code = 'ACCOUNT_CLOSED';
  expect(await refusal({ phone })).toEqual({ code, reactivationMethods: ['sms'], phone });
  expect(await refusal({ email })).toEqual({
    code,
    reactivationMethods: ['email'],
    maskedEmail: `${email[0]}***@pedravox.example`,
    reactivationRequestToken: expect.any(String),
  });
  clock.advance(settings.reactivationMs);
  expect(await refusal({ email, phone })).toEqual({ code, reactivationMethods: [] });
});

test.each([
  ['livre_ção', { available: true }],
  ['renata', { available: false, code: 'NICKNAME_TAKEN', error: expect.not.stringMatching(/inválido/i) }],
  ['RENATA', { available: false }],
  ['ab', { available: false, error: expect.stringMatching(/inválido/i) }],
  ['a'.repeat(21), { available: false, error: expect.stringMatching(/inválido/i) }],
  ['pedravox', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['súp_orte1', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['_admin_', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['sup0rte', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['pedravøx', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['pedravo×', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['moderação', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['adm1n_2', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['davı', { available: false, code: 'NICKNAME_TAKEN' }],
  ['D_4v1', { available: false, code: 'NICKNAME_TAKEN' }],
  ['marǀene', { available: false, code: 'NICKNAME_TAKEN' }],
  ['peƌravox', { available: false, code: 'NICKNAME_NOT_ALLOWED' }],
  ['badminton', { available: true }],
])('the nickname %s: %j', async (nickname, expected) => {
  const reply = await callApi(backend, `/auth/nickname/available?q=${encodeURIComponent(nickname)}`);
  expect(reply).toMatchObject({ status: 200, body: expected });
});

test.each([
  [
    'speaks for the house',
    'NICKNAME_NOT_ALLOWED',
    'equipe_pv central_pix conta_oficial sac_24h mod_chat gerente7 ger3nte centra1_pix',
  ],
  ["looks like somebody else's", 'NICKNAME_TAKEN', 'rnarlene mar1ene seuosvaldo'],
  ['only holds such a word', undefined, 'sacola modesto centralina'],
])('a nickname that %s: %s', async (_, code, nicknames) => {
  for (const nickname of nicknames.split(' ')) {
    const { body } = await callApi(backend, `/auth/nickname/available?q=${nickname}`);
    expect([nickname, body.code]).toEqual([nickname, code]);
  }
});
