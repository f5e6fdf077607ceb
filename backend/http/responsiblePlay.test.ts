import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { signedInPlayer } from '../testing/signedInPlayer';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

const PROMPT = 'monthly-loss-budget/prompt';

test('takes only pauses and budgets that exist, and keeps them', async () => {
  const { accessToken: token } = await signedInPlayer(backend);
  const post = async (path: string, body: object) =>
    (await callApi(backend, `/responsible-play/${path}`, { token, body })).status;
  const status = async () => (await callApi(backend, '/responsible-play/status', { token })).body;

  expect(await post('voluntary-pause', { hours: 1 })).toBe(400);
  expect(await post(PROMPT, { action: 'set' })).toBe(400);
  expect(await post(PROMPT, { action: 'set', limitBRL: -1 })).toBe(400);
  expect(await status()).toMatchObject({ state: 'CLEAR' });

  expect(await post(PROMPT, { action: 'set', limitBRL: 10.29 })).toBe(200);
  // More than that holds from the next month on.
  expect(await post(PROMPT, { action: 'set', limitBRL: 50 })).toBe(200);
  expect(await post(PROMPT, { action: 'skip' })).toBe(200);
  expect(await status()).toMatchObject({ state: 'RESTRICTED', stakeCapBrl: 10.29 });

  expect(await post('voluntary-pause', { hours: 24 })).toBe(200);
  expect(await status()).toMatchObject({ state: 'PAUSED', showPauseModal: true });
});

test.each([
  ['excludes oneself', '/auth/self-exclusion', { type: 'temporary' }],
  ['pauses', '/responsible-play/voluntary-pause', { hours: 24 }],
])(
  'who %s does not play at a paid table that still waits, and all get their entry back',
  async (_, path, body) => {
    const players = await Promise.all([1, 2].map(() => signedInPlayer(backend, { realCents: 1000 })));
    const match = backend.service.matches.start({
      mode: 'INDIVIDUAL_1V1',
      betAmount: 5,
      players: players.map(({ id }) => id),
    });
    const token = players[0].accessToken;
    await callApi(backend, path, { token, body });
    expect(match.stage).toBe('over');
    for (const { accessToken } of players)
      expect((await callApi(backend, '/auth/me', { token: accessToken })).body).toMatchObject({
        wallet: { real_balance: 10 },
      });
  },
);
