import type { Page } from 'playwright-core';
import { HOUR_MS } from '../../backend/calendar';
import { placeOf } from './finger';
import { fillIn, hurryUntil, passSplash, runApp, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const tab = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Runs in the page: how far the lobby's home is scrolled, after a scroll to where it is given. */
function standOfHome(top?: number): number {
  const lists = [...document.querySelectorAll('*')].filter(
    (element) => getComputedStyle(element).overflowY === 'auto' && element.textContent.includes('Sem prêmio'),
  );
  const list = lists[lists.length - 1];
  if (top !== undefined) list.scrollTop = top;
  return list.scrollTop;
}

test('a word opens a tournament, and the lobby stays as it was below its waiting room', async () => {
  const tournament = app.service.tournaments.add({
    name: 'Copa da Turma',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + HOUR_MS,
    maxPlayers: 8,
    accessCode: 'Praça 21',
  });
  const { page, playerId } = await app.visitAs('Ana');
  await page.getByText('Melhores jogadores').waitFor();
  const stand = await page.evaluate(standOfHome, 60);
  expect(stand).toBeGreaterThan(0);

  await tab(page, 'Torneios').click();
  await page.getByText('Copa da Turma').click();
  await page.getByRole('button', { name: 'Digitar código' }).click();
  await fillIn(page, { 'Código de acesso': 'praça' });
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByText('Código inválido').waitFor();
  expect(tournament.isIn(playerId)).toBe(false);
  await fillIn(page, { 'Código de acesso': ' Praça 21 ' });
  await page.getByRole('button', { name: 'Entrar' }).click();
  await hurryUntil(
    page,
    async () => page.url().includes(`/torneio/${tournament.id}`) && !page.url().includes('codigo'),
  );
  expect(tournament.isIn(playerId)).toBe(true);

  await page.getByRole('button', { name: 'Voltar para a sala' }).click();
  await tab(page, 'Início').click();
  expect(await page.evaluate(standOfHome, undefined)).toBe(stand);
});

test('late tournaments move no table, and a card that opens at the lower edge comes into sight', async () => {
  const { tournaments } = app.service;
  const featured = ['Copa de Um', 'Copa de Dois'].map((name, hour) =>
    tournaments.add({
      name,
      mode: 'INDIVIDUAL_1V1',
      startsAt: Date.now() + (hour + 1) * HOUR_MS,
      maxPlayers: 8,
      isFeatured: true,
    }),
  );
  const { page } = await app.visitAs('Bia');
  const table = page.getByText('Sem prêmio').first();
  await page.getByText('Torneios em destaque').waitFor();

  let answer = () => undefined as void;
  const isWanted = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/featuredOnHome/, async (route) => {
    await isWanted;
    await route.fallback();
  });
  await page.reload();
  await passSplash(page);
  await table.waitFor();
  const before = await placeOf(table);
  answer();
  await page.getByText('Torneios em destaque').waitFor();
  expect((await placeOf(table)).y).toBe(before.y);

  await tab(page, 'Torneios').click();
  const card = page.getByRole('button', { name: new RegExp(`^${featured[1].plan.name}`) }).last();
  const { y } = await placeOf(card);
  await page.setViewportSize({ width: 360, height: Math.round(y) + 200 });
  await card.click();
  const way = page.getByRole('button', { name: `Ver torneio: ${featured[1].plan.name}` });
  const bar = await placeOf(tab(page, 'Torneios'));
  await hurryUntil(page, async () => {
    const place = await way.boundingBox();
    return place !== null && place.y + place.height < bar.y;
  });
});
