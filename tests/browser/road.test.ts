import type { Page } from 'playwright-core';
import { seededRandom } from '../../backend/seededRandom';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { INBOX_PATH } from '../../backend/inboxPage/inboxPage';
import { settings } from '../../backend/settings';
import { scrollUntil } from './finger';
import { sendDocuments } from './identityForm';
import { fillIn, hurryUntil, openTab, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';
import { CODE, fillSignUp, seeFreeNickname, send, typeCode } from './signUpForm';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(4) });
});
afterAll(() => app.close());

async function agreeToTerms(page: Page): Promise<void> {
  await button(page, 'Tenho 18 anos ou mais').click();
  const accept = button(page, 'Li e aceito os Termos');
  await scrollUntil(page, () => accept.isEnabled(), 300);
  await accept.click();
  await accept.waitFor({ state: 'hidden' });
}

/** From the lobby to the end of a match, as everybody does it. */
async function playAtTable(page: Page, room: string): Promise<void> {
  await button(page, `Jogar: ${room}`).click();
  await button(page, 'Confirmar').click();
  await hurryUntil(page, () => button(page, 'Aceitar partida').isVisible());
  await button(page, 'Aceitar partida').click();
  await hurryUntil(page, () => isAtTable(page, 1));
  await playToTheEnd([page]);
}

/** What a bank and a reviewer do, on the page of the local service. */
async function atTheDesk(press: string): Promise<void> {
  const inbox = await (await app.newVisitor()).newPage();
  await inbox.goto(INBOX_PATH);
  const player = inbox.locator('form', { hasText: 'lia_p@jogo.example' });
  await player.getByRole('button', { name: press, exact: true }).click();
}

const balanceIs = (page: Page, amount: string) =>
  shown(page.getByLabel('Saldo', { exact: true }).getByText(amount, { exact: true })).waitFor();

test('from the first launch over identity, deposit and a match for money to the winnings in hand', async () => {
  const context = await app.newVisitor();
  await context.clock.install();
  const page = await openTab(context);
  await fillSignUp(page, 'lia_p', '71955554444');
  await seeFreeNickname(page);
  await send(page).click();
  await page.getByText('Confirme seu telefone').waitFor();
  await typeCode(page, CODE.exec(app.service.inbox.read('+5571955554444')[0].text)![0]);
  await agreeToTerms(page);

  await playAtTable(page, 'sala grátis');
  await button(page, 'Voltar ao menu').click();

  await button(page, 'Jogar: entrada R$ 2,00').click();
  await fillIn(page, { '000.000.000-00': exampleCpf() });
  await button(page, 'Verificar CPF e continuar').click();
  await sendDocuments(page);
  await atTheDesk('Aprovar');

  await button(page, 'Carteira').click();
  await button(page, 'Depositar').click();
  await button(page, 'Gerar Código PIX').click();
  await button(page, 'Copiar código PIX').waitFor();
  await atTheDesk('Pagar');
  await hurryUntil(page, () => shown(page.getByText('Depósito confirmado!')).isVisible());
  await button(page, 'Fechar').click();
  await balanceIs(page, 'R$ 20,00');

  await button(page, 'Início').click();
  await playAtTable(page, 'entrada R$ 2,00');
  const hasWon = await shown(page.getByText('VITÓRIA')).isVisible();
  await button(page, 'Voltar ao menu').click();
  const balance = hasWon ? 'R$ 21,60' : 'R$ 18,00';
  await balanceIs(page, balance);
  // Who has played for money is asked once how much to lose at most.
  await button(page, 'Pular').click();

  await button(page, 'Carteira').click();
  await shown(page.getByText(balance, { exact: true })).waitFor();
  await button(page, 'Sacar').click();
  for (const field of ['PIN', 'Confirmar PIN'])
    await page.getByLabel(field, { exact: true }).fill(settings.demoPin);
  await button(page, 'Salvar PIN').click();
  await button(page, 'Sacar').click();
  await page.getByLabel('Valor do saque').fill(balance.slice(3));
  await page.getByLabel('PIN de saque').fill(settings.demoPin);
  await button(page, 'Confirmar Saque').click();
  await shown(page.getByText('Saque solicitado!')).waitFor();
  await button(page, 'Fechar').click();
  await balanceIs(page, 'R$ 0,00');

  const titles = ['Saque via Pix', ...(hasWon ? ['Prêmio recebido'] : []), 'Entrada', 'Depósito via Pix'];
  for (const title of titles) await shown(page.getByText(title, { exact: true })).waitFor();
  const sums = await page
    .getByText(/^[+-] R\$\s[\d,]+$/)
    .filter({ visible: true })
    .allInnerTexts();
  const cents = sums.map((sum) => Number(sum.replace(/ R\$\s/, '').replace(',', '')));
  expect(cents).toHaveLength(titles.length);
  expect(cents.reduce((total, part) => total + part, 0)).toBe(0);
});
