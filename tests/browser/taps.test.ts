import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { DOUBLE_TAP_MS } from '../../src/theme/dialogs/useTapGuard';
import { placeOf, spotOf } from './finger';
import { isWaiting, stopClock } from './hurry';
import { hurryUntil, runApp, signIn, type RunningApp } from './openApp';
import { button } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('a tap in the lower bar counts however soon it follows another', async () => {
  const { page } = await app.visitAs('Ana');
  const [profile, social] = [await spotOf(button(page, /^Perfil$/)), await spotOf(button(page, 'Social'))];
  for (const pause of [50, 100, 200, 300]) {
    await page.mouse.click(social.x, social.y);
    await wait(pause);
    await page.mouse.click(profile.x, profile.y);
    await button(page, /^Histórico de partidas/).waitFor();
    await button(page, 'Início').click();
  }
});

/** The address, and how many dialogs lie over the screen. */
const placeIn = async (page: Page) => {
  const dialogs = await page.getByRole('dialog').filter({ visible: true }).count();
  return `${new URL(page.url()).pathname}, dialogs: ${dialogs}`;
};

async function leaveFor(page: Page, place: string): Promise<void> {
  for (let here = await placeIn(page); here !== place; here = await placeIn(page)) {
    await (here.endsWith('0') ? page.goBack() : page.keyboard.press('Escape'));
    await hurryUntil(page, async () => (await placeIn(page)) !== here);
  }
}

test('a double tap on anything of the profile opens what it names, and nothing there', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await button(page, /^Perfil$/).click();
  await button(page, /^Histórico de partidas/).waitFor();
  await hurryUntil(page, async () => !isWaiting(page));
  const profile = await placeIn(page);
  const rows = page.locator('[data-testid="topBar"] ~ *').getByRole('button').filter({ visible: true });
  const taken: string[] = [];
  for (const [index, name] of (await rows.allInnerTexts()).entries()) {
    const row = rows.nth(index);
    await row.evaluate((view) => view.scrollIntoView({ block: 'center' }));
    const { x, y, width, height } = await placeOf(row);
    // On a card of the history, not between two.
    const place = [x + width / 2, y + height / 4] as const;
    await stopClock(page);
    await page.mouse.click(...place);
    // All that the new screen has to show now lies where the finger is.
    await hurryUntil(page, async () => !isWaiting(page) && (await placeIn(page)) !== profile);
    const opened = await placeIn(page);
    await page.mouse.click(...place);
    await page.clock.runFor(500);
    expect([name, await placeIn(page)]).toEqual([name, opened]);
    // A later tap does open what lies there; in a dialog it could end the session.
    if (opened.endsWith('0')) await page.mouse.click(...place);
    await page.clock.runFor(500);
    if ((await placeIn(page)) !== opened) taken.push(name);
    await page.clock.resume();
    await leaveFor(page, profile);
  }
  expect(taken.length).toBeGreaterThan(1);
});

test('a double tap on a tournament opens its details, and leaves them open', async () => {
  const startsAt = Date.now() + 3_600_000;
  app.service.tournaments.add({ name: 'Taça da Casa', mode: 'INDIVIDUAL_1V1', startsAt, maxPlayers: 8 });
  const { page } = await app.visitAs('Bia');
  await button(page, 'Torneios').click();
  const cup = button(page, /^Taça da Casa/);
  await cup.dblclick({ position: { x: 60, y: 20 } });
  expect(await cup.getAttribute('aria-expanded')).toBe('true');
});

test('a tap that falls when the tournaments have just changed places opens none', async () => {
  const add = (name: string, hours: number) =>
    app.service.tournaments.add({
      name,
      mode: 'INDIVIDUAL_1V1',
      startsAt: Date.now() + hours * 3_600_000,
      maxPlayers: 8,
    });
  add('Taça da Tarde', 0.5);
  const { page } = await app.visitAs('Caio');
  await button(page, 'Torneios').click();
  const spot = await spotOf(button(page, /^Taça da Tarde/));
  await stopClock(page);
  add('Taça da Manhã', 0.25);
  const newcomer = button(page, /^Taça da Manhã/);
  await newcomer.waitFor();
  await page.mouse.click(spot.x, spot.y);
  await page.clock.resume();
  await page.clock.fastForward(DOUBLE_TAP_MS);
  expect(await newcomer.getAttribute('aria-expanded')).toBe('false');
  await newcomer.click();
  expect(await newcomer.getAttribute('aria-expanded')).toBe('true');
});
