import { seededRandom } from '../../backend/seededRandom';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';

/** Deals a short match. */
const SEED = 2;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(SEED) });
});
afterAll(() => app.close());

test('a match counts on the profile as soon as it is over', async () => {
  const [ana, bia] = await Promise.all([app.visitAs('Ana'), app.visitAs('Bia')]);
  const pages = [ana.page, bia.page];
  for (const page of pages) {
    await button(page, 'Perfil').click();
    await shown(page.getByLabel('Jogos: 0')).waitFor();
  }
  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    targetScore: 1,
    players: [ana.playerId, bia.playerId],
  });
  await Promise.all(pages.map((page) => hurryUntil(page, () => isAtTable(page, 1))));
  await playToTheEnd(pages);

  for (const { page, playerId } of [ana, bia]) {
    const wins = match.teamOf(playerId) === match.winnerTeam ? 1 : 0;
    await button(page, 'Voltar ao menu').click();
    await button(page, 'Perfil').click();
    for (const figure of ['Jogos: 1', `Vitórias: ${wins}`, `Taxa de vitória: ${wins * 100}%`])
      await shown(page.getByLabel(figure)).waitFor();
    await shown(page.getByText(`${100 + wins * 25} / 1.000 XP`)).waitFor();
  }
});
