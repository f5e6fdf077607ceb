import type { Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { hurryUntil, passSplash, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

async function invite(host: Page): Promise<string> {
  await button(host, /^Desafiar amigo/).click();
  await button(host, 'Criar convite').click();
  const link = (await host.getByLabel('/convite/').getAttribute('aria-label')) ?? '';
  await button(host, /^Continuar no lobby/).click();
  return new URL(link).pathname;
}

async function openLink(page: Page, path: string): Promise<void> {
  await page.goto(path);
  await passSplash(page);
}

test('a friend follows the link, signs in, accepts, and meets the host at the table', async () => {
  const { page: host } = await app.visitAs('Ana');
  const path = await invite(host);
  const friend = await app.visit(path);
  for (const [tab, state] of [
    ['Criar conta', 'visible'],
    ['Entrar', 'hidden'],
  ] as const) {
    await shown(friend.getByRole('tab', { name: tab })).click();
    await friend.getByPlaceholder('Nome completo').waitFor({ state });
    await shown(friend.getByText('Um amigo convidou você para jogar.')).waitFor();
  }
  await app.backend.addPlayer({
    name: 'Bia',
    email: 'bia@jogo.example',
    password: settings.demoPassword,
  });
  await signIn(friend, 'bia@jogo.example');
  await button(friend, 'Aceitar desafio').click();
  await button(friend, 'Desistir').waitFor();
  await button(host, 'Aceitar partida').waitFor();
  expect(await friend.getByRole('dialog').count()).toBe(0);
  await button(host, 'Recusar').click();
  await shown(friend.getByText('Seu amigo recusou a partida.')).waitFor();
  await button(friend, 'Voltar ao início').click();
  await button(friend, /^Desafiar amigo/).waitFor();
  expect(await friend.getByRole('dialog').count()).toBe(0);

  await openLink(friend, path);
  await shown(friend.getByText('Este convite foi cancelado.')).waitFor();

  // The host has the refusal to read first.
  await button(host, 'Entendi').click();
  await openLink(friend, await invite(host));
  await button(friend, 'Aceitar desafio').click();
  await button(host, 'Aceitar partida').click();
  for (const page of [host, friend]) await hurryUntil(page, () => isAtTable(page, 1));
});

test('a wrong link says so and leads home', async () => {
  const { page } = await app.visitAs('Caio');
  await openLink(page, '/convite/errado');
  await shown(page.getByText('Este convite não existe ou é inválido.')).waitFor();
  await button(page, 'Voltar ao início').click();
  await button(page, /^Desafiar amigo/).waitFor();
});
