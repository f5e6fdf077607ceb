import jsQR from 'jsqr';
import type { Locator, Page } from 'playwright-core';
import sharp from 'sharp';
import { settings } from '../../backend/settings';
import { comeBackTo, hurryUntil, nextStatus, passSplash, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const CPF = '52998224725';

async function openWallet(name: string, realCents: number): Promise<{ page: Page; playerId: string }> {
  const visit = await app.visitAs(name, realCents, {
    phoneVerified: true,
    cpf: CPF,
    cpfVerified: true,
    kycStatus: 'APPROVED',
    withdrawPin: settings.demoPin,
  });
  await button(visit.page, 'Carteira').click();
  await shown(visit.page.getByText('Histórico de transações')).waitFor();
  return visit;
}

async function readQrCode(picture: Locator): Promise<string | undefined> {
  await picture.locator('svg').waitFor();
  const { data, info } = await sharp(await picture.screenshot())
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return jsQR(Uint8ClampedArray.from(data), info.width, info.height)?.data;
}

const closeDialog = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();

test('a deposit: the picture and the copied text are the same charge, and its money comes once it is paid', async () => {
  const { page, playerId } = await openWallet('Lia', 0);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await button(page, 'Depositar').click();
  await page.getByRole('radio', { name: 'R$50' }).click();
  await button(page, 'Gerar Código PIX').click();
  await button(page, 'Copiar código PIX').click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toContain('br.gov.bcb.pix');
  expect(await readQrCode(page.getByRole('img', { name: 'QR Code do Pix' }))).toBe(copied);

  app.service.deposits.pay(playerId);
  await hurryUntil(page, () => shown(page.getByText('Depósito confirmado!')).isVisible());
  await button(page, 'Fechar').click();
  await shown(page.getByText('R$ 50,00', { exact: true })).waitFor();
  await shown(page.getByText('Depósito via Pix')).waitFor();
});

test('a charge whose answer gets lost leaves nothing to pay, and the next one takes its place', async () => {
  const { page, playerId } = await openWallet('Zeca', 0);
  const deposit = '**/wallet/deposit';
  await page.route(deposit, async (route) => {
    await app.fetch(route);
    await route.abort();
  });
  await button(page, 'Depositar').click();
  await button(page, 'Gerar Código PIX').click();
  await page.getByRole('dialog', { name: 'O código não chegou' }).getByRole('button', { name: 'OK' }).click();
  await page.unroute(deposit);
  await button(page, 'Gerar Código PIX').click();
  await button(page, 'Copiar código PIX').waitFor();
  expect(app.service.deposits.of(playerId).map(({ status }) => status)).toEqual(['PENDING', 'CANCELLED']);
});

test('whoever comes back from the bank finds the payment in the balance and in the history', async () => {
  const { page, playerId } = await openWallet('Ari', 5000);
  await button(page, 'Depositar').click();
  await button(page, 'Gerar Código PIX').click();
  const balance = page.waitForResponse(/\/auth\/me$/);
  await button(page, 'Cancelar').click();
  await balance;
  await shown(page.getByText('Pendente')).waitFor();
  app.service.deposits.pay(playerId);
  await comeBackTo(page);
  await shown(page.getByText('R$ 70,00', { exact: true })).waitFor();
  await page.getByText('Pendente').waitFor({ state: 'detached' });
});

/** The service acts on a withdrawal, and its answer gets lost. Without the history nobody can find that out. */
async function withdrawUnheard(page: Page, hasHistory: boolean): Promise<void> {
  await page.route('**/wallet/withdraw', async (route) => {
    await app.fetch(route);
    await route.abort();
  });
  if (!hasHistory) await page.route('**/wallet', (route) => route.fulfill({ status: 503 }));
  await withdraw(page);
}

async function withdraw(page: Page): Promise<void> {
  await button(page, 'Sacar').click();
  await page.getByLabel('Valor do saque').fill('20');
  await page.getByLabel('PIN de saque').fill(settings.demoPin);
  await button(page, 'Confirmar Saque').click();
}

async function hasWithdrawnOnce(page: Page): Promise<void> {
  await shown(page.getByText('R$ 44,25', { exact: true })).waitFor();
  const withdrawals = page.getByText('Saque via Pix', { exact: true });
  await shown(withdrawals).waitFor();
  expect(await withdrawals.count()).toBe(1);
}

const MADE = 'Seu saque de R$ 20,00 foi feito.';

test('of a withdrawal whose answer gets lost the history tells at once', async () => {
  const { page } = await openWallet('Nina', 6425);
  await withdrawUnheard(page, true);
  await page.getByText(MADE).waitFor();
  await shown(page.getByText('Saque solicitado!')).waitFor();
  await closeDialog(page);
  await hasWithdrawnOnce(page);
});

test.each([
  ['asked for again', 'Iara', false],
  ['left alone until the page is loaded anew', 'Otto', true],
])('a withdrawal that nobody hears of, %s, is made once', async (_, name, isReloaded) => {
  const { page } = await openWallet(name, 6425);
  await withdrawUnheard(page, false);
  const notice = page.getByRole('dialog', { name: 'Saque sem resposta' });
  await notice.getByText('Não sabemos se o saque foi feito.').waitFor();
  await notice.getByRole('button', { name: 'OK' }).click();
  await closeDialog(page);
  await page.unroute('**/wallet/withdraw');
  if (isReloaded) {
    await page.unroute('**/wallet');
    await page.reload();
    await passSplash(page);
    await page.getByText(MADE).waitFor();
  } else {
    await withdraw(page);
    await shown(page.getByText('Saque solicitado!')).waitFor();
    await page.unroute('**/wallet');
    await closeDialog(page);
    await nextStatus(page);
  }
  await hasWithdrawnOnce(page);
});

test('a dialog of the wallet goes with its screen', async () => {
  const { page } = await openWallet('Rui', 6425);
  await button(page, 'Sacar').click();
  await button(page, 'Esqueceu o PIN?').click();
  await shown(page.getByText('Redefinir PIN de saque')).waitFor();
  await page.goBack();
  await button(page, 'Depositar').click();
  const dialog = page.getByRole('dialog', { name: 'Depositar' });
  await dialog.waitFor();
  await page.goForward();
  await dialog.waitFor({ state: 'detached' });
});

test.each([
  ['a', 'Teo', false],
  ['a reloaded', 'Gal', true],
])("on %s page the browser's way back closes a dialog first, then leads on", async (_, name, isReloaded) => {
  const { page } = await openWallet(name, 6425);
  if (isReloaded) {
    await page.reload();
    await passSplash(page);
  }
  await button(page, 'Depositar').click();
  const dialog = page.getByRole('dialog', { name: 'Depositar' });
  await dialog.waitFor();
  const address = page.url();
  await page.goBack();
  await dialog.waitFor({ state: 'detached' });
  await page.waitForURL(address);
  await button(page, 'Depositar').click({ trial: true });
  await page.goBack();
  await button(page, 'Jogar: sala grátis').click({ trial: true });
  await page.goForward();
  await button(page, 'Depositar').click({ trial: true });
});
