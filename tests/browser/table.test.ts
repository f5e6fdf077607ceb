import { placeOf } from './finger';
import { hurryUntil, PHONE, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playByTaps, playableTile, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('an opponent who is away leaves score, rules and settings in sight and in reach', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  const away = await app.backend.addPlayer({ name: 'Joaquim', email: 'joaquim@jogo.example' });
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [playerId, away.id] });
  const news = shown(page.getByText('desconectado — derrota por W.O. em'));
  for (const [width, height] of [
    [360, 740],
    [740, 360],
  ]) {
    await page.setViewportSize({ width, height });
    await hurryUntil(page, () => news.isVisible());
    const { top } = await placeOf(news);
    for (const part of [
      button(page, 'Como jogar'),
      button(page, 'Configurações'),
      shown(page.getByText('até 6 pontos')),
    ])
      expect((await placeOf(part)).bottom).toBeLessThanOrEqual(top);
  }
});

test('an opponent who passes is seen to do so', async () => {
  const { page, playerId } = await app.visitAs('Bia');
  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 0,
    players: [playerId],
    fill: 'house',
  });
  match.round = {
    ...match.round,
    hands: [
      [
        [6, 6],
        [6, 5],
      ],
      [
        [1, 1],
        [2, 1],
      ],
    ],
    turn: 0,
    requiredFirstTile: undefined,
  };
  await hurryUntil(page, () => isAtTable(page, 1));
  const passed = page.getByText('Passou', { exact: true });
  await playByTaps(page, playableTile(page));
  await passed.waitFor();
  await passed.waitFor({ state: 'detached' });
});

test.each(['reduce', 'no-preference'] as const)(
  'whoever is on turn is marked by a movement, unless the device wants none: %s',
  async (reducedMotion) => {
    const { page, playerId } = await app.visitAs(`Caio${reducedMotion.length}`);
    await page.emulateMedia({ reducedMotion });
    app.service.matches.start({ mode: 'FFA_4P', players: [playerId], fill: 'house' });
    await hurryUntil(page, () => isAtTable(page, 3));
    await hurryUntil(page, () => playableTile(page).isVisible());
    const endless = await page.evaluate(
      () =>
        document.getAnimations().filter(({ effect }) => effect?.getTiming().iterations === Infinity).length,
    );
    expect(endless > 0).toBe(reducedMotion === 'no-preference');
  },
);

test('names are read whole at a table, upright or lying, also with a badge beside them', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  const names = ['Fernando', 'Wanderson', 'DonaMarleneDaEsquina'];
  const others = await Promise.all(
    names.map((name) =>
      app.backend.addPlayer({ name, nickname: name, email: `${name}@jogo.example`, isVerifiedCreator: true }),
    ),
  );
  app.service.matches.start({ mode: 'FFA_4P', players: [playerId, ...others.map(({ id }) => id)] });
  for (const viewport of [PHONE.viewport, { width: 568, height: 320 }]) {
    await page.setViewportSize(viewport);
    for (const name of names) {
      const seat = page.getByRole('img', { name: new RegExp(`^${name}, `) });
      await hurryUntil(page, () => seat.isVisible());
      const cut = await seat
        .locator('div')
        .evaluateAll((texts) =>
          texts.flatMap(({ scrollWidth, clientWidth, scrollHeight, clientHeight, textContent }) =>
            scrollWidth > clientWidth || scrollHeight > clientHeight ? textContent : [],
          ),
        );
      expect(cut).toEqual([]);
    }
  }
});
