import type { Page } from 'playwright-core';
import { connectedSocket } from '../../backend/testing/connectPlayer';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { placeInNextFrame, spotOf, tapTwice } from './finger';
import { stopClock } from './hurry';
import { runApp, type RunningApp } from './openApp';
import { button } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('what a dialog answers stands above it', async () => {
  app.service.plannedReplies.add('/monthly-loss-budget/prompt', {
    status: 200,
    body: { shouldShow: true },
  });
  const { page } = await app.visitAs('Ana');
  const dialog = page.getByRole('dialog', { name: 'Orçamento de perda mensal' });
  await dialog.getByRole('button', { name: 'Definir orçamento' }).click();
  await dialog.getByText('Informe um valor em reais.').click({ trial: true });
  expect(await page.getByRole('alert').count()).toBe(1);
});

const dialogs = (page: Page) => page.getByRole('dialog');

test('the second of two quick taps hits nothing below the dialog that the first has closed', async () => {
  const { page } = await app.visitAs('Bia');
  const menu = await spotOf(button(page, 'Menu'));
  await page.mouse.click(menu.x, menu.y);
  await page.getByRole('menuitem', { name: 'Sair' }).click();
  const farewell = page.getByRole('dialog', { name: 'Sair da conta?' });
  await tapTwice(farewell.getByLabel('Fechar').last(), menu);
  await farewell.waitFor({ state: 'detached' });
  expect(await dialogs(page).count()).toBe(0);
});

test('a finger on its way to a table hits it, though somebody comes to wait just then', async () => {
  app.service.queue.sendHouse(false);
  const { page } = await app.visitAs('Caio');
  const { accessToken } = await signedInPlayer(app.backend);
  const bia = await connectedSocket(app.backend, accessToken);
  const table = await spotOf(button(page, 'Jogar: sala grátis'));
  await stopClock(page);
  bia.emit('queue:join', { mode: 'INDIVIDUAL_1V1', betAmount: 0, allowPieceDraw: true });
  await placeInNextFrame(page.getByText('JOGAR AGORA'));
  await page.mouse.click(table.x, table.y);
  await page.getByRole('dialog', { name: 'Confirmar partida' }).waitFor();
});

test("the browser's way back from a page's first screen closes a dialog, and only then leaves", async () => {
  const { page } = await app.visitAs('Dora');
  const play = button(page, 'Jogar: sala grátis');
  for (let time = 0; time < 2; time += 1) {
    await play.click();
    await dialogs(page).waitFor();
    await page.goBack();
    await dialogs(page).waitFor({ state: 'detached' });
  }
  await play.click({ trial: true });
  await page.goBack();
  await page.waitForURL('about:blank');
});
