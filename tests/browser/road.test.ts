import type { Page } from 'playwright-core';
import { seededRandom } from '../../backend/seededRandom';
import { INBOX_PATH } from '../../backend/http/inboxPage';
import { hurryUntil, openTab, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';
import { CODE, fillSignUp, seeFreeNickname, send, typeCode } from './signUpForm';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ pauses: 0, random: seededRandom(4) });
});
afterAll(() => app.close());

async function agreeToTerms(page: Page): Promise<void> {
  await button(page, 'Tenho 18 anos ou mais').click();
  const accept = button(page, 'Li e aceito os Termos');
  await page.mouse.move(180, 370);
  await hurryUntil(page, async () => {
    await page.mouse.wheel(0, 300);
    return accept.isEnabled();
  });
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

test('from the first launch over a free match to one for money, and the balance is right to the cent', async () => {
  const context = await app.newVisitor();
  await context.clock.install();
  const page = await openTab(context);
  await fillSignUp(page, 'lia_p', '71955554444');
  await seeFreeNickname(page);
  await send(page).click();
  await page.getByText('Confirme seu telefone').waitFor();
  await typeCode(page, CODE.exec(app.backend.inbox('+5571955554444')[0].text)![0]);
  await agreeToTerms(page);

  await playAtTable(page, 'sala grátis');
  await button(page, 'Voltar ao menu').click();
  await shown(page.getByText('R$ 0', { exact: true })).waitFor();

  await button(page, 'Jogar: entrada R$ 2,00').click();
  await shown(
    page.getByText('Para jogar valendo dinheiro, conclua sua verificação de identidade.'),
  ).waitFor();

  const inbox = await (await app.newVisitor()).newPage();
  await inbox.goto(INBOX_PATH);
  const player = inbox.locator('form', { hasText: 'lia_p@jogo.example' });
  await player.getByRole('button', { name: 'Aprovar identidade' }).click();
  await player.getByRole('button', { name: 'Creditar R$ 50,00' }).click();
  await button(page, 'Voltar').click();

  await playAtTable(page, 'entrada R$ 2,00');
  const hasWon = await shown(page.getByText('VITÓRIA')).isVisible();
  await button(page, 'Voltar ao menu').click();
  await shown(page.getByText(hasWon ? 'R$ 51,60' : 'R$ 48', { exact: true })).waitFor();
});
