import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { excludeSelf } from '../../backend/accounts/selfExclusion';
import { HOUR_MS } from '../../backend/calendar';
import { settings } from '../../backend/settings';
import { sentCode } from '../../backend/testing/sentCode';
import { tapSettled } from './finger';
import { comeBackTo, hurryUntil, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  app.service.tournaments.add({
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + HOUR_MS,
    maxPlayers: 8,
    name: 'Copa da Praça',
    feeCents: 500,
  });
});
afterAll(() => app.close());

const press = (page: Page, name: string | RegExp) => button(page, name).click();

/** A player who may do all that costs money, on a page of the app. */
async function playerAt(name: string, realCents: number, path: string, phone?: string) {
  const visit = await app.visitAs(name, realCents, {
    phone,
    phoneVerified: true,
    cpf: exampleCpf(),
    cpfVerified: true,
    kycStatus: 'APPROVED',
    withdrawPin: settings.demoPin,
  });
  await visit.page.goto(path);
  return visit;
}

/** On another device money has come, or gone. */
const moveMoney = (playerId: string, cents: number) =>
  app.service.ledger.book({ playerId, purse: 'real', cents, kind: 'demoCredit' }, randomUUID());

test('money that comes while its account is being deleted is not lost unasked', async () => {
  const phone = '+5571988880021';
  const { page, playerId } = await playerAt('Nina', 0, '/privacidade', phone);
  const question = page.getByRole('dialog', { name: 'Excluir Conta' });
  await press(page, 'Excluir minha conta');
  await question.getByRole('button', { name: 'Excluir minha conta' }).click();
  const field = page.getByLabel('Código enviado por SMS');
  await field.waitFor();
  await field.fill(sentCode(app.backend, phone));
  moveMoney(playerId, 5000);
  await press(page, 'Confirmar exclusão definitiva');
  await question.getByText('Você ainda tem R$ 50,00').waitFor();
  await question.getByRole('button', { name: 'Cancelar' }).click();

  await press(page, 'Excluir minha conta');
  await question.getByText('Você ainda tem R$ 50,00').waitFor();
  await question.getByRole('button', { name: 'Cancelar' }).click();
  expect(app.service.ledger.balanceCents(playerId, 'real')).toBe(5000);

  // Whoever gives it up confirms that with a code of its own.
  const former = sentCode(app.backend, phone);
  await press(page, 'Confirmar exclusão definitiva');
  await question.getByRole('button', { name: /^Excluir e perder/ }).click();
  await hurryUntil(page, async () => sentCode(app.backend, phone) !== former);
  await page.getByLabel('Código enviado por SMS').fill(sentCode(app.backend, phone));
  await press(page, 'Confirmar exclusão definitiva');
  await page.getByText('Conta excluída com sucesso.').waitFor();
});

test('money that goes out while it is being withdrawn is no longer shown', async () => {
  const { page, playerId } = await playerAt('Ivo', 5000, '/carteira');
  await press(page, 'Sacar');
  await page.getByLabel('Valor do saque').fill('40');
  await page.getByLabel('PIN de saque').fill(settings.demoPin);
  moveMoney(playerId, -3000);
  await press(page, 'Confirmar Saque');
  await page.getByRole('dialog', { name: 'Erro no saque' }).getByRole('button', { name: 'OK' }).click();
  await page.getByRole('dialog').getByText('R$ 20,00').waitFor();
});

test('money that goes out before a fee is paid is no longer shown', async () => {
  const { page, playerId } = await playerAt('Lia', 700, '/?tab=torneios');
  await press(page, /^Copa da Praça/);
  await tapSettled(button(page, 'Ver torneio: Copa da Praça'));
  const confirm = button(page, 'Confirmar');
  await confirm.waitFor();
  moveMoney(playerId, -500);
  await confirm.click();
  await shown(page.getByText('R$ 2,00')).first().waitFor();
});

test('who pauses on another device is led to no fee here', async () => {
  const { page, playerId } = await playerAt('Rui', 5000, '/?tab=torneios');
  await press(page, /^Copa da Praça/);
  app.service.responsiblePlay.pause(playerId, 24);
  await tapSettled(button(page, 'Ver torneio: Copa da Praça'));
  await page.getByRole('alert').filter({ hasText: 'Sua pausa vai até' }).waitFor();
  await page.getByText('Os torneios valendo dinheiro voltam quando sua pausa terminar.').waitFor();
  expect(await button(page, 'Confirmar').isVisible()).toBe(false);
});

test.each([
  ['a match', '/', async (page: Page) => button(page, /R\$ 5,00/).click()],
  [
    'a tournament',
    '/?tab=torneios',
    async (page: Page) => {
      await press(page, /^Copa da Praça/);
      await tapSettled(button(page, 'Ver torneio: Copa da Praça'));
    },
  ],
])('who pauses on another device is asked no more whether %s may cost money', async (what, path, open) => {
  const { page, playerId } = await playerAt(`Gil ${what.at(-1)}`, 5000, path);
  await open(page);
  const confirm = button(page, 'Confirmar');
  await confirm.waitFor();
  app.service.responsiblePlay.pause(playerId, 24);
  await comeBackTo(page);
  await confirm.waitFor({ state: 'detached' });
});

test('who pauses on another device is offered free challenges here', async () => {
  const { playerId: rivalId } = await app.visitAs('Téo');
  app.service.social.chat.say(rivalId, 'Quem joga?');
  const { page, playerId } = await playerAt('Bel', 5000, '/social');
  await press(page, 'Ações para Téo');
  app.service.responsiblePlay.pause(playerId, 24);
  await press(page, 'Desafiar');
  await page.getByRole('radio', { name: 'Grátis' }).waitFor();
  await page.getByRole('radio', { name: /R\$/ }).first().waitFor({ state: 'detached' });
});

test('what has moved while the line was away is shown, though the balance is the same again', async () => {
  const { page, playerId } = await playerAt('Ney', 5000, '/carteira');
  await shown(page.getByText('Saldo de demonstração')).first().waitFor();
  const line = app.service.line(playerId);
  line.cut(Infinity);
  moveMoney(playerId, -1234);
  moveMoney(playerId, 1234);
  line.cut(0);
  await hurryUntil(page, () => shown(page.getByText(/12,34/)).first().isVisible());
});

test('who is excluded on another device is not invited to deposit here', async () => {
  const { page, playerId } = await playerAt('Caio', 0, '/carteira');
  await press(page, 'Depositar');
  await press(page, 'Gerar Código PIX');
  await button(page, 'Copiar código PIX').waitFor();
  excludeSelf(app.service, app.service.accounts.find(playerId)!, 'temporary');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(await button(page, 'Depositar').isVisible()).toBe(false);
});
