import type { Page } from 'playwright-core';
import {
  comeBackTo,
  hurryUntil,
  nextStatus,
  openTab,
  passSplash,
  runApp,
  signIn,
  signOut,
  type RunningApp,
} from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const REFRESH = '/auth/token/refresh';

/** What outlives a sign-out. */
const OF_THE_DEVICE = [
  '@pedravox_consent_v1',
  '@pedravox_place_heights',
  'lobby_modes',
  'pv_client_device_id',
];
/** Who comes back finds no old news. */
const NEWS_SEEN = 'torneios_tab_seen_v1:';

/** What a player has left behind. */
const strayKeys = async (page: Page) => {
  const keys = await page.evaluate(() => Object.keys(localStorage));
  return keys.filter((key) => !OF_THE_DEVICE.includes(key) && !key.startsWith(NEWS_SEEN));
};

test('a player comes in, is known after a reload, and leaves for good', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await page.getByText('R$ 64,25').waitFor();

  await page.reload();
  await passSplash(page);
  await page.getByText('Nível 12').waitFor();
  // A browser that allows no notifications gets no calls either.
  await page.getByText('Desafiar amigo').waitFor();
  expect(await page.getByText('Me avise quando alguém quiser jogar').count()).toBe(0);

  await signOut(page);
  await page.reload();
  await passSplash(page);
  await page.getByPlaceholder('E-mail').waitFor();
  expect(await strayKeys(page)).toEqual([]);
  await page.goBack();
  await page.waitForURL('about:blank');
});

test('a page opens what its address names: after the sign-in, and again after a reload', async () => {
  const page = await app.visit('/historico');
  const tab = (name: string) => page.locator(`[aria-current=page][aria-label=${name}]`);
  await signIn(page, 'renata@pedravox.example');
  await page.getByRole('heading', { name: 'Histórico de partidas' }).waitFor();
  await tab('Perfil').waitFor();

  await page.getByRole('button', { name: 'Torneios', exact: true }).click();
  await tab('Torneios').waitFor();
  await page.reload();
  await passSplash(page);
  await tab('Torneios').waitFor();
  await page.getByText('TORNEIOS PEDRAVOX').waitFor();

  await signOut(page);
  await signIn(page, 'renata@pedravox.example');
  await tab('Início').waitFor();
});

test('nobody notices an expired token, even while the server cannot renew it', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  app.service.sessions.expireAccess(playerId);
  expect(await nextStatus(page, REFRESH)).toBe(200);
  expect(await nextStatus(page)).toBe(200);

  app.service.sessions.expireAccess(playerId);
  app.service.plannedReplies.add(REFRESH, { status: 503 });
  expect(await nextStatus(page, REFRESH)).toBe(503);
  await page.getByText('Ana', { exact: true }).waitFor();
  expect(await page.getByRole('alert').count()).toBe(0);
  expect(await nextStatus(page, REFRESH)).toBe(200);
  expect(await nextStatus(page)).toBe(200);
});

test('a session that the server has ended leads to the sign-in once, with one notice', async () => {
  const { page, playerId } = await app.visitAs('Bia');
  app.service.sessions.revokeAll(playerId);
  await comeBackTo(page);
  const email = page.getByPlaceholder('E-mail');
  await email.fill('bia@jogo.example');
  expect(await page.getByRole('alert').allInnerTexts()).toEqual(['Sessão expirada. Faça login novamente.']);
  expect(await strayKeys(page)).toEqual([]);

  // A second way to the sign-in would empty its fields.
  await page.clock.fastForward(20_000);
  expect(await email.inputValue()).toBe('bia@jogo.example');
  expect(await page.getByRole('alert').count()).toBe(0);
});

test('two tabs renew their token at once and stay, and leave together', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  const other = await openTab(page.context());
  const askInBoth = () => Promise.all([nextStatus(page), nextStatus(other)]);
  app.service.sessions.expireAccess(playerId);
  await askInBoth();
  await askInBoth();
  expect(await askInBoth()).toEqual([200, 200]);

  await page.bringToFront();
  await signOut(page);
  await other.bringToFront();
  await other.getByPlaceholder('E-mail').waitFor();
  expect(await strayKeys(other)).toEqual([]);
  expect(await other.getByRole('alert').count()).toBe(0);
});

test('"forward" after a sign-out leads to the sign-in, not to a screen of the one who has left', async () => {
  const { page } = await app.visitAs('Duda');
  app.service.plannedReplies.add('/game/active', {
    status: 403,
    body: { code: 'PROFILE_INCOMPLETE' },
  });
  const complete = page.getByRole('button', { name: 'Completar cadastro' });
  await hurryUntil(page, () => complete.isVisible());
  await complete.click();
  await page.getByText('Salvar e continuar').waitFor();
  await page.goBack();
  await signOut(page);

  const formerField = await page.getByPlaceholder('E-mail').elementHandle();
  await page.goForward();
  // The sign-in comes anew, with empty fields.
  await page.waitForFunction((field) => !field?.isConnected, formerField);
  await signIn(page, 'duda@jogo.example');
  await page.getByText('Duda', { exact: true }).waitFor();
});
