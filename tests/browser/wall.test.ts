import type { Page } from 'playwright-core';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  app.service.vip.isOpen = true;
});
afterAll(() => app.close());

async function wallAs(...[name, realCents, given]: Parameters<RunningApp['visitAs']>): Promise<Page> {
  const { page } = await app.visitAs(name, realCents, given, '/social');
  await page.getByRole('tab', { name: 'Mural' }).click();
  return page;
}

/** What lies around a text and its buttons, and nothing more. */
const card = (page: Page, text: string) =>
  page
    .locator('div')
    .filter({ has: page.getByText(text) })
    .filter({ has: page.getByRole('button', { name: 'Ver respostas' }) })
    .last();

const publish = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Publicar' }).click();

const comes = (page: Page, text: string) => hurryUntil(page, () => shown(page.getByText(text)).isVisible());

test('one posts, another one likes, votes and answers, and is gone once blocked', async () => {
  const [ana, bia] = await Promise.all([wallAs('Ana', 0, { vipDays: 30 }), wallAs('Bia')]);
  const question = 'Domingo vale o quê?';
  await button(ana, 'Publicar').click();
  await button(ana, 'Criar enquete VIP').click();
  await ana.getByPlaceholder('O que você quer compartilhar?').fill(question);
  await ana.getByPlaceholder('Opção 1').fill('Pão de queijo');
  await ana.getByPlaceholder('Opção 2').fill('Só a honra');
  await publish(ana);
  await shown(ana.getByText('4 de 5')).waitFor();

  await comes(bia, question);
  const seen = card(bia, question);
  await seen.getByRole('button', { name: 'Só a honra' }).click();
  await seen.getByText('Só a honra · 1 ✓').waitFor();
  await seen.getByRole('button', { name: 'Curtir publicação' }).click();
  await seen.getByRole('button', { name: 'Descurtir publicação' }).getByText('1').waitFor();
  await seen.getByRole('button', { name: 'Ver respostas' }).click();
  await bia.getByPlaceholder('Escreva uma resposta...').fill('Eu levo o café.');
  await button(bia, 'Responder').click();
  await shown(bia.getByRole('dialog').getByText('Eu levo o café.')).waitFor();

  const replies = card(ana, question).getByRole('button', { name: 'Ver respostas' });
  await replies.getByText('1').waitFor();
  // The answer has its notice.
  await button(ana, 'Ok').click();
  await replies.click();
  await shown(ana.getByText('Eu levo o café.')).waitFor();
  await button(ana, 'Ações da resposta').click();
  await button(ana, 'Bloquear jogador').click();
  await replies.getByText('0').waitFor();
  await ana.getByRole('dialog').waitFor({ state: 'detached' });

  // Beside the sheet.
  await bia
    .getByRole('dialog')
    .getByLabel('Fechar')
    .last()
    .click({ position: { x: 180, y: 40 } });
  await bia.getByRole('dialog').waitFor({ state: 'detached' });
  await button(bia, 'Publicar').click();
  await bia.getByPlaceholder('O que você quer compartilhar?').fill('Cadê todo mundo?');
  await publish(bia);
  await shown(bia.getByText('Cadê todo mundo?')).waitFor();
  app.service.social.wall.post(null, 'O café chegou.');
  await comes(ana, 'O café chegou.');
  expect(await ana.getByText('Cadê todo mundo?').count()).toBe(0);
});

test('a refused post stays in its field, and one whose answer got lost is posted once', async () => {
  const page = await wallAs('Caio');
  const field = page.getByPlaceholder('O que você quer compartilhar?');
  const post = 'Quem joga hoje à noite?';
  await button(page, 'Publicar').click();
  await field.fill(post);
  await page.route('**/social/wall', async (route) => {
    if (route.request().method() !== 'POST') return route.fallback();
    await app.fetch(route);
    await route.abort();
  });
  await publish(page);
  await shown(page.getByText('Não foi possível concluir. Tente novamente.')).waitFor();
  expect(await field.inputValue()).toBe(post);
  await page.unroute('**/social/wall');
  await publish(page);
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await shown(page.getByText('4 de 5')).waitFor();
  expect(await page.getByText(post).count()).toBe(1);
});

test('what somebody has begun to write waits in its place', async () => {
  const page = await wallAs('Duda');
  const [saturday, sunday] = ['Quem vem no sábado?', 'E no domingo?'];
  for (const post of [saturday, sunday]) app.service.social.wall.post(null, post);
  await comes(page, sunday);
  const reply = page.getByPlaceholder('Escreva uma resposta...');
  const visit = async (post: string, text?: string) => {
    await card(page, post).getByRole('button', { name: 'Ver respostas' }).click();
    await reply.waitFor();
    const found = await reply.inputValue();
    if (text) await reply.fill(text);
    await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    return found;
  };
  await visit(saturday, 'Eu, se não chover');
  expect([await visit(sunday), await visit(saturday)]).toEqual(['', 'Eu, se não chover']);

  const message = page.getByPlaceholder('Escreva uma mensagem...');
  await page.getByRole('tab', { name: 'Chat' }).click();
  await message.fill('Alguém sabe');
  await page.getByRole('tab', { name: 'Mural' }).click();
  await comes(page, sunday);
  await page.getByRole('tab', { name: 'Chat' }).click();
  expect(await message.inputValue()).toBe('Alguém sabe');
});
