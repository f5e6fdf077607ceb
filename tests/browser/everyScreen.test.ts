import type { Page } from 'playwright-core';
import { tapIfThere } from './finger';
import { hurryUntil, runApp, signIn, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

type Name = string | RegExp;

/** What the player sees after these taps, the first of them in the lobby. */
const WAYS: readonly [sees: Name, ...taps: Name[]][] = [
  ['Desafiar amigo', /^Desafiar amigo/],
  ['Sua sequência', /^Desafio do Dia/],
  ['Loja do Clube', 'Moedas do Clube'],
  ['Saldo em conta', 'Carteira'],
  ['TORNEIOS', 'Torneios'],
  ['Digite o código do torneio', 'Torneios', /^Taça da Casa/, /^Digitar código/],
  ['Meus momentos', 'Social', 'Meus momentos'],
  ['Sua taxa no Meu Clube', 'Perfil', 'Meu Clube'],
  ['Termos de Uso', 'Perfil', 'Meu Clube', 'Ver termos'],
  ['Conquistas', 'Perfil', 'Ver todas as conquistas'],
  ['Sua sequência', 'Perfil', /^Desafios do Clube/],
  ['Indique amigos', 'Perfil', /^Indique amigos/],
  ['Loja do Clube', 'Perfil', /^Loja e Coleção/],
  ['Ranking', 'Perfil', /^Ranking, /],
  ['Como conseguir pontos', 'Perfil', /^Como funcionam as ligas/],
  ['Histórico de partidas', 'Perfil', /^Histórico de partidas/],
  ['Jogo Responsável', 'Perfil', /^Jogo Responsável/],
  ['Identidade verificada', 'Perfil', /^Verificação de conta/],
  ['Conta e segurança', 'Perfil', /^Conta e segurança/],
  ['Termos de Uso', 'Perfil', /^Ajuda e suporte/],
];

const control = (page: Page, name: Name) =>
  shown(page.getByRole('button', { name }).or(page.getByRole('link', { name })));

/** By the screens' own ways out, as far as they go. */
async function goHome(page: Page): Promise<void> {
  const wayOut = button(page, /^(Voltar|Fechar|Cancelar)/);
  const home = button(page, 'Início');
  await hurryUntil(page, async () => {
    await tapIfThere((await wayOut.isVisible()) ? wayOut : home);
    return (await home.isVisible()) && !(await wayOut.isVisible());
  });
  await home.click();
  await button(page, 'Jogar: sala grátis').waitFor();
}

test('every screen can be reached by tapping, and left again', async () => {
  app.backend.tournaments.add({
    name: 'Taça da Casa',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 3_600_000,
    maxPlayers: 8,
    accessCode: 'PRACA',
  });
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await button(page, 'Menu').waitFor();
  for (const [sees, ...taps] of WAYS) {
    for (const tap of taps) await control(page, tap).click();
    await shown(page.getByText(sees)).waitFor();
    await goHome(page);
  }
});
