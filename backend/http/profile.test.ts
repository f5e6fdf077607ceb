import type { TokenPair } from '../accounts/sessions';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer, signIn } from '../testing/signedInPlayer';

const PIN = '804215';
const CPF = '52998224725';
const clock = manualClock();
let backend: Backend;
let phones = 0;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const newPhone = () => `+55119${String((phones += 1)).padStart(8, '0')}`;
const save = (token: string, body: object) =>
  callApi(backend, '/auth/profile', { method: 'PUT', token, body });
const me = async (token: string) => (await callApi(backend, '/auth/me', { token })).body;

test('a profile becomes complete with its first e-mail, which is still to be confirmed', async () => {
  const { id, accessToken } = await signedInPlayer(backend, { profileComplete: false });
  backend.service.accounts.change(id, { name: '', nickname: '', email: '', dateOfBirth: '' });
  const partly = await save(accessToken, { name: ' Bia   Souza ', nickname: 'Bia_S' });
  expect(partly.body).toMatchObject({
    profile_complete: false,
    profile_warnings: [{ message: 'Ainda falta no seu cadastro: e-mail e data de nascimento.' }],
  });

  const rest = { email: ' Bia@Pedravox.example', date_of_birth: '2000-01-31T03:00:00.000Z', cpf: CPF };
  const { status, body } = await save(accessToken, { ...rest, state_uf: 'BA' });
  expect({ status, body }).toMatchObject({
    status: 200,
    body: {
      name: 'Bia Souza',
      nickname: 'bia_s',
      email: 'bia@pedravox.example',
      email_verified: false,
      pending_email: null,
      date_of_birth: '2000-01-31',
      cpf: CPF,
      state_uf: 'BA',
      profile_complete: true,
    },
  });
  expect(body).toEqual(await me(accessToken));
  expect(backend.service.inbox.read('bia@pedravox.example')).toHaveLength(1);
});

test.each([
  [{ nickname: 'Pedravox' }, 'NICKNAME_NOT_ALLOWED'],
  [{ date_of_birth: '2008-03-02T03:00:00.000Z' }, 'UNDERAGE'],
  [{ date_of_birth: '2001-02-29T03:00:00.000Z' }, 'BIRTH_DATE_INVALID'],
  [{ cpf: '52998224724' }, 'CPF_INVALID'],
  [{ cpf: '11144477735' }, 'CPF_ALREADY_REGISTERED'],
  [{ state_uf: 'XX' }, 'STATE_INVALID'],
  [{ email: 'sem-ponto@pedravox' }, 'EMAIL_INVALID'],
  [{ email: 'RENATA@pedravox.example' }, 'EMAIL_ALREADY_REGISTERED'],
  [{ email: 'nova@pedravox.example', pin: '111111' }, 'PIN_WRONG'],
  [{ email: 42 }, 'INVALID_REQUEST'],
])('refuses %j and leaves the rest as it was, too', async (wrong, code) => {
  await backend.addPlayer({ name: 'Dona do CPF', cpf: '11144477735' });
  const { accessToken } = await signedInPlayer(backend, { withdrawPin: PIN });
  const before = await me(accessToken);
  const reply = await save(accessToken, { name: 'Outro Nome', pin: PIN, ...wrong });
  expect(reply.status).toBeGreaterThanOrEqual(400);
  expect(reply.body).toMatchObject({ code, error: expect.any(String) });
  expect(await me(accessToken)).toEqual(before);
});

test.each([{ kycStatus: 'PENDING' }, { cpfVerified: true }] as const)(
  'a verified identity stays as it is, but may be sent again: %j',
  async (verified) => {
    const own = { name: 'Ana  Lima', cpf: '39053344705', dateOfBirth: '1990-05-10' };
    const { accessToken } = await signedInPlayer(backend, { ...own, ...verified });
    const same = { name: 'Ana Lima', cpf: own.cpf, date_of_birth: '1990-05-10T03:00:00.000Z' };
    expect(await save(accessToken, same)).toMatchObject({ status: 200 });
    for (const change of [{ name: 'Bia' }, { cpf: '15350946056' }, { date_of_birth: '1991-05-10' }])
      expect(await save(accessToken, change)).toMatchObject({
        status: 400,
        body: { code: 'IDENTITY_LOCKED' },
      });
  },
);

test('a nickname that had to go is replaced by another one', async () => {
  const { accessToken } = await signedInPlayer(backend, { nickname: 'Feio', nicknameChangeRequired: true });
  expect(await save(accessToken, { nickname: 'feio' })).toMatchObject({
    status: 400,
    body: { code: 'NICKNAME_UNCHANGED' },
  });
  expect(await save(accessToken, { nickname: 'bonito' })).toMatchObject({
    status: 200,
    body: { nickname: 'bonito', nickname_change_required: false },
  });
});

describe('a new e-mail', () => {
  const email = 'outra@pedravox.example';

  test('waits for its link once the PIN is right; the present one needs no proof', async () => {
    const player = await signedInPlayer(backend, { withdrawPin: PIN });
    const same = await save(player.accessToken, { email: player.email.toUpperCase() });
    expect(same).toMatchObject({ status: 200, body: { pending_email: null, message: expect.any(String) } });

    expect(await save(player.accessToken, { email })).toMatchObject({ status: 400 });
    expect(backend.service.inbox.read(email)).toHaveLength(0);
    expect(await save(player.accessToken, { email, pin: PIN })).toMatchObject({
      status: 200,
      body: { email: player.email, pending_email: email },
    });
    expect(backend.service.inbox.read(email)).toHaveLength(1);
  });

  test('can be proven by a code of the current phone, once, but not by one of a former phone', async () => {
    const phone = newPhone();
    const { id, accessToken } = await signedInPlayer(backend, { phone, phoneVerified: true });
    const askCode = () =>
      callApi(backend, '/auth/phone/change/request-current-otp', { method: 'POST', token: accessToken });
    await askCode();
    const currentOtp = sentCode(backend, phone);
    expect(await save(accessToken, { email, currentOtp })).toMatchObject({ status: 200 });
    expect(await save(accessToken, { email: `mais-${email}`, currentOtp })).toMatchObject({ status: 400 });

    await askCode();
    backend.service.accounts.change(id, { phone: newPhone() });
    const former = { email: `mais-${email}`, currentOtp: sentCode(backend, phone) };
    expect(await save(accessToken, former)).toMatchObject({ status: 400, body: { code: 'CODE_EXPIRED' } });
  });

  test('is refused in words when nothing can prove it', async () => {
    const { accessToken } = await signedInPlayer(backend);
    expect(await save(accessToken, { email })).toMatchObject({
      status: 400,
      body: { code: 'PHONE_REQUIRED', error: expect.stringContaining('telefone') },
    });
  });
});

test('wrong PINs run out, at all doors together and also all at once', async () => {
  const player = await signedInPlayer(backend, { withdrawPin: PIN });
  const { limit, windowMs } = settings.pinAttempts;
  const change = (pin: string, { accessToken }: TokenPair = player) =>
    save(accessToken, { email: 'alvo@pedravox.example', pin });
  const close = (pin: string) =>
    callApi(backend, '/auth/account/close/request', { token: player.accessToken, body: { pin } });

  const guesses = Array.from({ length: limit + 2 }, (_, at) => (at % 2 ? change : close)('000001'));
  const codes = (await Promise.all(guesses)).map(({ body }) => body.code);
  expect(codes.filter((code) => code === 'PIN_WRONG')).toHaveLength(limit);
  expect(await change(PIN)).toMatchObject({ status: 429 });
  clock.advance(windowMs);
  expect(await change(PIN, await signIn(backend, player.email))).toMatchObject({ status: 200 });
});
