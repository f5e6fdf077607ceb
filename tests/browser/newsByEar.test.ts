/*
 * Follows the app as someone does who uses only the keyboard and a screen reader. Most steps press
 * Enter on a control and then check which element has the focus, since that is where reading goes
 * on; one test collects the words that are announced instead. News from outside, such as another
 * player's message, a payment or a pause, is caused directly through the service of the one app
 * that all tests share, while the page stands open or before a new tab loads.
 */
import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { hurryUntil, openTab, runApp, type RunningApp } from './openApp';
import { button } from './playMatch';
import { listen } from './screenReader';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/**
 * `exampleCpf()` runs once, as the file loads, so whoever spreads this gets the same number unless
 * a later `cpf` key replaces it.
 */
const VERIFIED = {
  phoneVerified: true,
  cpf: exampleCpf(),
  cpfVerified: true,
  kycStatus: 'APPROVED',
} as const;

/**
 * Answers for this very moment and does not wait, so it has to be polled with `hurryUntil`. The
 * heading must itself hold the focus; being visible is not enough.
 */
const isAtHeading = (page: Page, name: string) =>
  page.getByRole('heading', { name }).and(page.locator(':focus')).isVisible();

test('a screen reader can jump to what is shown and to the lower bar, also with other screens below', async () => {
  const { page } = await app.visitAs('Duda');
  await button(page, 'Perfil').press('Enter');
  await button(page, /^Histórico de partidas/).press('Enter');
  const title = page.getByRole('heading', { name: 'Histórico de partidas' });
  await page.getByRole('main').filter({ has: title }).waitFor();
  // Unlike a search by role, this CSS selector also counts elements hidden from screen readers, so
  // a second `main` left in a screen below would fail here.
  expect(await page.locator('main').count()).toBe(1);
  const place = page.getByRole('navigation').locator('[aria-current=page]');
  expect(await place.getAttribute('aria-label')).toBe('Perfil');
});

test('what another player says, and answers to a challenge, is told once', async () => {
  const { page, playerId } = await app.visitAs('Ana', 0, VERIFIED);
  const { id: rivalId } = await app.backend.addPlayer({ name: 'Caio', ...VERIFIED, cpf: exampleCpf() });
  const { chat, challenges } = app.service.social;
  await button(page, 'Social').click();
  await button(page, 'Enviar mensagem').waitFor();
  // Listening starts once the chat stands, before anything is said. The array goes on filling
  // during the test, which is why its length can be polled below.
  const words = await listen(page);

  chat.say(rivalId, 'Quem joga?');
  await hurryUntil(page, async () => words.length > 0);
  chat.say(playerId, 'Eu!');
  // The player's own message has to be on screen before the test goes on; otherwise the final
  // check could run before a wrong announcement had its chance.
  await hurryUntil(page, () => page.getByText('Eu!', { exact: true }).isVisible());
  challenges.send({ id: playerId }, { toId: rivalId, mode: 'INDIVIDUAL_1V1', betAmount: 0 });
  await hurryUntil(page, () => button(page, 'Cancelar desafio').isVisible());
  challenges.decline(rivalId, challenges.list(playerId).outgoing!.id);
  // The refusal is looked for in an `alert`, which screen readers speak unasked. The collected
  // words must then still equal the rival's one message, so a repeat or an extra line fails.
  const outcome = page.getByRole('alert').getByText('Caio recusou o desafio.');
  await hurryUntil(page, () => outcome.isVisible());
  expect(words).toEqual(['Caio: Quem joga?']);
});

test('who copies the Pix code stays at its button, and then hears that the money has come', async () => {
  const { page, playerId } = await app.visitAs('Bia', 0, VERIFIED);
  await button(page, 'Carteira').press('Enter');
  await button(page, 'Depositar').press('Enter');
  await button(page, 'Gerar Código PIX').press('Enter');
  const copy = button(page, 'Copiar código PIX');
  await copy.press('Enter');
  await page.getByText('Copiado! Cole no seu app de banco para pagar').waitFor();
  expect(await copy.and(page.locator(':focus')).count()).toBe(1);
  // Nobody touches the page from here on: the payment alone must bring the heading and move the
  // focus to it.
  app.service.deposits.pay(playerId);
  await hurryUntil(page, () => isAtHeading(page, 'Depósito confirmado!'));
});

test('a notice over a dialog gives the keys back to the button that it came from', async () => {
  const { page } = await app.visitAs('Eva', 1000, { ...VERIFIED, cpf: exampleCpf(), withdrawPin: '280495' });
  await button(page, 'Carteira').press('Enter');
  await button(page, 'Sacar').press('Enter');
  await page.getByRole('textbox', { name: 'Valor do saque' }).fill('10');
  // Differs from the account's `withdrawPin`, so the withdrawal is refused and the notice comes up
  // over the dialog.
  await page.getByRole('textbox', { name: 'PIN de saque' }).fill('111111');
  const confirm = button(page, 'Confirmar Saque');
  await confirm.press('Enter');
  await hurryUntil(page, () => button(page, 'OK').and(page.locator(':focus')).isVisible());
  await page.keyboard.press('Enter');
  // While the notice stands it holds the focus, so the check of the confirm button comes only
  // after `OK` has left the page.
  await hurryUntil(page, async () => (await button(page, 'OK').count()) === 0);
  await confirm.and(page.locator(':focus')).waitFor();
});

test('each step of the identity check begins at its title', async () => {
  const { page } = await app.visitAs('Davi', 0, { phoneVerified: true });
  await button(page, 'Perfil').press('Enter');
  await button(page, /^Verificação de conta/).press('Enter');
  await page.getByLabel('CPF', { exact: true }).fill(exampleCpf());
  await button(page, 'Verificar CPF e continuar').press('Enter');
  await hurryUntil(page, () => isAtHeading(page, 'Escolha o documento que você vai usar'));
  await page.getByRole('radio', { name: 'RG' }).press('Enter');
  await button(page, 'Próximo').press('Enter');
  await hurryUntil(page, () => isAtHeading(page, 'Tire ou anexe uma foto do documento'));
});

test('a notice that comes by itself is read out whole, and leaves the keys at the head of the lobby', async () => {
  const { page, playerId } = await app.visitAs('Gil');
  await button(page, 'Jogar: sala grátis').waitFor();
  app.service.responsiblePlay.pause(playerId, 24);
  // The new tab shares the context's storage and is therefore signed in. The pause already runs
  // when it loads, so the notice appears without a tap.
  const lobby = await openTab(page.context());
  const notice = lobby.getByRole('dialog', { name: 'Jogo Responsável' });
  await hurryUntil(lobby, () => button(lobby, 'OK').and(lobby.locator(':focus')).isVisible());
  const textId = await notice.getAttribute('aria-describedby');
  // An attribute selector takes the id as it is, even with characters that would need escaping
  // after `#`.
  expect(await lobby.locator(`[id="${textId}"]`).textContent()).toMatch(/^Sua pausa vai até/);
  // The open dialog hides the lobby from searches by role, hence `includeHidden`. The lobby must
  // have this content before Enter closes the notice, so that the focus has somewhere to go.
  await lobby.getByRole('heading', { name: 'Melhores jogadores', includeHidden: true }).waitFor();
  await lobby.keyboard.press('Enter');
  await hurryUntil(lobby, () =>
    button(lobby, /^Perfil de Gil/)
      .and(lobby.locator(':focus'))
      .isVisible(),
  );
});
