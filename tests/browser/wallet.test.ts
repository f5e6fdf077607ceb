import jsQR from 'jsqr';
import type { Locator, Page } from 'playwright-core';
import sharp from 'sharp';
import { settings } from '../../backend/settings';
import { tapCalmly } from './finger';
import { comeBackTo, hurryUntil, nextStatus, passSplash, runApp, signIn, type RunningApp } from './openApp';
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
  tapCalmly(page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first());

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

async function askForCode(page: Page): Promise<void> {
  await tapCalmly(button(page, 'Depositar'));
  await button(page, 'Gerar Código PIX').click();
}

test.each([
  ['is found by the history', 'Zeca', true],
  ['and cannot be found leaves nothing to pay: the next one takes its place', 'Zilda', false],
])('a charge whose answer gets lost %s', async (_, name, hasHistory) => {
  const { page, playerId } = await openWallet(name, 0);
  const deposit = '**/wallet/deposit';
  await page.route(deposit, async (route) => {
    await app.fetch(route);
    await route.abort();
  });
  if (!hasHistory) await page.route('**/wallet', (route) => route.fulfill({ status: 503 }));
  await askForCode(page);
  if (!hasHistory) {
    await page
      .getByRole('dialog', { name: 'O código não chegou' })
      .getByRole('button', { name: 'OK' })
      .click();
    await page.unroute(deposit);
    await button(page, 'Gerar Código PIX').click();
  }
  await button(page, 'Copiar código PIX').waitFor();
  expect(app.service.deposits.of(playerId).map(({ status }) => status)).toEqual(
    hasHistory ? ['PENDING'] : ['PENDING', 'CANCELLED'],
  );
});

const PAID = 'Depósito de R$ 20,00 confirmado.';

test('a charge outlasts its dialog: each device shows its code again, and tells of the payment wherever one is', async () => {
  const { page, playerId } = await openWallet('Ari', 5000);
  const other = await app.visit();
  await signIn(other, 'ari@jogo.example');
  await button(other, 'Carteira').click();
  await shown(other.getByText('Histórico de transações')).waitFor();

  await askForCode(page);
  await button(page, 'Copiar código PIX').waitFor();
  await page.mouse.click(5, 5);
  await closeDialog(page);
  await page.getByText('Ver código').click();
  await button(page, 'Copiar código PIX').waitFor();
  await closeDialog(page);
  await button(page, 'Início').click();

  await button(other, 'Depositar').click();
  await button(other, 'Copiar código PIX').waitFor();
  await button(other, 'Gerar novo Pix').click();
  await other.getByText('O código de R$ 20,00 ainda vale.').waitFor();
  await closeDialog(other);
  expect(app.service.deposits.of(playerId)).toHaveLength(1);

  app.service.deposits.pay(playerId);
  await comeBackTo(page);
  await page.getByText(PAID).waitFor();
  await hurryUntil(other, () => other.getByText(PAID).isVisible());
  await shown(other.getByText('R$ 70,00', { exact: true })).waitFor();
  await other.getByText('Pendente').waitFor({ state: 'detached' });
});

test('whoever comes back from the bank to a page that is loaded anew hears of the payment there', async () => {
  const { page, playerId } = await openWallet('Davi', 5000);
  await askForCode(page);
  await button(page, 'Copiar código PIX').waitFor();
  await closeDialog(page);
  await button(page, 'Perfil').click();
  await page.waitForURL('**/perfil');
  app.service.deposits.pay(playerId);
  await page.reload();
  await passSplash(page);
  await page.getByText(PAID).waitFor();
});

test('what somebody else has paid goes back, and the dialog leads on', async () => {
  const { page, playerId } = await openWallet('Ivo', 0);
  await askForCode(page);
  await button(page, 'Copiar código PIX').waitFor();
  app.service.deposits.pay(playerId, 'thirdParty');
  const notice = page.getByRole('dialog', { name: 'Depósito Pix' });
  await hurryUntil(page, () => notice.isVisible());
  await notice.getByRole('button', { name: 'OK' }).click();
  await page.getByText('Pix devolvido').waitFor();
  await button(page, 'Gerar novo Pix').click();
  await button(page, 'Gerar Código PIX').click();
  await button(page, 'Copiar código PIX').waitFor();
});

test('without a connection a page that is loaded anew says why nothing can be withdrawn', async () => {
  const { page } = await openWallet('Noel', 5000);
  await page.route('**/api/v1/**', (route) => route.abort());
  await page.reload();
  await passSplash(page);
  await button(page, /^Sacar/).click();
  await page.getByRole('dialog', { name: 'Sem conexão' }).waitFor();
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
  await tapCalmly(button(page, 'Sacar'));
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
    // The app asks the history again by itself, too, be it just before the reload.
    const isTold = page.getByText(MADE).waitFor();
    await page.unroute('**/wallet');
    await page.reload();
    await passSplash(page);
    await isTold;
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
