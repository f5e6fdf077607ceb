import { setTimeout as wait } from 'node:timers/promises';
import { settings } from '../../backend/settings';
import { runApp, signIn, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** Whose opponents all give up. */
async function newChampion() {
  const email = 'ana@jogo.example';
  const { id } = await app.backend.addPlayer({ name: 'Ana', email, password: settings.demoPassword });
  const cup = app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 60_000,
    maxPlayers: 4,
    prizeCents: 5000,
  });
  cup.enrol(id);
  cup.start();
  while (cup.isIn(id)) {
    const { match, sides } = cup.lastTableOf(id)!;
    if (match.stage !== 'over') match.leave(sides.flat().find((player) => player !== id)!);
    await wait(20);
  }
  return { id, cup, email };
}

test('the wall and the result lead to the bracket, and every way back leads there again', async () => {
  const { id, cup, email } = await newChampion();
  const next = { name: 'Copa da Feira', mode: 'INDIVIDUAL_1V1', startsAt: Date.now() + 3_600_000 } as const;
  app.service.tournaments.add({ ...next, maxPlayers: 4, prizeCents: 5000 }).enrol(id);
  const page = await app.visit();
  await signIn(page, email);
  await button(page, 'Menu').waitFor();
  await page.goto('/social?tab=mural');
  const toBracket = button(page, 'Ver chave do torneio');
  const champion = shown(page.getByText('Campeão: Ana'));
  for (const goBack of [() => button(page, 'Voltar').click(), () => page.goBack()]) {
    await toBracket.click();
    await champion.waitFor();
    await goBack();
    await toBracket.waitFor();
    // The bar of the next tournament, which may call to a table.
    await shown(page.getByText(next.name)).waitFor();
    await page.waitForURL('**/social?tab=mural');
  }

  await page.goto(`/torneio/${cup.id}/resultado`);
  const fromResult = button(page, 'VER CHAVEAMENTO');
  for (const goBack of [() => button(page, 'Voltar').click(), () => page.goBack()]) {
    await fromResult.click();
    await page.getByRole('tab', { name: 'Semifinal' }).click();
    await shown(page.getByText('Ana (você)')).waitFor();
    await goBack();
    await shown(page.getByText('VOCÊ É O CAMPEÃO!')).waitFor();
  }
});
