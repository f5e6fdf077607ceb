import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { MINUTE_MS } from '../../backend/calendar';
import type { Match } from '../../backend/match/match';
import type { Tournament } from '../../backend/tournaments/tournament';
import { IF_STILL_THERE, tapIfThere, tapSettled } from './finger';
import { hurry } from './hurry';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { button, playableTile, playByTaps, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

async function visit(name: string) {
  const given = { phoneVerified: true, cpf: exampleCpf(), cpfVerified: true, kycStatus: 'APPROVED' } as const;
  return app.visitAs(name, 1000, given);
}

type Visitor = Awaited<ReturnType<typeof visit>>;

const isShown = (page: Page, text: string | RegExp) => shown(page.getByText(text)).isVisible();

async function enrol({ page }: Visitor, cup: Tournament): Promise<void> {
  await button(page, 'Torneios').click();
  await button(page, new RegExp(`^${cup.plan.name}`)).click();
  await tapSettled(button(page, `Ver torneio: ${cup.plan.name}`));
  await button(page, 'Confirmar').click();
  await shown(page.getByText('Você está inscrito')).waitFor();
}

/** Answers the call, wherever the player is. */
async function goToTable({ page, playerId }: Visitor, cup: Tournament): Promise<Match> {
  await hurryUntil(page, () => button(page, 'Entrar na partida').isVisible());
  const { match } = cup.lastTableOf(playerId)!;
  await button(page, 'Entrar na partida').click();
  await hurryUntil(page, async () => match.hasBegun);
  return match;
}

/** By taps, whoever of them sits there. The loser never keeps a point. */
async function play(match: Match, visitors: readonly Visitor[], loser: number): Promise<void> {
  const pages = visitors.filter(({ playerId }) => match.isIn(playerId)).map(({ page }) => page);
  while (match.stage !== 'over') {
    match.scores[loser] = 0;
    match.scores[3 - loser] = match.rules.targetScore - 1;
    for (const page of pages) {
      const tile = playableTile(page);
      if (await tile.isVisible()) await playByTaps(page, tile, IF_STILL_THERE).catch(() => undefined);
      await hurry(page);
    }
  }
}

const rivalOf = (match: Match, { playerId }: Visitor): string =>
  match.people().find(({ id }) => id !== playerId)!.id;

/** By way of the bracket, and back as far as it leads. */
async function watchFinal(page: Page, end: () => Promise<unknown>): Promise<void> {
  await button(page, 'VER CHAVEAMENTO').click();
  await button(page, 'Assistir').click();
  await shown(page.getByText('MODO ESPECTADOR')).waitFor();
  await end();
  await hurryUntil(page, () => isShown(page, 'PARTIDA ENCERRADA'));
  await button(page, 'Voltar para a sala de espera').click();
  await button(page, 'Voltar').click();
  await button(page, 'Entrar em outro torneio').click();
  await shown(page.getByText('TORNEIOS')).waitFor();
}

test('eight players enrol: one wins it all, another is knocked out and watches the final', async () => {
  const [ana, bia] = await Promise.all([visit('Ana'), visit('Bia')]);
  const { tournaments } = app.service;
  const startsAt = Date.now() + 60 * MINUTE_MS;
  const cup = tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt,
    maxPlayers: 8,
    feeCents: 500,
  });
  await enrol(ana, cup);
  await enrol(bia, cup);
  cup.callHouse(6);
  cup.start();

  // By lot they may have to play each other.
  const both = [ana, bia];
  const [anasFirst, biasFirst] = await Promise.all(both.map((visitor) => goToTable(visitor, cup)));
  await Promise.all([
    play(anasFirst, both, 3 - anasFirst.teamOf(ana.playerId)),
    biasFirst !== anasFirst && play(biasFirst, both, biasFirst.teamOf(bia.playerId)),
  ]);
  // The card leads there by itself after a while, and the next call may be sooner.
  await hurryUntil(ana.page, async () => {
    await tapIfThere(button(ana.page, /^Sala de espera/));
    return (await isShown(ana.page, /de 3 ·/)) || button(ana.page, 'Entrar na partida').isVisible();
  });
  await hurryUntil(bia.page, () => button(bia.page, 'Voltar ao menu').isVisible());
  await button(bia.page, 'Voltar ao menu').click();

  const semifinal = await goToTable(ana, cup);
  semifinal.leave(rivalOf(semifinal, ana));
  const final = await goToTable(ana, cup);
  await watchFinal(bia.page, async () => final.leave(rivalOf(final, ana)));

  await hurryUntil(ana.page, () => isShown(ana.page, /CAMPE/));
  await button(ana.page, 'Voltar aos torneios').click();
  // 10 less the fee of 5, and the fees of eight less the house's tenth.
  await shown(ana.page.getByText('R$ 41,00', { exact: true })).waitFor();
});
