import { openTab, passSplash, nextStatus, runApp, signIn, signOut, type RunningApp } from './openApp';

const RENATA = 'renata@pedravox.example';

const STORED_KEYS = [
  'access_token',
  'refresh_token',
  'auth_user_cache',
  'pv_client_device_id',
  'notifications_enabled',
  'sound_enabled',
  'music_enabled',
  'music_volume',
  'tile_placement_fx_enabled',
  'active_tournament',
  'unseen_match',
  '@pedravox_pending_invite',
  '@pedravox_consent_v1',
  'announcements_hidden_forever',
  '@pedravox_referral_code_v1',
  '@pedravox/pending-client-error:global-js',
  '@pedravox/table-connection/launch',
];

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** A visitor whose browser is not as it should be signs in. */
async function signInWith(spoilBrowser: (texts: string[]) => void, texts: string[] = []) {
  const context = await app.newVisitor();
  await context.clock.install();
  await context.addInitScript(spoilBrowser, texts);
  const page = await openTab(context);
  await signIn(page, RENATA);
  await page.getByText('R$ 64,25').waitFor();
  return page;
}

test.each([
  ['a text', 'domin☕\n'],
  ['half a record', '{"id":'],
  ['a record of something else', '{"id":{"a":1},"token":[],"startsAt":{},"occurredAt":"ontem"}'],
])('a device that remembers %s under every name lets the player in', async (_, nonsense) => {
  const fill = ([value, ...keys]: string[]) => {
    if (!localStorage.length) for (const key of keys) localStorage.setItem(key, value);
  };
  const page = await signInWith(fill, [nonsense, ...STORED_KEYS]);
  await page.reload();
  await passSplash(page);
  await page.getByText('R$ 64,25').waitFor();
});

test('a player whose browser has no room left plays until the page is closed', async () => {
  const fill = () => {
    Storage.prototype.setItem = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  };
  expect(await nextStatus(await signInWith(fill))).toBe(200);
});

test('a broken or foreign address opens the app, and no secret stays in the address bar', async () => {
  const page = await app.visit();
  const { origin } = new URL(page.url());
  await signIn(page, RENATA);
  await page.getByText('R$ 64,25').waitFor();
  const storageState = await page.context().storageState();

  const addresses: [typed: string, shown: string][] = [
    ['/%E0%A4%A', '/'],
    ['/convite/', '/'],
    ['/?gameId=x', '/'],
    ['/carteira?token=abc', '/carteira'],
    ['//evil.example', '/'],
  ];
  const open = async ([typed]: [string, string]) => {
    const player = await app.visit(origin + typed, { storageState });
    await player.getByLabel('Saldo').filter({ visible: true }).first().waitFor();
    return player.url();
  };
  expect(await Promise.all(addresses.map(open))).toEqual(addresses.map(([, shown]) => origin + shown));
});

const LOBBY_PATHS = [
  '/game/config',
  '/game/rooms',
  '/game/queue/me',
  '/game/challenges/me',
  '/game/announcements',
  '/responsible-play/',
  '/notifications/',
];

test.each<[string, unknown]>([
  ['nothing', null],
  ['a list', [null, 5, 'mesa']],
  [
    'records of something else',
    {
      rooms: [null, 5, { id: 1, mode: 'DAMAS', bet_amount: '5,00' }, { mode: 'FFA_4P', bet_amount: {} }],
      enabledModes: [null, {}],
      houseEdgePercent: 'dez',
      homePromoBanner: 'foto',
      queue: { mode: 7, betAmount: '2' },
      challenge: { token: {}, inviteUrl: 'javascript:alert(1)' },
      announcements: [null, 3, { id: {}, title: 4, html: [] }],
      stakes: 'todas',
      lossLimits: 'nenhum',
      byStake: [1],
    },
  ],
])('the lobby stands when the server answers with %s', async (_, body) => {
  const { page } = await app.visitAs(`Rui${Math.random()}`);
  LOBBY_PATHS.forEach((path) => app.service.plannedReplies.add(path, { status: 200, body }, 20));
  await page.reload();
  await passSplash(page);
  await page.getByText('Nenhuma mesa disponível no momento.').waitFor();
  await page.getByText('Solo 4P').click();
  await signOut(page);
});

// The last one here: from then on the server tells it of everybody.
test('a player of whom the server tells nonsense can still play and leave', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  const picture = 'https://fotos.example/ana.png';
  const appearance = { composedUrl: picture, background: { imageUrl: 5 } };
  const body = { id: playerId, name: { first: 'Ana' }, nickname: 7, wallet: 'rica', level: [], appearance };
  app.service.plannedReplies.add('/auth/me', { status: 200, body }, Infinity);

  const asked = page.waitForRequest(picture);
  await page.reload();
  await passSplash(page);
  await page.getByText('Jogador', { exact: true }).waitFor();
  await page.getByText('Nível 01').waitFor();
  await asked;
  await signOut(page);
});
