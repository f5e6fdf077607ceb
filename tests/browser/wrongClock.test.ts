import type { Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { hurryUntil, openTab, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

const { proposalMs } = settings;
const STAKE = 'R$ 5,00';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  app.service.queue.sendHouse(false);
});
afterAll(async () => {
  settings.proposalMs = proposalMs;
  await app.close();
});

/** In the lobby of a player who may play for money, on a device whose clock is wrong. */
async function visitWithClock(name: string, aheadMs: number): Promise<Page> {
  const email = `${name.toLowerCase()}@jogo.example`;
  const verified = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
  const password = settings.demoPassword;
  await app.backend.addPlayer({ name, email, password, realCents: 5000, ...verified });
  const context = await app.newVisitor();
  await context.addInitScript("localStorage.setItem('@pedravox_consent_v1', 'given')");
  await context.clock.install({ time: Date.now() + aheadMs });
  const page = await openTab(context);
  await signIn(page, email);
  return page;
}

async function findOpponent(pages: readonly Page[]): Promise<void> {
  for (const page of pages) {
    await button(page, `Jogar: entrada ${STAKE}`).click();
    await button(page, 'Confirmar').click();
  }
  await Promise.all(pages.map((page) => button(page, 'Aceitar partida').waitFor()));
}

test('a clock that is fast, or slow, keeps nobody from a paid match, nor blames the opponent', async () => {
  const [fast, slow] = await Promise.all([visitWithClock('Ana', 40_000), visitWithClock('Bia', -3000)]);

  settings.proposalMs = 4000;
  await findOpponent([fast, slow]);
  await button(fast, 'Aceitar partida').click();
  await shown(fast.getByText('Oponente não respondeu a tempo.')).waitFor();
  await button(fast, 'Entendi').click();
  await button(slow, 'Aceitar partida').waitFor({ state: 'hidden' });
  expect(await slow.getByRole('dialog').count()).toBe(0);

  settings.proposalMs = proposalMs;
  await findOpponent([fast, slow]);
  for (const page of [fast, slow]) await button(page, 'Aceitar partida').click();
  for (const page of [fast, slow]) await hurryUntil(page, () => isAtTable(page, 1));
});
