import type { Page } from 'playwright-core';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  // People meet here.
  app.service.queue.sendHouse(false);
});
afterAll(() => app.close());

const openChat = (page: Page) => button(page, 'Social').click();

async function sendChallenge(page: Page, name: string): Promise<void> {
  await button(page, `Ações para ${name}`).click();
  await button(page, 'Desafiar').click();
  await button(page, 'Enviar desafio').click();
}

async function challenge(page: Page, name: string): Promise<void> {
  await sendChallenge(page, name);
  await shown(page.getByText(`Desafio para ${name} · 1x1 · Grátis`)).waitFor();
}

async function meetAtTable(pages: readonly Page[]): Promise<void> {
  for (const page of pages) await button(page, 'Aceitar partida').click();
  for (const page of pages) await hurryUntil(page, () => isAtTable(page, 1));
}

test('a message leads to a challenge, to a match, and back to the chat', async () => {
  const [{ page: ana }, { page: lia, playerId: liaId }] = await Promise.all([
    app.visitAs('Ana'),
    app.visitAs('Lia'),
  ]);
  app.service.social.chat.say(liaId, 'Eu jogo.');
  await openChat(ana);
  await ana.getByPlaceholder('Escreva uma mensagem...').fill('Quem joga?');
  await button(ana, 'Enviar mensagem').click();
  await openChat(lia);
  await challenge(lia, 'Ana');

  await ana.getByRole('dialog', { name: 'Lia te desafiou' }).waitFor();
  await button(ana, 'Recusar').click();
  await shown(lia.getByText('Ana recusou o desafio.')).waitFor();
  // Ana has her peace for a while, and may ask at once herself.
  await sendChallenge(lia, 'Ana');
  await shown(lia.getByText('Esta pessoa não está recebendo desafios agora.')).waitFor();
  await button(lia, 'Cancelar').click();
  await challenge(ana, 'Lia');
  await button(lia, 'Aceitar').click();
  await meetAtTable([ana, lia]);

  await button(lia, 'Configurações').click();
  await button(lia, 'Abandonar partida').click();
  await button(lia, 'Sair').click();
  for (const page of [lia, ana]) {
    await hurryUntil(page, () => button(page, 'Voltar ao menu').isVisible());
    await button(page, 'Voltar ao menu').click();
    await openChat(page);
  }
  await lia.getByPlaceholder('Escreva uma mensagem...').fill('Amanhã tem revanche.');
  await button(lia, 'Enviar mensagem').click();
  await shown(ana.getByText('Amanhã tem revanche.')).waitFor();
});

test('a challenge finds whoever waits in the queue, and ends the search', async () => {
  const [{ page: caio, playerId }, { page: duda }] = await Promise.all([
    app.visitAs('Caio'),
    app.visitAs('Duda'),
  ]);
  app.service.social.chat.say(playerId, 'Alguém para uma rapidinha?');
  await button(caio, 'Jogar: sala grátis').click();
  await button(caio, 'Confirmar').click();
  await shown(caio.getByText('Procurando partida...')).waitFor();
  await openChat(duda);
  await challenge(duda, 'Caio');

  await button(caio, 'Aceitar').click();
  await button(caio, 'Sair da fila e aceitar').click();
  await button(caio, 'Recusar').click();
  for (const page of [caio, duda]) await button(page, 'Entendi').click();
  await button(caio, 'Jogar: sala grátis').click();
  await button(caio, 'Cancelar').click();
  expect(await caio.getByText('Procurando partida...').count()).toBe(0);
});

test('whoever is writing when a challenge comes answers it with no key', async () => {
  const { page, playerId } = await app.visitAs('Eva');
  const { id: rivalId } = await app.backend.addPlayer({ name: 'Fábio' });
  await openChat(page);
  await page.getByPlaceholder('Escreva uma mensagem...').press('B');
  app.service.social.challenges.send(
    { id: rivalId },
    { toId: playerId, mode: 'INDIVIDUAL_1V1', betAmount: 0 },
  );
  const dialog = page.getByRole('dialog', { name: 'Fábio te desafiou' });
  await dialog.waitFor();
  await page.clock.runFor(1000);
  await page.keyboard.type('ora jogar\n ');
  expect(
    await dialog.getByRole('heading', { name: 'Fábio te desafiou' }).and(page.locator(':focus')).count(),
  ).toBe(1);
  expect(app.service.social.challenges.list(playerId).incoming).toHaveLength(1);

  // The keys lead on from there.
  await page.keyboard.press('Tab');
  await button(page, 'Aceitar').and(page.locator(':focus')).waitFor();
});
