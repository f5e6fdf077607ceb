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

type Player = Awaited<ReturnType<typeof newPlayer>>;

async function erase({ id, ask }: Player): Promise<void> {
  await ask('DELETE', '/auth/account');
  const { phone } = backend.service.accounts.find(id)!;
  await ask('POST', '/auth/account/confirm-deletion', { otp: sentCode(backend, phone) });
}

test('who deletes the account and comes back finds pauses and limits as they were', async () => {
  const phone = randomPhone();
  const person = { phone, phoneVerified: true, cpf: exampleCpf(), kycStatus: 'APPROVED' } as const;
  const signUp = () => newPlayer({ ...person, cpfVerified: true });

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
  await stranger.ask('POST', '/auth/cpf/verify', { cpf: person.cpf });
  expect(await stranger.ask('GET', '/responsible-play/status')).toMatchObject({ state: 'CLEAR' });
});

test('money that comes after the code was asked for is not lost unasked', async () => {
  const { id, ask } = await newPlayer({ phone: randomPhone(), phoneVerified: true });
  const { accounts, ledger } = backend.service;
  const askForCode = async () => {
    await ask('DELETE', '/auth/account');
    return sentCode(backend, accounts.find(id)!.phone);
  };
  const confirm = (otp: string) => ask('POST', '/auth/account/confirm-deletion', { otp });
  const otp = await askForCode();
  ledger.book({ playerId: id, purse: 'real', cents: 5000, kind: 'demoCredit' }, `late:${id}`);
  expect(await confirm(otp)).toMatchObject({ code: 'BALANCE_CHANGED' });
  expect(accounts.find(id)).toBeDefined();
  expect(await confirm(await askForCode())).toEqual({});
  expect(accounts.find(id)).toBeUndefined();
});

const isExcluded = async ({ ask }: Player) =>
  (await ask('GET', '/auth/me')).self_exclusion_restricted === true;

const sendRefused = ({ id }: Player) => {
  const { accounts, identity } = backend.service;
  identity.takeDocuments(accounts.find(id)!);
  identity.reject(id, 'A foto ficou escura.');
};

const born = ({ ask }: Player, day: string) =>
  ask('PUT', '/auth/profile', { date_of_birth: `${day}T03:00:00.000Z` });

describe('who is excluded, deletes the account and comes back', () => {
  const phone = () => ({ phone: randomPhone(), phoneVerified: true });
  const typed = () => ({ ...phone(), cpf: exampleCpf() });
  const proven = () => ({ ...typed(), cpfVerified: true, kycStatus: 'APPROVED' }) as const;
  const nothing = () => undefined as unknown;

  test.each<[string, object, (player: Player) => unknown, object]>([
    ['with the same phone and no CPF', phone(), nothing, {}],
    [
      'with the phone that was given up before',
      phone(),
      ({ id }) => backend.service.accounts.change(id, { phone: randomPhone() }),
      {},
    ],
    ['with the CPF of refused documents and another phone', typed(), sendRefused, phone()],
    ['with a CPF that was only typed, and another phone', typed(), nothing, phone()],
    ['with another date of birth in between', typed(), (player) => born(player, '1984-03-02'), phone()],
    ['with a proven CPF, and nothing else', proven(), nothing, { ...phone(), dateOfBirth: '1984-03-02' }],
  ])('%s, is still excluded', async (_, given, change, later) => {
    const player = await newPlayer(given);
    await player.ask('POST', '/auth/self-exclusion', { type: 'permanent' });
    await change(player);
    await erase(player);
    expect(await isExcluded(await newPlayer({ ...given, ...later }))).toBe(true);
  });
});

/** What somebody does with the CPF of another person, whom they want to shut out. */
const MISUSES: readonly (readonly [string, (thief: Player, cpf: string) => unknown])[] = [
  ['has it checked', ({ ask }, cpf) => ask('POST', '/auth/cpf/verify', { cpf })],
  [
    'sends documents with it',
    async (thief, cpf) => {
      await thief.ask('PUT', '/auth/profile', { cpf });
      sendRefused(thief);
    },
  ],
  [
    'tries out dates of birth',
    async (thief, cpf) => {
      await thief.ask('PUT', '/auth/profile', { cpf });
      await thief.ask('POST', '/auth/self-exclusion', { type: 'permanent' });
      for (const day of ['1984-03-01', '1984-03-02', '1984-03-03']) await born(thief, day);
    },
  ],
];

test.each(MISUSES)('who types the CPF of somebody else and %s excludes nobody else', async (_, misuse) => {
  const cpf = exampleCpf();
  const thief = await newPlayer({ phone: randomPhone(), phoneVerified: true });
  await misuse(thief, cpf);
  await thief.ask('POST', '/auth/self-exclusion', { type: 'permanent' });
  await erase(thief);
  const owner = await newPlayer({ cpf, dateOfBirth: '1984-03-02' });
  expect(await isExcluded(owner)).toBe(false);
  backend.service.identity.approve(owner.id);
  expect(await isExcluded(owner)).toBe(false);
});

test('what two accounts of one person have set holds together once the CPF is proven', async () => {
  const cpf = exampleCpf();
  const phone = { phone: randomPhone(), phoneVerified: true };
  const first = await newPlayer({ ...phone, cpf, cpfVerified: true, kycStatus: 'APPROVED' });
  await first.ask('POST', '/responsible-play/voluntary-pause', { hours: 24 });
  const limit = async ({ ask }: typeof first, dailyLimitBRL: number, weeklyLimitBRL: number) => {
    await ask('PATCH', '/wallet/deposit-daily-limit', { dailyLimitBRL });
    await ask('PATCH', '/wallet/deposit-daily-limit', { weeklyLimitBRL });
  };
  await limit(first, 50, 60);
  await erase(first);

  const back = await newPlayer();
  await back.ask('POST', '/responsible-play/voluntary-pause', { hours: 168 });
  const { pauseUntil } = await back.ask('GET', '/responsible-play/status');
  await limit(back, 40, 90);
  await back.ask('POST', '/auth/cpf/verify', { cpf });
  backend.service.identity.approve(back.id);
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
