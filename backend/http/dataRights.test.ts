import { exampleCpf } from '../accounts/exampleCpf';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { sentCode } from '../testing/sentCode';
import { sentToken } from '../testing/sentToken';
import { signedInPlayer } from '../testing/signedInPlayer';
import { randomPhone } from '../testing/signUpForm';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

async function newPlayer(given: Parameters<typeof signedInPlayer>[1] = {}) {
  const player = await signedInPlayer(backend, given);
  const ask = async (method: string, path: string, body?: object) =>
    (await callApi(backend, path, { token: player.accessToken, method, body })).body;
  return { ...player, ask };
}

test('who deletes the account and comes back finds pauses and limits as they were', async () => {
  const phone = randomPhone();
  const person = { phone, phoneVerified: true, cpf: exampleCpf(), kycStatus: 'APPROVED' } as const;
  const signUp = () => newPlayer({ ...person, cpfVerified: true });
  const erase = async ({ ask }: Awaited<ReturnType<typeof signUp>>) => {
    await ask('DELETE', '/auth/account');
    await ask('POST', '/auth/account/confirm-deletion', { otp: sentCode(backend, phone) });
  };

  const first = await signUp();
  await first.ask('PATCH', '/wallet/deposit-daily-limit', { dailyLimitBRL: 50 });
  await first.ask('POST', '/responsible-play/voluntary-pause', { hours: 168 });
  await first.ask('POST', '/wallet/deposit', { amount: 20 });
  backend.service.deposits.pay(first.id);
  await erase(first);
  await erase(await signUp());

  const back = await signUp();
  expect(await back.ask('GET', '/responsible-play/status')).toMatchObject({ state: 'PAUSED' });
  expect(await back.ask('POST', '/wallet/deposit', { amount: 31 })).toMatchObject({
    code: 'DEPOSIT_LIMIT_REACHED',
  });
  await erase(back);
  // A number that was only typed tells nothing of its owner.
  const stranger = await newPlayer(person);
  expect(await stranger.ask('GET', '/responsible-play/status')).toMatchObject({ state: 'CLEAR' });
});

describe('who is excluded, deletes the account and comes back', () => {
  const cpf = exampleCpf;
  const phone = () => ({ phone: randomPhone(), phoneVerified: true });
  test.each([
    ['with the same phone and no CPF', phone(), {}, true],
    ['with the phone that was given up before', phone(), {}, true],
    ['with the CPF of refused documents and another phone', { ...phone(), cpf: cpf() }, phone(), true],
    ['with a CPF that was only typed, and another phone', { ...phone(), cpf: cpf() }, phone(), false],
  ])('%s', async (name, given, later, isKnown) => {
    const { id, ask } = await newPlayer(given);
    if (name.includes('refused')) {
      backend.service.identity.takeDocuments(backend.service.accounts.find(id)!);
      backend.service.identity.reject(id, 'A foto ficou escura.');
    }
    await ask('POST', '/auth/self-exclusion', { type: 'permanent' });
    const lastPhone = name.includes('given up') ? randomPhone() : given.phone;
    backend.service.accounts.change(id, { phone: lastPhone });
    await ask('DELETE', '/auth/account');
    await ask('POST', '/auth/account/confirm-deletion', { otp: sentCode(backend, lastPhone) });
    const back = await newPlayer({ ...given, ...later });
    expect(await back.ask('GET', '/auth/me')).toMatchObject({ self_exclusion_restricted: isKnown });
  });
});

test('what two accounts of one person have set holds together once the CPF is verified', async () => {
  const [cpf, phone] = [exampleCpf(), randomPhone()];
  const first = await newPlayer({ phone, phoneVerified: true, cpf, cpfVerified: true });
  await first.ask('POST', '/responsible-play/voluntary-pause', { hours: 24 });
  const limit = async ({ ask }: typeof first, dailyLimitBRL: number, weeklyLimitBRL: number) => {
    await ask('PATCH', '/wallet/deposit-daily-limit', { dailyLimitBRL });
    await ask('PATCH', '/wallet/deposit-daily-limit', { weeklyLimitBRL });
  };
  await limit(first, 50, 60);
  await first.ask('DELETE', '/auth/account');
  await first.ask('POST', '/auth/account/confirm-deletion', { otp: sentCode(backend, phone) });

  const back = await newPlayer();
  await back.ask('POST', '/responsible-play/voluntary-pause', { hours: 168 });
  const { pauseUntil } = await back.ask('GET', '/responsible-play/status');
  await limit(back, 40, 90);
  await back.ask('POST', '/auth/cpf/verify', { cpf });
  expect(await back.ask('GET', '/responsible-play/status')).toMatchObject({ pauseUntil });
  expect(await back.ask('GET', '/wallet/deposit-limits')).toMatchObject({
    personalDailyLimitBRL: 40,
    personalWeeklyLimitBRL: 60,
  });
});

test('the link to the data ends when the account has another address', async () => {
  const { id, email, ask } = await newPlayer();
  await ask('POST', '/auth/data-export');
  const open = () => callApi(backend, `/auth/data-export?token=${sentToken(backend, email)}`);
  expect(await open()).toMatchObject({ status: 200, body: { account: { id } } });
  backend.service.accounts.change(id, { email: 'nova@pedravox.example' });
  expect((await open()).status).toBe(404);
});
