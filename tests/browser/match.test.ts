import type { Locator, Page } from 'playwright-core';
import { seededRandom } from '../../backend/seededRandom';
import { IF_STILL_THERE, spotOf, tapIfThere } from './finger';
import { hurryUntil, passSplash, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playableTile, playByTaps, playToTheEnd, shown, TILE } from './playMatch';

/** Deals a short match. */
const SEED = 2;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(SEED) });
});
afterAll(() => app.close());

async function dragToTable(page: Page, tile: Locator): Promise<void> {
  const { x, y } = await spotOf(tile);
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(180, 420, { steps: 8 });
  await page.mouse.up();
}

test('two players play a paid match against each other, and both see how it ended', async () => {
  const [ana, bia] = await Promise.all([app.visitAs('Ana', 1000), app.visitAs('Bia', 1000)]);
  const pages = [ana.page, bia.page];
  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    targetScore: 2,
    players: [ana.playerId, bia.playerId],
  });
  await Promise.all(pages.map((page) => hurryUntil(page, () => isAtTable(page, 1))));
  const opener = match.isTurnOf(ana.playerId) ? ana.page : bia.page;
  await dragToTable(opener, playableTile(opener));
  await hurryUntil(opener, async () => match.round.board.length > 0);
  await playToTheEnd(pages);

  const hasWon = (playerId: string) => match.teamOf(playerId) === match.winnerTeam;
  for (const { page, playerId } of [ana, bia]) {
    await shown(page.getByText(hasWon(playerId) ? 'VITÓRIA' : 'Derrota')).waitFor();
    const own = match.teamOf(playerId);
    await shown(page.getByText(`${match.scores[own]}Você×${match.scores[3 - own]}`)).waitFor();
    await button(page, 'Voltar ao menu').click();
    await shown(page.getByText(hasWon(playerId) ? 'R$ 14,00' : 'R$ 5,00', { exact: true })).waitFor();
  }
});

test('no way back leads away from a match unasked, and a reload leads back to it', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  const match = app.service.matches.start({ mode: 'FFA_4P', players: [playerId], fill: 'house' });
  await hurryUntil(page, () => isAtTable(page, 3));

  await page.goBack();
  await button(page, 'Cancelar').click();
  await page.reload();
  await passSplash(page);
  await hurryUntil(page, () => isAtTable(page, 3));
  expect(match.isIn(playerId)).toBe(true);

  await button(page, 'Configurações').click();
  await button(page, 'Abandonar partida').click();
  await button(page, 'Sair').click();
  await button(page, 'Voltar ao menu').click();
  await shown(page.getByText('Caio', { exact: true })).waitFor();
  expect(match.isIn(playerId)).toBe(false);
});

test('a page that asks for it plays without a server', async () => {
  const { page, playerId } = await app.visitAs('Duda');
  await page.addInitScript('globalThis.__MOCK_GAME__ = true');
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [playerId], fill: 'house' });
  await page.reload();
  await passSplash(page);
  await hurryUntil(page, () => isAtTable(page, 1));
  app.service.line(playerId).cut(60 * 60_000);

  const tilesPlayed = page.getByRole('img', { name: TILE });
  await hurryUntil(page, async () => {
    if ((await tilesPlayed.count()) >= 4) return true;
    const draw = button(page, '+ Comprar');
    if (await draw.isVisible()) await tapIfThere(draw);
    else if (await playableTile(page).isVisible())
      await playByTaps(page, playableTile(page), IF_STILL_THERE).catch(() => undefined);
    return false;
  });
});
