import type { Page } from 'playwright-core';
import type { Match } from '../../backend/match/match';
import type { NewMatch } from '../../backend/match/seating';
import { spotOf, tapTwice } from './finger';
import { hurryUntil, passSplash, runApp, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  // Whoever searches waits.
  app.service.queue.sendHouse(false);
});
afterAll(() => app.close());

const isInLobby = (page: Page) => button(page, 'Jogar: sala grátis').waitFor();

/** A player at a table with company of the house. */
async function playWithHouse(name: string, table: Pick<NewMatch, 'mode' | 'betAmount'>) {
  const { page, playerId } = await app.visitAs(name, 5000);
  const match = app.service.matches.start({ ...table, players: [playerId], fill: 'house' });
  await hurryUntil(page, () => isAtTable(page, match.people().length - 1));
  return { page, playerId, match };
}

function winByWalkover(match: Match, playerId: string): void {
  match.people().forEach(({ id }) => id !== playerId && match.leave(id));
}

test("the browser's way back from a result leads to the lobby, and on to the next match", async () => {
  const [host, friend] = await Promise.all([app.visitAs('Ana'), app.visitAs('Bia')]);
  const pages = [host.page, friend.page];
  const comeToTable = async () => {
    for (const page of pages) await hurryUntil(page, () => isAtTable(page, 1));
  };
  const goBackFromResult = async () => {
    await button(host.page, 'Configurações').click();
    await button(host.page, 'Abandonar partida').click();
    await button(host.page, 'Sair').click();
    for (const page of pages) {
      await button(page, 'Voltar ao menu').waitFor();
      await page.goBack();
      await isInLobby(page);
    }
  };
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [host.playerId, friend.playerId] });
  await comeToTable();
  await goBackFromResult();

  for (const page of pages) {
    await button(page, 'Jogar: sala grátis').click();
    await button(page, 'Confirmar').click();
  }
  for (const page of pages) await button(page, 'Aceitar partida').click();
  await comeToTable();
  await goBackFromResult();

  await button(host.page, /^Desafiar amigo/).click();
  await button(host.page, 'Criar convite').click();
  const link = (await host.page.getByLabel('/convite/').getAttribute('aria-label')) ?? '';
  await friend.page.goto(new URL(link).pathname);
  await passSplash(friend.page);
  await button(friend.page, 'Aceitar desafio').click();
  await button(host.page, 'Aceitar partida').click();
  await comeToTable();
  // For the friend the table is the first screen behind the link.
  await friend.page.goBack();
  await shown(friend.page.getByText('Abandonar partida')).waitFor();
});

test('a search goes on where the browser leads forward to an old result', async () => {
  const { page, playerId, match } = await playWithHouse('Fabi', { mode: 'INDIVIDUAL_1V1', betAmount: 0 });
  winByWalkover(match, playerId);
  await button(page, 'Voltar ao menu').waitFor();
  await page.goBack();
  await isInLobby(page);
  await button(page, 'Jogar: sala grátis').click();
  await button(page, 'Confirmar').click();
  await shown(page.getByText('Procurando partida...')).waitFor();
  await page.goForward();
  const rival = await app.visitAs('Gil');
  await button(rival.page, 'Jogar: sala grátis').click();
  await button(rival.page, 'Confirmar').click();
  await button(page, 'Aceitar partida').click();
});

test('a match that ends while the page reloads shows its result once, and a way back', async () => {
  const { page, playerId, match } = await playWithHouse('Caio', { mode: 'INDIVIDUAL_1V1', betAmount: 5 });
  await page.reload();
  winByWalkover(match, playerId);
  await passSplash(page);
  await shown(page.getByText('VITÓRIA')).waitFor();
  await page.goBack();
  await isInLobby(page);
  await page.reload();
  await passSplash(page);
  await isInLobby(page);
});

test('whoever gives a search up with two taps keeps the result', async () => {
  const { page, playerId, match } = await playWithHouse('Davi', { mode: 'INDIVIDUAL_1V1', betAmount: 5 });
  app.service.accounts.change(playerId, {
    phoneVerified: true,
    cpfVerified: true,
    kycStatus: 'APPROVED',
  });
  winByWalkover(match, playerId);
  await button(page, 'Jogar novamente').click();
  const cancel = button(page, 'Cancelar busca');
  await tapTwice(cancel);
  // Another search would lie over it.
  await spotOf(button(page, 'Jogar novamente'));
  expect(await cancel.isVisible()).toBe(false);
});

test('whoever has left a table of four is not asked again on the way back', async () => {
  const { page } = await playWithHouse('Eva', { mode: 'FFA_4P' });
  await button(page, 'Configurações').click();
  await button(page, 'Abandonar partida').click();
  await button(page, 'Sair').click();
  await shown(page.getByText('Você saiu da partida')).waitFor();
  await page.goBack();
  await isInLobby(page);
});

test('the way back from a table closes a dialog before it asks whether to leave', async () => {
  const { page } = await playWithHouse('Hugo', { mode: 'INDIVIDUAL_1V1', betAmount: 0 });
  await button(page, 'Configurações').click();
  const settings = page.getByRole('dialog', { name: 'Configurações' });
  await settings.waitFor();
  await page.goBack();
  await settings.waitFor({ state: 'detached' });
  expect(await page.getByRole('dialog').count()).toBe(0);
  await page.goBack();
  await page.getByRole('dialog', { name: 'Abandonar partida' }).waitFor();
});
