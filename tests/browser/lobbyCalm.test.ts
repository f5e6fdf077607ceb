import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { HOUR_MS } from '../../backend/calendar';
import { settings } from '../../backend/settings';
import { DOUBLE_TAP_MS } from '../../src/theme/dialogs/useTapGuard';
import { placeOf } from './finger';
import { hurryUntil, passSplash, PHONE, runApp, signIn, type RunningApp } from './openApp';
import { button } from './playMatch';

const LATENCY_MS = 400;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  app.service.queue.sendHouse(false);
  app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + HOUR_MS,
    maxPlayers: 8,
    isFeatured: true,
  });
});
afterAll(() => app.close());

/** Runs in the page: adds up what moves by itself. */
function watchShifts(): void {
  const shifts = { sum: 0 };
  new PerformanceObserver((list) => {
    for (const entry of list.getEntries()) {
      const { hadRecentInput, value } = entry as PerformanceEntry & {
        hadRecentInput: boolean;
        value: number;
      };
      if (!hadRecentInput) shifts.sum += value;
    }
  }).observe({ type: 'layout-shift', buffered: true });
  Object.assign(window, { shifts });
}

const shifted = (page: Page) =>
  page.evaluate(() => (window as unknown as { shifts: { sum: number } }).shifts.sum);

const tables = (page: Page) => page.getByRole('button', { name: /^Jogar: / });

test('with late answers the tables stand where they first were, three of them whole', async () => {
  await app.backend.addPlayer({ name: 'Ana', email: 'ana@jogo.example', password: settings.demoPassword });
  const page = await app.visit();
  await page.route('**/api/**', async (route) => {
    await wait(LATENCY_MS);
    await route.fallback();
  });
  await page.context().addInitScript(watchShifts);
  await page.evaluate(watchShifts);
  await signIn(page, 'ana@jogo.example');
  for (const isSignIn of [true, false]) {
    if (!isSignIn) {
      await page.reload();
      await passSplash(page);
    }
    const first = await tables(page).first().boundingBox();
    await page.getByText('Copa da Praça').waitFor();
    await page.getByText('Melhores jogadores').waitFor();
    expect((await placeOf(tables(page).first())).y).toBe(first?.y);
    const bar = await placeOf(button(page, 'Início'));
    expect((await placeOf(tables(page).nth(2))).bottom).toBeLessThan(bar.top);
    expect(await shifted(page)).toBeLessThan(0.02);
  }
});

test('a table takes a tap as soon as it is there', async () => {
  await app.backend.addPlayer({ name: 'Bia', email: 'bia@jogo.example', password: settings.demoPassword });
  const page = await app.visit();
  await signIn(page, 'bia@jogo.example');
  await tables(page).first().waitFor();
  const { x, y, width, height } = (await tables(page).first().boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
  await page.getByRole('dialog', { name: 'Confirmar partida' }).waitFor();
});

test('a second featured tournament comes beside the first, and moves no table', async () => {
  const { page } = await app.visitAs('Caio');
  await page.getByText('Copa da Praça').waitFor();
  const first = await placeOf(tables(page).first());
  app.service.tournaments.add({
    name: 'Taça da Vizinhança do Bar do Tião',
    mode: 'DOUBLES_2V2',
    startsAt: Date.now() + 2 * HOUR_MS,
    maxPlayers: 16,
    isFeatured: true,
  });
  const second = page.getByRole('button', { name: /^Taça da Vizinhança/ });
  await hurryUntil(page, () => second.isVisible());
  expect((await placeOf(tables(page).first())).y).toBe(first.y);
  const bar = await placeOf(button(page, 'Início'));
  expect((await placeOf(tables(page).nth(2))).bottom).toBeLessThan(bar.top);
  // Its edge shows that there is more.
  const { x, y } = await placeOf(second);
  expect(x).toBeLessThan(PHONE.viewport.width);
  // Cards that have just changed take no tap.
  await page.clock.fastForward(DOUBLE_TAP_MS);
  await page.mouse.click(PHONE.viewport.width - 3, y + 40);
  await hurryUntil(page, async () => (await second.boundingBox())!.x < PHONE.viewport.width / 2);
  await button(page, /^Ver torneio: Taça/).waitFor();
});

test('where no tournament came, the next visit begins without their place, and a new one moves no table', async () => {
  const { page } = await app.visitAs('Duda');
  const heading = page.getByText('Torneios em destaque');
  await heading.waitFor();
  const usual = await placeOf(tables(page).first());
  let isEmpty = true;
  await page.route(/featuredOnHome/, (route) =>
    isEmpty ? route.fulfill({ json: { tournaments: [] } }) : route.fallback(),
  );
  const tableAfterReload = async () => {
    await page.reload();
    await passSplash(page);
    await page.getByText('Melhores jogadores').waitFor();
    await hurryUntil(page, async () => (await heading.isVisible()) !== isEmpty);
    return (await placeOf(tables(page).first())).y;
  };
  expect(await tableAfterReload()).toBe(usual.y);
  const higher = await tableAfterReload();
  expect(higher).toBeLessThan(usual.y - 100);

  isEmpty = false;
  app.service.tournaments.add({
    name: 'Copa da Vila',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + HOUR_MS,
    maxPlayers: 8,
  });
  await hurryUntil(page, () => heading.isVisible());
  expect((await placeOf(tables(page).first())).y).toBe(higher);
  expect(await tableAfterReload()).toBe(usual.y);
});
