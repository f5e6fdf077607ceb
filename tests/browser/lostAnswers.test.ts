import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { HOUR_MS } from '../../backend/calendar';
import { settings } from '../../backend/settings';
import { tapSettled } from './finger';
import { runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  const cup = { mode: 'INDIVIDUAL_1V1', startsAt: Date.now() + HOUR_MS, maxPlayers: 8 } as const;
  app.service.tournaments.add({ ...cup, name: 'Copa da Praça', feeCents: 500 });
  app.service.tournaments.add({ ...cup, name: 'Taça da Casa', feeCents: 200, accessCode: 'PRACA' });
});
afterAll(() => app.close());

interface Request {
  /** The screen on which it is made. */
  at: string;
  /** All that changes something there loses its answer. */
  path: RegExp;
  ask: (page: Page) => Promise<unknown>;
  /** True, and what the player reads next. */
  reads: string | RegExp;
}

const press = (page: Page, name: string | RegExp) => button(page, name).click();

const save = async (page: Page, field: string, reais: string, action: string) => {
  await page.getByRole('textbox', { name: field }).fill(reais);
  await press(page, action);
};

const openCup = async (page: Page, name: string) => {
  await press(page, new RegExp(`^${name}`));
  await tapSettled(button(page, `Ver torneio: ${name}`));
};

/** Whatever moves money, coins or a limit. */
const REQUESTS: Record<string, Request> = {
  'a deposit': {
    at: '/carteira',
    path: /wallet\/deposit$/,
    ask: async (page) => {
      await press(page, 'Depositar');
      await press(page, 'Gerar Código PIX');
    },
    reads: 'Aguardando pagamento',
  },
  'a withdrawal': {
    at: '/carteira',
    path: /wallet\/withdraw$/,
    ask: async (page) => {
      await press(page, 'Sacar');
      await page.getByLabel('Valor do saque').fill('20');
      await page.getByLabel('PIN de saque').fill(settings.demoPin);
      await press(page, 'Confirmar Saque');
    },
    reads: /^Seu saque de R\$\s20,00 foi feito\.$/,
  },
  'a limit of deposits': {
    at: '/jogo-responsavel',
    path: /deposit-daily-limit$/,
    ask: (page) =>
      save(page, 'Seu limite semanal pessoal (R$)', '100', 'Salvar: Seu limite semanal pessoal (R$)'),
    reads: 'Limite de depósito atualizado.',
  },
  'a limit of losses': {
    at: '/jogo-responsavel',
    path: /loss-limits$/,
    ask: (page) => save(page, 'Perda diária em R$', '50', 'Salvar limite diário'),
    reads: 'Limite atualizado.',
  },
  'a budget': {
    at: '/jogo-responsavel',
    path: /monthly-loss-budget$/,
    ask: async (page) => {
      const field = 'Máximo a perder em 30 dias (R$)';
      await save(page, field, '200', `Salvar: ${field}`);
      await press(page, 'Confirmar e salvar');
    },
    reads: /^Orçamento mensal · R\$\s200,00$/,
  },
  'a pause': {
    at: '/jogo-responsavel',
    path: /voluntary-pause$/,
    ask: async (page) => {
      await press(page, 'Pausar 24 horas');
      await press(page, 'Confirmar');
    },
    reads: /^Pausa até/,
  },
  'an exclusion': {
    at: '/jogo-responsavel',
    path: /self-exclusion$/,
    ask: async (page) => {
      await press(page, /^Pausa de 30 dias/);
      await press(page, 'Confirmar');
    },
    reads: 'Autoexclusão de 30 dias ativada. Cuide-se!',
  },
  'a purchase': {
    at: '/colecao?pane=shop&category=AVATAR',
    path: /cosmetics\/purchase$/,
    ask: async (page) => {
      await press(page, /^Capivara/);
      await press(page, 'Desbloquear');
    },
    reads: 'Usar agora',
  },
  'an enrolment': {
    at: '/?tab=torneios',
    path: /tournaments\/.+\/join$/,
    ask: async (page) => {
      await openCup(page, 'Copa da Praça');
      await press(page, 'Confirmar');
    },
    reads: 'Você está inscrito',
  },
  'an enrolment with a code': {
    at: '/?tab=torneios',
    path: /tournaments\/.+\/join$/,
    ask: async (page) => {
      await press(page, /^Taça da Casa/);
      await press(page, /^Digitar código/);
      await page.getByRole('textbox').fill('PRACA');
      await press(page, /^(Confirmar|Entrar)/);
    },
    reads: 'Você está inscrito',
  },
  'a way out of a tournament': {
    at: '/?tab=torneios',
    path: /tournaments\/.+\/leave$/,
    ask: async (page) => {
      await openCup(page, 'Copa da Praça');
      await press(page, 'Confirmar');
      await shown(page.getByText('Você está inscrito')).waitFor();
      await press(page, 'Sair do torneio e receber reembolso');
      await page.getByRole('dialog').getByRole('button', { name: /^sair/i }).click();
    },
    reads: 'Inscrição cancelada. O reembolso foi creditado na sua carteira.',
  },
};

test.each(Object.entries(REQUESTS))(
  'after %s whose answer gets lost the player reads what is true',
  async (name, { at, path, ask, reads }) => {
    const given = {
      phoneVerified: true,
      cpf: exampleCpf(),
      cpfVerified: true,
      kycStatus: 'APPROVED',
      withdrawPin: settings.demoPin,
      clubCoins: 500,
    } as const;
    const { page } = await app.visitAs(`P${Object.keys(REQUESTS).indexOf(name)}`, 5000, given, at);
    await page.route(path, async (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      await app.fetch(route);
      return route.abort();
    });
    await ask(page);
    await shown(page.getByText(reads)).waitFor();
  },
);
