import { settings } from '../../backend/settings';
import { hurryUntil, openTab, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('a tournament calls its player on any screen, also after a restart, by a clock that is wrong', async () => {
  const password = settings.demoPassword;
  const { id } = await app.backend.addPlayer({ name: 'Lia', email: 'lia@jogo.example', password });
  const context = await app.newVisitor();
  await context.addInitScript("localStorage.setItem('@pedravox_consent_v1', 'given')");
  await context.clock.install({ time: Date.now() + 7 * 60_000 });
  const page = await openTab(context);
  await signIn(page, 'lia@jogo.example');
  await button(page, 'Carteira').click();
  await page.getByText('Saldo em conta').waitFor();

  const cup = app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 60 * 60_000,
    maxPlayers: 4,
  });
  cup.enrol(id);
  cup.start();
  const call = page.getByRole('alertdialog', { name: 'SUA PARTIDA ESTÁ PRONTA' });
  await hurryUntil(page, () => call.isVisible());

  await page.close();
  const restarted = await openTab(context);
  const callAgain = restarted.getByRole('alertdialog', { name: 'SUA PARTIDA ESTÁ PRONTA' });
  await hurryUntil(restarted, () => callAgain.isVisible());
  expect(await callAgain.getByText(/^(02:00|01:\d\d)$/).count()).toBe(1);
  await button(restarted, 'Entrar na partida').click();
  await hurryUntil(restarted, () => isAtTable(restarted, 1));
  expect(await callAgain.isVisible()).toBe(false);
});

test('when a call is over, the keys go on from the title of the screen that then shows', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  await button(page, 'Carteira').press('Enter');
  const focusedTitle = (name: string | RegExp) =>
    page.getByRole('heading', { name }).and(page.locator(':focus'));
  await focusedTitle('Carteira').waitFor();
  const cup = app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 60 * 60_000,
    maxPlayers: 4,
  });
  cup.enrol(playerId);
  cup.start();
  await hurryUntil(page, () => button(page, 'Entrar na partida').isVisible());
  app.service.tournaments.withdraw(playerId, cup);
  await hurryUntil(page, () => focusedTitle(/^(Carteira|Fim de torneio)$/).isVisible());
});

test('who plays elsewhere when their tournament calls hears of it there, and can go', async () => {
  const { page, playerId } = await app.visitAs('Bia', 2000);
  const { id: rivalId } = await app.backend.addPlayer({ name: 'Caio', realCents: 2000 });
  const { matches, players, tournaments } = app.service;
  const cup = tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 60 * 60_000,
    maxPlayers: 4,
    feeCents: 500,
  });
  cup.enrol(playerId);
  const match = matches.start({ mode: 'INDIVIDUAL_1V1', players: [playerId, rivalId], betAmount: 5 });
  match.enter(rivalId);
  players.send(playerId, 'game:found', { gameId: match.id });
  await hurryUntil(page, () => isAtTable(page, 1));

  cup.start();
  const call = button(page, 'Sua mesa do torneio está pronta. Entrar');
  await hurryUntil(page, () => call.isVisible());
  await call.click();
  await page.getByText('Você sai desta partida e perde a entrada de R$\u00a05,00.').waitFor();
  expect(match.stage).not.toBe('over');
  await button(page, 'Ir agora').click();
  await hurryUntil(page, async () => match.stage === 'over' && cup.lastTableOf(playerId)!.match.hasBegun);
  await hurryUntil(page, () => isAtTable(page, 1));
  expect(await call.count()).toBe(0);
  expect(cup.isIn(playerId)).toBe(true);
});
