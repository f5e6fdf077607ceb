import type { Page } from 'playwright-core';
import { seededRandom } from '../../backend/seededRandom';
import { tapIfThere } from './finger';
import { celebration, hurryUntil, nextStatus, passSplash, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';

/** Deals a short match. */
const SEED = 2;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(SEED) });
});
afterAll(() => app.close());

/** Ana and Bia meet; the page of the one who has won still shows the result. */
async function winMatch(): Promise<{ page: Page; loser: string }> {
  const players = await Promise.all([app.visitAs('Ana', 1000), app.visitAs('Bia', 1000)]);
  const pages = players.map(({ page }) => page);
  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    targetScore: 2,
    players: players.map(({ playerId }) => playerId),
  });
  await Promise.all(pages.map((page) => hurryUntil(page, () => isAtTable(page, 1))));
  await playToTheEnd(pages);
  const hasAnaWon = match.teamOf(players[0].playerId) === match.winnerTeam;
  return hasAnaWon ? { page: pages[0]!, loser: 'Bia' } : { page: pages[1]!, loser: 'Ana' };
}

/** The first number that stands in a text which is shown. */
async function figure(page: Page, text: RegExp): Promise<number> {
  const found = await shown(page.getByText(text)).textContent();
  return Number(text.exec(found!)![1]);
}

const DAILY_COINS = 25;

test('a match is celebrated once, on the next screen, and all screens tell the same of it', async () => {
  const { page, loser } = await winMatch();
  await page.removeLocatorHandler(celebration(page));
  await nextStatus(page);
  expect(await celebration(page).count()).toBe(0);

  await button(page, 'Voltar ao menu').click();
  // The lobby's own question comes first, or after it.
  const skip = button(page, 'Pular');
  await hurryUntil(page, async () => {
    if (await skip.isVisible()) await tapIfThere(skip);
    return celebration(page).getByText('Primeira vitória').isVisible();
  });
  const rewards = (await celebration(page).textContent())!.matchAll(/\+(\d+) Moedas do Clube/g);
  const coins = [...rewards].reduce((sum, [, amount]) => sum + Number(amount), DAILY_COINS);
  await celebration(page).getByRole('button', { name: 'Ver conquistas' }).click();
  await celebration(page).waitFor({ state: 'hidden' });
  await shown(page.getByText(`${DAILY_COINS}/${DAILY_COINS}`)).waitFor();
  for (const stat of ['Vitórias: 1', 'Partidas: 1']) await shown(page.getByLabel(stat)).waitFor();

  await button(page, /^Perfil$/).click();
  await shown(page.getByText('125 / 1.000 XP')).waitFor();
  await shown(page.getByLabel('Vitórias: 1')).waitFor();
  expect(await button(page, 'Moedas do Clube').textContent()).toBe(String(coins));
  const points = await figure(page, /^(\d+) pontos este mês$/);
  expect(points).toBeGreaterThan(0);

  await button(page, /^#\d+ Ranking$/).click();
  await shown(page.getByText('Sua posição:')).waitFor();
  await shown(page.getByText(String(points), { exact: true })).waitFor();
  await button(page, 'Voltar').click();

  await button(page, 'Histórico de partidas').click();
  await shown(page.getByText(`vs ${loser}`)).waitFor();
  expect(await page.getByText('Vitória', { exact: true }).filter({ visible: true }).count()).toBe(1);

  await page.reload();
  await passSplash(page);
  await nextStatus(page);
  expect(await celebration(page).count()).toBe(0);
});
