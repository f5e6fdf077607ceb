import type { Locator } from 'playwright-core';
import { scrollUntil } from './finger';
import { hurryUntil, PHONE, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playableTile, playToTheEnd, TILE } from './playMatch';

const SIZES = [
  { width: 740, height: 360 },
  { width: 568, height: 320 },
];

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** From its upper to its lower edge, and without the scrolling that a click would do. */
const isInSight = (control: Locator) =>
  control.evaluate((element) => {
    const { x, top, width, bottom } = element.getBoundingClientRect();
    return [top + 1, bottom - 1].every((y) => element.contains(document.elementFromPoint(x + width / 2, y)));
  });

test('the lobby has room for its tables while somebody waits at one', async () => {
  app.service.queue.sendHouse(false);
  const { page: waiting } = await app.visitAs('Bia');
  await button(waiting, 'Jogar: sala grátis').click();
  await button(waiting, 'Confirmar').click();
  const { page } = await app.visitAs('Ana');
  await hurryUntil(page, () => button(page, /^JOGAR AGORA/).isVisible());
  const tables = ['entrada R$ 10,00', 'entrada R$ 25,00'].map((room) => button(page, `Jogar: ${room}`));
  for (const size of SIZES) {
    await page.setViewportSize(size);
    await scrollUntil(page, async () => (await Promise.all(tables.map(isInSight))).every(Boolean));
  }
});

test('the settings of a table can be read to their end, and its result shows the ways on at first sight', async () => {
  app.service.queue.sendHouse(true);
  const { page, playerId } = await app.visitAs('Caio', 1000);
  app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    targetScore: 1,
    players: [playerId],
    fill: 'house',
  });
  await hurryUntil(page, () => isAtTable(page, 1));
  await button(page, 'Configurações').click();
  for (const size of SIZES) {
    await page.setViewportSize(size);
    await scrollUntil(page, () => isInSight(button(page, 'Abandonar partida')));
  }
  await button(page, 'Fechar configurações').click();

  await page.setViewportSize(PHONE.viewport);
  await playToTheEnd([page]);
  for (const size of SIZES) {
    await page.setViewportSize(size);
    for (const name of ['Jogar novamente', 'Voltar ao menu'])
      await hurryUntil(page, () => isInSight(button(page, name)));
  }
  await page.setViewportSize({ width: 320, height: 568 });
  await scrollUntil(page, () => isInSight(button(page, 'Ver mesa')));
});

test('a chosen tile leaves the hand and its places on the board in sight', async () => {
  const { page, playerId } = await app.visitAs('Davi');
  const match = app.service.matches.start({ mode: 'FFA_4P', players: [playerId], fill: 'house' });
  match.round = { ...match.round, turn: 0, requiredFirstTile: undefined };
  await hurryUntil(page, () => playableTile(page).isVisible());
  for (const size of SIZES) {
    await page.setViewportSize(size);
    await playableTile(page).click();
    await button(page, 'Cancelar').waitFor();
    const hand = await page.getByRole('button', { name: TILE }).filter({ visible: true }).all();
    expect(hand.length).toBeGreaterThan(3);
    for (const control of [...hand, ...(await page.getByRole('button', { name: /^Jogar/ }).all())])
      await hurryUntil(page, () => isInSight(control));
    await button(page, 'Cancelar').click();
  }
});
