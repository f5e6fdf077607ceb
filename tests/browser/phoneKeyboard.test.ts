/*
 * Opens each place in the app that has a form and asks `troubleOfTyping` whether a phone's
 * keyboard would get in the way of its fields or of the button that follows them. `PLACES` is the
 * table behind it: how to get to a place, and for each form the taps, the field labels and the
 * button's name. One test runs per place, taking its forms in order on a single page. Fields are
 * tapped but not filled in, and the final buttons are only examined, so no listed form is sent.
 */
import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { settings } from '../../backend/settings';
import { sentCode } from '../../backend/testing/sentCode';
import { tapCalmly } from './finger';
import { fillIn, openTab, runApp, signIn, type RunningApp } from './openApp';
import { troubleOfTyping } from './phoneKeyboard';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  // A search goes on.
  app.service.queue.sendHouse(false);
  app.service.vip.isOpen = true;
});
afterAll(() => app.close());

type Name = string | RegExp;

/**
 * Taps controls one after another, each found by its accessible name whatever its role. For a
 * string the name must match in full; a pattern such as `/^Jogo Responsável/` serves where more
 * text follows.
 */
async function press(page: Page, names: readonly Name[]): Promise<void> {
  for (const name of names) {
    // The first role's locator is split off as the start value, and `or` adds the other four to
    // it, giving one locator that matches any of the five roles.
    const [buttons, ...others] = (['button', 'link', 'tab', 'menuitem', 'radio'] as const).map((role) =>
      page.getByRole(role, { name, exact: true }),
    );
    const controls = others.reduce((all, other) => all.or(other), buttons);
    // A dialog stands after what has opened it, which may have the same name.
    await tapCalmly(controls.filter({ visible: true }).last());
  }
}

/**
 * An account with nothing left to prove. Cases that need a gap override one key, as
 * `phoneVerified: false` does to make the app ask for a phone.
 */
const KNOWN = {
  phone: '+5571988880001',
  phoneVerified: true,
  cpf: exampleCpf(),
  cpfVerified: true,
  kycStatus: 'APPROVED',
  withdrawPin: settings.demoPin,
} as const;

/**
 * Returns a function instead of a page because `PLACES` is built while the file loads, when
 * `beforeAll` has not yet set `app`. The same holds for `player`.
 */
const visitor = (path?: string) => () => app.visit(path);

/**
 * `given` replaces `KNOWN` as a whole and is not merged with it: `{}` makes an account with
 * nothing verified, and changing one key takes `{ ...KNOWN, … }`.
 */
const player =
  (name: string, given: Parameters<RunningApp['visitAs']>[2] = KNOWN) =>
  async () =>
    (await app.visitAs(name, 5000, given)).page;

/**
 * Goes as far as the boxes for the code. Callers pass numbers that differ from each other and from
 * the one in `KNOWN`, since all cases share one backend.
 */
async function askForCode(phone: string): Promise<Page> {
  await app.backend.addPlayer({ name: 'Dora', phone, phoneVerified: true });
  const page = await app.visit('/entrar-celular');
  await fillIn(page, { '(11) 99999-9999': phone });
  await press(page, ['Receber código']);
  await page.getByLabel('Dígito 1 de 6').waitFor();
  return page;
}

async function enterByCode(phone: string): Promise<Page> {
  const page = await askForCode(phone);
  // The code is taken from the backend, where a person would read it on the phone. All of it goes
  // into the first box.
  await page.getByLabel('Dígito 1 de 6').fill(sentCode(app.backend, phone));
  await press(page, ['Verificar']);
  return page;
}

async function loseNickname(): Promise<Page> {
  const given = { nicknameChangeRequired: true };
  return (await app.visitAs('Nara', 0, given, '/trocar-apelido')).page;
}

async function hearOfBudget(): Promise<Page> {
  // Planned before the visit, so that the reply is ready whenever the page asks.
  // `showUnreadableName` keeps the same order.
  app.service.plannedReplies.add('/monthly-loss-budget/prompt', {
    status: 200,
    body: { shouldShow: true },
  });
  return (await app.visitAs('Ivo')).page;
}

async function showUnreadableName(): Promise<Page> {
  const body = { didit_flow_primary: true, needs_declared_document_name: true };
  app.service.plannedReplies.add('/kyc/status', { status: 200, body });
  return (await app.visitAs('Rute', 0, {}, '/identidade')).page;
}

/** Who has saved moments. */
async function comeAsRenata(): Promise<Page> {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  return page;
}

/**
 * Starts an hour from now (3,600,000 ms), so enrolment and waiting room are still ahead of the
 * start. Whatever is in `more` wins over these defaults.
 */
const addCup = (more?: Partial<Parameters<typeof app.service.tournaments.add>[0]>) =>
  app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 3_600_000,
    maxPlayers: 8,
    ...more,
  });

async function waitForCup(): Promise<Page> {
  const { page, playerId } = await app.visitAs('Rosa');
  const cup = addCup();
  cup.enrol(playerId);
  // The cup needs the player's id and so comes after the first page. A second tab in the same
  // context is still signed in and opens straight at the cup.
  return openTab(page.context(), `/torneio/${cup.id}`);
}

/**
 * Adds one cup behind an access code and one with a venue, for the two forms of its entry in
 * `PLACES`. Both exist before the player's lobby loads.
 */
function findCups(): Promise<Page> {
  addCup({ name: 'Taça da Casa', accessCode: 'Praça 21' });
  addCup({ venue: { address: 'Praça da República', checkinAt: Date.now(), mapsUrl: 'geo:0,0' } });
  return player('Lia')();
}

const IDENTITY = ['Perfil', /^Verificação de conta/];
const BUDGET = 'Máximo a perder em 30 dias (R$)';
/**
 * Gives three labels, the first being `Seu limite diário pessoal (R$)`. They must match the app's
 * labels to the letter, since fields are looked up with `exact`.
 */
const DEPOSIT_LIMITS = ['diário', 'semanal', 'mensal'].map((period) => `Seu limite ${period} pessoal (R$)`);

/** The taps that lead there, the fields, and what is pressed once they are filled in. */
type Form = readonly [taps: readonly Name[], fields: readonly string[], button: string];

/**
 * The forms of a place build on each other: the taps of a later one start from where the one
 * before has left the page. In the wallet, `Fechar` first shuts the deposit and only then can
 * `Sacar` be tapped, so reordering the forms breaks their paths.
 */
const PLACES: readonly [place: string, open: () => Promise<Page>, forms: readonly Form[]][] = [
  [
    'the way in',
    visitor(),
    [
      [[], ['E-mail', 'Senha'], 'Entrar'],
      [['Criar conta'], ['Nome completo', 'E-mail', 'CPF', 'Confirme a senha'], 'Criar conta'],
    ],
  ],
  ['the way in by phone', visitor('/entrar-celular'), [[[], ['Celular com DDD'], 'Receber código']]],
  ['a code by SMS', () => askForCode('+5571988880002'), [[[], ['Dígito 6 de 6'], 'Verificar']]],
  [
    'an account without an e-mail',
    () => enterByCode('+5571988880003'),
    [[[], ['E-mail', 'Confirmar senha'], 'Continuar']],
  ],
  [
    'an account that comes from elsewhere',
    visitor('/vincular-telefone'),
    [[[], ['Apelido no jogo', 'Código de indicação (opcional)'], 'Continuar']],
  ],
  ['a forgotten password', visitor('/esqueci-senha'), [[[], ['Insira seu e-mail'], 'Enviar']]],
  ['a new password', visitor('/nova-senha?token=x'), [[[], ['Nova senha', 'Confirmar senha'], 'Salvar']]],
  ['a closed account', visitor('/reativar-conta'), [[[], ['Dígito 6 de 6'], 'Confirmar reativação']]],
  ['a refused nickname', loseNickname, [[[], ['Apelido no jogo'], 'Salvar']]],
  [
    'the wallet',
    player('Ana'),
    [
      [['Carteira'], [BUDGET], 'Salvar'],
      [['Depositar'], ['Digite o valor (mín. R$ 20)'], 'Gerar Código PIX'],
      [['Fechar', 'Sacar'], ['Valor do saque', 'PIN de saque'], 'Confirmar Saque'],
      [['Fechar', 'Menu', 'Configurações'], DEPOSIT_LIMITS, 'Salvar'],
    ],
  ],
  [
    'a first withdrawal',
    player('Bia', { ...KNOWN, withdrawPin: undefined }),
    [[['Carteira', 'Sacar'], ['PIN', 'Confirmar PIN'], 'Salvar PIN']],
  ],
  ['an unknown CPF', player('Caio', {}), [[IDENTITY, ['CPF'], 'Verificar CPF e continuar']]],
  [
    'an unknown phone',
    player('Davi', { ...KNOWN, phoneVerified: false }),
    [[IDENTITY, ['Celular'], 'Enviar código SMS']],
  ],
  [
    'a refused document',
    player('Edu', { kycStatus: 'REJECTED' }),
    [[[...IDENTITY, 'Corrigir nome e CPF'], ['Nome completo', 'CPF'], 'Salvar']],
  ],
  ['an unreadable name', showUnreadableName, [[[], ['Nome completo'], 'Enviar para análise']]],
  [
    'the safety of an account',
    player('Eva'),
    [
      [
        ['Perfil', /^Conta e segurança/, 'Alterar telefone'],
        ['Novo telefone (DDD + número)'],
        'Enviar código ao novo telefone',
      ],
      [['Voltar', 'Visualizar ou alterar e-mail'], ['PIN de saque', 'E-mail'], 'Salvar e-mail'],
      [['Voltar', 'Redefinir PIN'], ['Código do telefone'], 'Enviar código por e-mail'],
      [['Voltar', 'Encerrar conta'], ['PIN de saque', 'Código SMS'], 'Confirmar encerramento'],
    ],
  ],
  [
    'responsible play',
    player('Gil'),
    [
      [['Perfil', /^Jogo Responsável/], ['Perda diária em R$', ...DEPOSIT_LIMITS, BUDGET], 'Salvar'],
      [[/^Ativar autoexclusão/], ['Digite CONFIRMAR para continuar'], 'Confirmar permanente'],
    ],
  ],
  ['the question for a budget', hearOfBudget, [[[], ['Valor em R$'], 'Definir orçamento']]],
  [
    'the end of an account',
    player('Hugo'),
    [
      [
        ['Menu', 'Configurações', 'Política de Privacidade', 'Excluir minha conta', /^Excluir e perder/],
        ['Código enviado por SMS para o telefone da conta:'],
        'Confirmar exclusão definitiva',
      ],
    ],
  ],
  [
    'the square',
    player('Iara', { vipDays: 30 }),
    [
      [['Social'], ['Mensagem'], 'Enviar mensagem'],
      [['Mural', 'Publicar', 'Criar enquete VIP'], ['O que você quer compartilhar?', 'Opção 2'], 'Publicar'],
      [['Cancelar', 'Ver respostas'], ['Escreva uma resposta...'], 'Responder'],
    ],
  ],
  ['a moment', comeAsRenata, [[['Social', 'Meus momentos', 'Compartilhar'], ['Legenda'], 'Enviar no chat']]],
  [
    'the chat during a search',
    player('Joel'),
    [[['Jogar: sala grátis', 'Confirmar', 'Abrir chat durante a busca'], ['Mensagem'], 'Enviar mensagem']],
  ],
  ['the chat of a waiting room', waitForCup, [[[], ['Mensagem'], 'Enviar mensagem']]],
  [
    'a tournament',
    findCups,
    [
      [['Torneios', /^Ver torneio presencial/, 'Manual'], ['Nome completo', 'CPF'], 'Comprar Ingresso'],
      [['Cancelar', /^Taça da Casa/, /^Digitar código/], ['Código de acesso'], 'Entrar'],
    ],
  ],
];

test.each(PLACES)("an Android phone's keyboard covers nothing that %s asks for", async (_, open, forms) => {
  const page = await open();
  // Gathers the trouble of all fields before the single check at the end, so one run names
  // everything that is wrong at a place, with entries like `Senha: the button is hidden`.
  const found: string[] = [];
  for (const [taps, fields, name] of forms) {
    await press(page, taps);
    for (const label of fields) {
      // Screens below keep their fields in the page, so only visible ones count, and of those the
      // last, which belongs to what was opened latest.
      const field = page.getByLabel(label, { exact: true }).filter({ visible: true }).last();
      // `following::*` holds all that comes after the field in the document, and `first` takes the
      // nearest match. Where several parts of a screen have a `Salvar`, each field is thus paired
      // with the next one after it and not with one further up. Without `exact`, part of a
      // button's name is enough.
      const next = field.locator('xpath=following::*').and(page.getByRole('button', { name })).first();
      found.push(...(await troubleOfTyping(field, next)).map((trouble) => `${label}: ${trouble}`));
    }
  }
  expect(found).toEqual([]);
});
