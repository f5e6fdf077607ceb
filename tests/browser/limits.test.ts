import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { settings } from '../../backend/settings';
import { sentCode } from '../../backend/testing/sentCode';
import { placeInNextFrame, placeOf } from './finger';
import { hurryUntil, openTab, runApp, signIn, signOut, type RunningApp } from './openApp';
import { button } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;

async function deposit(page: Page, reais: string): Promise<void> {
  await button(page, /^Depositar/).click();
  await page.getByRole('dialog').getByRole('textbox').fill(reais);
  await button(page, /^Gerar/).click();
}

test('a limit that is set in the settings stops the next deposit', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  app.service.accounts.change(playerId, VERIFIED);
  await button(page, 'Menu').click();
  await page.getByRole('menuitem', { name: 'Configurações' }).click();
  const settings = page.getByRole('dialog', { name: 'Configurações' });
  await settings.getByRole('textbox', { name: 'Seu limite diário pessoal (R$)' }).fill('30');
  await settings.getByRole('button', { name: 'Salvar' }).first().click();
  await page.getByText('Limite de depósito atualizado.').waitFor();

  const wallet = await openTab(page.context(), '/carteira');
  await deposit(wallet, '50');
  await wallet
    .getByRole('dialog', { name: 'Erro' })
    .getByText(/^Você ainda pode depositar R\$\s30,00 hoje\.$/)
    .waitFor();
});

test('a limit or a pause whose answer gets lost is told as it is', async () => {
  const { page: help } = await app.visitAs('Caio', 0, {}, '/jogo-responsavel');
  await help.route(/limit|budget|pause|exclusion/, async (route) => {
    if (route.request().method() === 'GET') return route.fallback();
    await app.fetch(route);
    return route.abort();
  });
  const save = async (field: string, reais: string, action: string) => {
    await help.getByRole('textbox', { name: field }).fill(reais);
    await button(help, action).click();
  };
  await save('Perda diária em R$', '50', 'Salvar limite diário');
  await help.getByText('Limite atualizado.').waitFor();
  await save('Perda diária em R$', '80', 'Salvar limite diário');
  await help.getByText(/^Alteração agendada/).waitFor();
  await help.getByText(/^Limite de perda por dia: R\$\s50,00/).waitFor();
  await save('Seu limite semanal pessoal (R$)', '100', 'Salvar: Seu limite semanal pessoal (R$)');
  await help.getByText('Limite de depósito atualizado.').waitFor();
  await save('Máximo a perder em 30 dias (R$)', '200', 'Salvar: Máximo a perder em 30 dias (R$)');
  await button(help, 'Confirmar e salvar').click();
  await help.getByText(/^Orçamento mensal · R\$\s200,00$/).waitFor();
  await button(help, 'Pausar 24 horas').click();
  await button(help, 'Confirmar').click();
  await help.getByText(/^Pausa até/).waitFor();

  await button(help, /^Pausa de 30 dias/).click();
  await button(help, 'Confirmar').click();
  await help.getByText('Autoexclusão de 30 dias ativada. Cuide-se!').waitFor();
});

test('the button below the budget stands where it stays before the budget has come', async () => {
  const { page } = await app.visitAs('Dora');
  const deposit = button(page, /^Depositar/);
  await button(page, 'Carteira').click();
  await page.getByText('Orçamento de perda mensal').waitFor();
  const { y } = await placeOf(deposit);
  await button(page, 'Início').click();

  let answer = () => {};
  const isDue = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/monthly-loss-budget', async (route) => {
    await isDue;
    await route.fallback();
  });
  await button(page, 'Carteira').click();
  await deposit.waitFor();
  expect((await placeInNextFrame(deposit)).y).toBe(y);
  answer();
  await page.getByText('Orçamento de perda mensal').waitFor();
  expect((await placeOf(deposit)).y).toBe(y);
});

test('whoever excludes themselves is signed out, and finds their money and help alone', async () => {
  const { page } = await app.visitAs('Bia', 5000);
  const help = await openTab(page.context(), '/jogo-responsavel');
  await button(help, /^Pausa de 30 dias/).click();
  await help
    .getByRole('dialog', { name: 'Autoexclusão 30 dias' })
    .getByRole('button', { name: 'Confirmar' })
    .click();
  await help.getByText('Autoexclusão de 30 dias ativada. Cuide-se!').waitFor();
  await help.getByPlaceholder('E-mail').waitFor();
  await hurryUntil(page, () => page.getByPlaceholder('E-mail').isVisible());

  await signIn(help, 'bia@jogo.example');
  await help.getByText(/^Sua autoexclusão vale até/).waitFor();
  await help.getByText('Disponível para saque').waitFor();
  await button(help, 'Sacar').waitFor();
  expect(await button(help, /^Depositar/).count()).toBe(0);
  // Neither leads anywhere.
  expect(await button(help, 'Voltar').count()).toBe(0);
  expect(await button(help, 'Início').count()).toBe(0);
  await button(help, 'Menu').click();
  await help.getByRole('menuitem', { name: 'Configurações' }).click();
  await help.getByRole('dialog', { name: 'Configurações' }).getByText('Política de Privacidade').waitFor();
  expect(await help.getByText(/ainda pode depositar/).count()).toBe(0);
  const helpAgain = await openTab(help.context(), '/jogo-responsavel');
  await helpAgain.getByText('Autoexclusão ativa — consulte os recursos de apoio abaixo.').waitFor();
  expect(await button(helpAgain, /^Pausar/).count()).toBe(0);
});

test('who is excluded takes out the last R$ 3, too, and signs out', async () => {
  const phone = '+5571988880021';
  const email = 'eva@jogo.example';
  const { id } = await app.backend.addPlayer({
    ...VERIFIED,
    name: 'Eva',
    email,
    password: settings.demoPassword,
    realCents: 300,
    phone,
    cpf: exampleCpf(),
    withdrawPin: '407361',
    selfExcludedUntil: Infinity,
  });
  const page = await app.visit();
  await signIn(page, email);
  await button(page, 'Sacar').click();
  await button(page, 'Conta e segurança').click();
  await button(page, 'Encerrar conta').click();
  await page.getByLabel('PIN de saque').fill('407361');
  await button(page, 'Solicitar código para encerrar').click();
  await button(page, 'Continuar').click();
  await page.getByText('Código enviado ao seu telefone.').waitFor();
  await page.getByLabel('Código SMS').fill(sentCode(app.backend, phone));
  await button(page, 'Confirmar encerramento').click();
  await button(page, /^Sacar até/).click();
  await button(page, 'Concluir encerramento (saldo zerado)').waitFor();
  expect(app.service.ledger.balanceCents(id, 'real')).toBe(0);

  // The account may stay as it is.
  await button(page, 'Voltar').click();
  await button(page, 'Voltar').click();
  await button(page, 'Sacar').waitFor();
  await signOut(page);
});
