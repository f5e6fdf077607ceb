import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { spotOf } from './finger';
import { stopClock } from './hurry';
import { runApp, signIn, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const heading = (page: Page, name: string) => shown(page.getByRole('heading', { name, exact: true }));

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

test('the second tap of a quick pair opens nothing on the screen that the first has opened', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await button(page, /^Perfil$/).click();
  await button(page, /^Histórico de partidas/).scrollIntoViewIfNeeded();
  const { x, y } = await spotOf(button(page, /^Histórico de partidas/));
  // On a card of the next screen, not between two.
  const place = [x, y - 20] as const;
  await stopClock(page);
  await page.mouse.click(...place);
  // A match now lies where the finger is.
  await shown(page.getByText(/^vs /)).waitFor();
  await page.mouse.click(...place);
  await page.clock.runFor(500);
  expect(await heading(page, 'Histórico de partidas').isVisible()).toBe(true);
  await page.mouse.click(...place);
  await heading(page, 'Histórico de partidas').waitFor({ state: 'hidden' });
});
