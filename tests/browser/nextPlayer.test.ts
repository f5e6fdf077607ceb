import type { Page } from 'playwright-core';
import { openTab, runApp, signIn, type RunningApp } from './openApp';
import { recordTraffic } from './traffic';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

async function signOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Sair' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sair' }).click();
  await page.getByPlaceholder('E-mail').waitFor();
}

test('next', async () => {
  const page = await app.visit();
  const traffic = recordTraffic(page);
  await signIn(page, 'renata@pedravox.example');
  await page.getByText('Renata').waitFor();
  await page.waitForTimeout(500);
  const id = await page.evaluate(() => JSON.parse(localStorage.getItem('auth_user_cache')!).id);
  const token = await page.evaluate(() => localStorage.getItem('access_token'));

  let release = () => {};
  const held = new Promise<void>((r) => { release = r; });
  let answered = () => {};
  const isAnswered = new Promise<void>((r) => { answered = r; });
  await page.route('**/auth/me', async (route) => {
    const response = await route.fetch();
    answered();
    await held;
    await route.fulfill({ response });
  }, { times: 1 });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await isAnswered;
  await signOut(page);
  console.log(traffic.filter((t) => !t.includes('/assets/')).join('\n'));
  traffic.length = 0;
  await signIn(page, 'davi@pedravox.example');
  await page.getByText('Davi').waitFor();
  release();
  app.backend.send(id, 'match:proposal', { gameId: 'x' });
  await page.waitForTimeout(1000);
  await page.clock.fastForward(11_000);
  await page.waitForTimeout(500);
  console.log(await page.locator('body').ariaSnapshot(), await page.locator('img').evaluateAll((x) => x.map((i) => i.getAttribute('src'))));
  console.log(traffic.join('\n'));
  console.log(traffic.filter((line) => line.includes(id) || line.includes(token!) || line.includes('renata')));
});
