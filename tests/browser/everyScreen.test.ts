import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { coveredOnAndroid } from './coveredOnAndroid';
import { tapCalmly, tapIfThere } from './finger';
import { isWaiting } from './hurry';
import { celebration, hurryUntil, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable, playableTile, playByTaps, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

type Name = string | RegExp;

const covered = new Set<string>();
beforeEach(() => covered.clear());
afterEach(() => expect([...covered]).toEqual([]));

/** What Android would cover here fails the test at its end, with all that it covers elsewhere. */
async function look(page: Page, place: Name): Promise<void> {
  for (const text of await coveredOnAndroid(page)) covered.add(`${place}: ${text}`);
}

/** What the player sees after these taps, the first of them in the lobby. */
type Way = readonly [sees: Name, ...taps: Name[]];

const SCREENS: readonly Way[] = [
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

const DIALOGS: readonly Way[] = [
  ['Volume da música', 'Menu', 'Configurações'],
  ['Sair da conta?', 'Menu', 'Sair'],
  ['Pedravox — regras rápidas', 'Como jogar'],
  ['Confirmar partida', 'Jogar: entrada R$ 2,00'],
  ['Aguardando seu amigo...', /^Desafiar amigo/, 'Criar convite'],
  ['Faça um depósito utilizando o Pix', 'Carteira', 'Depositar'],
  ['Aguardando pagamento', 'Carteira', 'Depositar', 'Gerar Código PIX'],
  ['Solicitar Saque', 'Carteira', 'Sacar'],
  ['80 moedas', 'Moedas do Clube', /^Capivara/],
  ['Complete conquistas e ganhe moedas.', 'Moedas do Clube', 'Como ganhar moedas?'],
  ['Denunciar mensagem', 'Social', 'Ações da mensagem'],
  ['Jogadores bloqueados', 'Social', 'Bloqueios'],
  ['Compartilhar momento', 'Social', 'Meus momentos', 'Abrir momento'],
  ['Como ganhar pontos?', 'Perfil', /^Ranking, /, 'Regras do ranking'],
  ['Fazer uma pausa', 'Perfil', /^Jogo Responsável/, 'Pausar 24 horas'],
  ['Autoexclusão permanente', 'Perfil', /^Jogo Responsável/, /^Ativar autoexclusão/],
];

const control = (page: Page, name: Name) =>
  shown(
    page
      .getByRole('button', { name })
      .or(page.getByRole('link', { name }))
      .or(page.getByRole('menuitem', { name })),
  );

/** By the ways out of the dialogs and screens themselves, as far as they go. */
async function goHome(page: Page): Promise<void> {
  const front = page.locator('body').or(page.getByRole('dialog')).last();
  const wayOut = shown(front.getByRole('button', { name: /^(Voltar|Fechar|Cancelar)/ }));
  const home = button(page, 'Início');
  await hurryUntil(page, async () => {
    await tapIfThere((await wayOut.isVisible()) ? wayOut : home);
    return (await home.isVisible()) && !(await wayOut.isVisible());
  });
  await home.click();
  await button(page, 'Jogar: sala grátis').waitFor();
}

test.each([
  ['screen', SCREENS],
  ['dialog', DIALOGS],
])('every %s can be reached by tapping and left again, and Android covers nothing in it', async (_, ways) => {
  app.service.tournaments.add({
    name: 'Taça da Casa',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 3_600_000,
    maxPlayers: 8,
    accessCode: 'PRACA',
  });
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await button(page, 'Menu').waitFor();
  for (const [sees, ...taps] of ways) {
    for (const tap of taps) await tapCalmly(control(page, tap));
    await shown(page.getByText(sees)).waitFor();
    await hurryUntil(page, async () => !isWaiting(page));
    await look(page, sees);
    await goHome(page);
  }
});

test('Android covers nothing from the splash to the celebration of a first victory', async () => {
  const stranger = await (await app.newVisitor()).newPage();
  // The splash does not wait until all has loaded.
  await stranger.goto('/', { waitUntil: 'commit' });
  const splash = stranger.getByText('Carregando...');
  await splash.waitFor();
  while (await splash.isVisible()) await look(stranger, 'splash');
  await look(stranger, 'sign-in');
  await stranger.getByText('Esqueceu sua senha?').click();
  await stranger.getByPlaceholder('Insira seu e-mail').waitFor();
  await look(stranger, 'forgotten password');

  const { page, playerId } = await app.visitAs('Ana', 200, { cpf: exampleCpf(), cpfVerified: true });
  await button(page, 'Jogar: entrada R$ 2,00').click();
  await button(page, 'Próximo').waitFor();
  await look(page, 'identity');
  await goHome(page);

  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    targetScore: 1,
    players: [playerId],
    fill: 'house',
  });
  // Nobody has a tile for what the first one leaves open.
  match.round = {
    ...match.round,
    hands: [
      [
        [6, 6],
        [0, 1],
      ],
      [[4, 5]],
    ],
    boneyard: [],
    turn: 0,
    requiredFirstTile: undefined,
  };
  await hurryUntil(page, () => isAtTable(page, 1));
  await look(page, 'table');
  await playByTaps(page, playableTile(page));
  await hurryUntil(page, () => shown(page.getByText('MENOR MÃO')).isVisible());
  await look(page, 'round');
  await hurryUntil(page, () => button(page, 'Voltar ao menu').isVisible());
  await look(page, 'match');
  await page.removeLocatorHandler(celebration(page));
  await button(page, 'Voltar ao menu').click();
  await hurryUntil(page, () => celebration(page).isVisible());
  await look(page, 'celebration');
});
