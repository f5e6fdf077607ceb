import type { Page } from 'playwright-core';
import { tapIfThere, tapTwice } from './finger';
import { hurryUntil, PHONE, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

const AN_HOUR_MS = 60 * 60_000;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const openChat = async (page: Page) => {
  await button(page, 'Social').click();
  await button(page, 'Ações da mensagem').waitFor();
};

async function say(page: Page, text: string): Promise<void> {
  await page.getByLabel('Mensagem', { exact: true }).fill(text);
  await button(page, 'Enviar mensagem').click();
}

const sees = (page: Page, text: string) =>
  hurryUntil(page, () => shown(page.getByText(text, { exact: true })).isVisible());

/** The numbered messages on screen, in their order. */
const numbers = async (page: Page) =>
  (await page.getByText(/^n\.º \d+$/).allTextContents()).map((text) => Number(text.slice(4)));

test('two players talk, one answers and blocks the other, who is gone at once', async () => {
  const [ivo, eva] = await Promise.all([app.visitAs('Ivo'), app.visitAs('Eva')]);
  await Promise.all([openChat(ivo.page), openChat(eva.page)]);

  await say(ivo.page, '  Quem traz o <b>café</b>? ');
  // A phone's keyboard stays for the next message.
  await ivo.page.getByLabel('Mensagem', { exact: true }).and(ivo.page.locator(':focus')).waitFor();
  await sees(eva.page, 'Quem traz o <b>café</b>?');
  await button(eva.page, 'Ações para Ivo').click();
  await button(eva.page, 'Responder').click();
  await say(eva.page, 'Eu levo.');
  await sees(ivo.page, 'Eu levo.');
  // The answer stands in the open chat: no notice covers it.
  await hurryUntil(ivo.page, async () => app.service.social.notices.list(ivo.playerId).length === 0);
  expect(await ivo.page.getByText('Quem traz o <b>café</b>?', { exact: true }).count()).toBe(2);

  await button(ivo.page, 'Ações para Eva').click();
  // Where the second tap of a quick pair falls, the way to block her comes up.
  await tapTwice(button(ivo.page, 'Mais opções'));
  await button(ivo.page, 'Bloquear jogador').click();
  await ivo.page.getByText(/^Bloqueio feito/).waitFor();
  await hurryUntil(ivo.page, async () => (await ivo.page.getByText('Eu levo.').count()) === 0);
  await say(eva.page, 'Ivo?');
  await sees(eva.page, 'Ivo?');
  await button(ivo.page, 'Bloqueios').click();
  expect(await ivo.page.getByText('Ivo?', { exact: true }).count()).toBe(0);
  await button(ivo.page, 'Eva · Desbloquear').click();
  await sees(ivo.page, 'Nenhum jogador bloqueado.');
  await button(ivo.page, 'Fechar').click();
  await sees(ivo.page, 'Ivo?');
});

test('over a line that is slow, doubles everything and breaks, every message comes once and in order', async () => {
  const [caio, dora] = await Promise.all([app.visitAs('Caio'), app.visitAs('Dora')]);
  await Promise.all([openChat(caio.page), openChat(dora.page)]);
  const line = app.service.line(caio.playerId);
  let said = 0;
  const sayMore = (count: number) => {
    for (let left = count; left > 0; left -= 1) {
      said += 1;
      app.service.social.chat.say(dora.playerId, `n.º ${said}`);
    }
  };

  line.double(true);
  line.reorder(true);
  line.delay(150);
  sayMore(20);
  await sees(caio.page, 'n.º 20');
  line.cut(AN_HOUR_MS);
  sayMore(70);
  await hurryUntil(caio.page, () => shown(caio.page.getByText('Reconectando...')).isVisible());
  line.cut(0);
  await say(dora.page, 'Caio sumiu.');
  await sees(caio.page, 'Caio sumiu.');
  sayMore(20);
  await sees(caio.page, 'n.º 110');

  const all = Array.from({ length: said }, (_, index) => index + 1);
  for (const { page } of [caio, dora]) {
    await hurryUntil(page, async () => (await numbers(page)).length >= said);
    expect(await numbers(page)).toEqual(all);
  }
});

test('a message that was not taken stays in its field, and one without an answer is sent only once', async () => {
  const { page } = await app.visitAs('Edu');
  await openChat(page);
  const { id } = app.service.social.chat.say(null, 'Quem abre?');
  await sees(page, 'Quem abre?');
  await page.getByRole('button', { name: 'Ações da mensagem' }).last().click();
  await button(page, 'Responder').click();
  app.service.social.chat.takeDown(id);
  await say(page, 'Eu abro!');
  await shown(page.getByText('Essa mensagem saiu do chat.')).waitFor();

  let lost = 0;
  await page.route('**/social/chat', async (route) => {
    if (route.request().method() !== 'POST' || lost > 0) return route.fallback();
    lost += 1;
    await app.fetch(route);
    return route.abort();
  });
  const field = page.getByLabel('Mensagem', { exact: true });
  await button(page, 'Cancelar resposta').click();
  for (let tries = 0; (await field.inputValue()) !== '' && tries < 3; tries += 1) {
    await tapIfThere(button(page, 'Enviar mensagem'));
    await hurryUntil(page, async () => (await field.getAttribute('aria-busy')) === null);
  }
  await sees(page, 'Eu abro!');
  expect([lost, await field.inputValue(), await page.getByText('Eu abro!').count()]).toEqual([1, '', 1]);
});

test('the list stays at its newest message when a sheet closes whose message is gone', async () => {
  const { page, playerId } = await app.visitAs('Gil');
  const { id: otherId } = await app.backend.addPlayer({ name: 'Hugo' });
  const { blocks, chat } = app.service.social;
  for (let line = 1; line <= 12; line += 1) chat.say(null, `Linha ${line}`);
  chat.say(otherId, 'Sou eu, Hugo.');
  chat.say(null, 'Até aqui.');
  await openChat(page);
  await button(page, 'Ações para Hugo').click();
  // On the player's other device.
  blocks.add(playerId, otherId);
  await hurryUntil(page, async () => (await page.getByText('Sou eu, Hugo.').count()) === 1);
  await sees(page, 'Até aqui.');
  await button(page, 'Cancelar').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await hurryUntil(page, () => page.evaluate(() => document.activeElement !== document.body));
  expect((await page.getByText('Até aqui.').boundingBox())?.y).toBeLessThan(PHONE.viewport.height);
});
