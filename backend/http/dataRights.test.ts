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

test('an exclusion outlives its account, but nobody excludes the owner of a CPF by typing it', async () => {
  const eve = { phone: randomPhone(), phoneVerified: true, cpf: exampleCpf() };
  const { ask } = await newPlayer(eve);
  await ask('POST', '/auth/self-exclusion', { type: 'permanent' });
  await ask('DELETE', '/auth/account');
  await ask('POST', '/auth/account/confirm-deletion', { otp: sentCode(backend, eve.phone) });

  const isExcluded = async (given: object) => {
    const player = await newPlayer(given);
    const { self_exclusion_restricted: answer } = await player.ask('GET', '/auth/me');
    return answer;
  };
  expect(await isExcluded(eve)).toBe(true);
  expect(await isExcluded({ ...eve, phone: randomPhone() })).toBe(false);
});

test('the link to the data ends when the account has another address', async () => {
  const { id, email, ask } = await newPlayer();
  await ask('POST', '/auth/data-export');
  const open = () => callApi(backend, `/auth/data-export?token=${sentToken(backend, email)}`);
  expect(await open()).toMatchObject({ status: 200, body: { account: { id } } });
  backend.service.accounts.change(id, { email: 'nova@pedravox.example' });
  expect((await open()).status).toBe(404);
});
