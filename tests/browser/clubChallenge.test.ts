import type { Page } from 'playwright-core';
import { seededRandom } from '../../backend/seededRandom';
import { hurry } from './hurry';
import { clubCelebration, hurryUntil, passSplash, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';

/** Deals a short match. */
const SEED = 2;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(SEED) });
  app.service.clubChallenges.everyday = [
    { title: 'Dose dupla', goals: [{ kind: 'MATCHES', target: 2 }], prize: { itemId: 'avatar-tucano' } },
  ];
});
afterAll(() => app.close());

type Visitor = Awaited<ReturnType<RunningApp['visitAs']>>;

async function playMatch(visitors: readonly Visitor[]): Promise<void> {
  const players = visitors.map(({ playerId }) => playerId);
  const pages = visitors.map(({ page }) => page);
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', targetScore: 2, players });
  await Promise.all(pages.map((page) => hurryUntil(page, () => isAtTable(page, 1))));
  await playToTheEnd(pages);
}

/** Whether a celebration comes in the time that it needs, and more. */
async function isCelebrating(page: Page): Promise<boolean> {
  for (let passedMs = 0; passedMs < 5000;) passedMs += await hurry(page);
  return clubCelebration(page).isVisible();
}

test('a challenge is fulfilled by playing, celebrated once where nothing else goes on, and its reward worn', async () => {
  const ana = await app.visitAs('Ana');
  const bia = await app.visitAs('Bia');
  const { page } = ana;
  await page.removeLocatorHandler(clubCelebration(page));
  await button(page, /^Desafio do Dia: Dose dupla. 0\/2 partidas · Tucano$/).waitFor();
  await playMatch([ana, bia]);
  await Promise.all([page, bia.page].map((each) => button(each, 'Voltar ao menu').click()));
  await hurryUntil(page, () => button(page, /^Desafio do Dia: Dose dupla. 1\/2 partidas/).isVisible());

  await playMatch([ana, bia]);
  expect(await isCelebrating(page)).toBe(false);
  await page.goto('/carteira');
  await passSplash(page);
  expect(await isCelebrating(page)).toBe(false);

  await button(page, 'Voltar').click();
  await clubCelebration(page).getByRole('button', { name: 'Equipar agora' }).click();
  await clubCelebration(page).waitFor({ state: 'detached' });
  await shown(page.locator('img[src*="avatar-tucano"]')).waitFor();
  await page.reload();
  await passSplash(page);
  await button(page, 'Desafio do Dia: Dose dupla. Concluído! Volte amanhã').waitFor();
  expect(await isCelebrating(page)).toBe(false);
});
