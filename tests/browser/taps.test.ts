import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const middleOf = async (page: Page, name: string | RegExp) => {
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
};

const heading = (page: Page, name: string) => shown(page.getByRole('heading', { name, exact: true }));

test('a tap in the lower bar counts however soon it follows another', async () => {
  const { page } = await app.visitAs('Ana');
  const [wallet, social] = [await middleOf(page, 'Carteira'), await middleOf(page, 'Social')];
  for (const pause of [50, 100, 200, 300]) {
    await page.mouse.click(...social);
    await wait(pause);
    await page.mouse.click(...wallet);
    await heading(page, 'Carteira').waitFor();
    await button(page, 'Início').click();
  }
});

test('a double tap opens what it names, and nothing that lies there', async () => {
  const { page } = await app.visitAs('Bia');
  await button(page, 'Perfil').click();
  for (const [row, title] of [
    [/^Histórico de partidas/, 'Histórico de partidas'],
    [/^Loja e Coleção/, 'Loja do Clube'],
    [/^Conta e segurança/, 'Conta e segurança'],
  ] as const) {
    await button(page, row).scrollIntoViewIfNeeded();
    const place = await middleOf(page, row);
    await page.mouse.click(...place);
    await heading(page, title).waitFor();
    await page.mouse.click(...place);
    await wait(50);
    expect(await heading(page, title).isVisible()).toBe(true);
    expect(await page.getByRole('dialog').count()).toBe(0);
    await page.goBack();
    await hurryUntil(page, () => button(page, row).isVisible());
  }
});
