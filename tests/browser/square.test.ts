import type { Page } from 'playwright-core';
import { IF_STILL_THERE } from './finger';
import { fillIn, hurryUntil, runApp, type RunningApp } from './openApp';
import { button, isAtTable, playToTheEnd, shown } from './playMatch';
import { CODE, fillSignUp, seeFreeNickname, send, typeCode } from './signUpForm';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
  app.service.queue.sendHouse(false);
});
afterAll(() => app.close());

const tab = (page: Page, name: string) => shown(page.getByRole('tab', { name }));
const marks = (page: Page) => page.getByLabel('Novidades').filter({ visible: true });
const hasMark = (page: Page, isMarked: boolean) =>
  hurryUntil(page, async () => (await marks(page).count()) > 0 === isMarked);

async function say(page: Page, text: string): Promise<void> {
  await fillIn(page, { 'Escreva uma mensagem...': text });
  await button(page, 'Enviar mensagem').click();
  await shown(page.getByText(text, { exact: true })).waitFor();
}

test('what others say and post is marked until it is looked at', async () => {
  const [{ page: ana }, bia] = [await app.visitAs('Ana'), await app.visitAs('Bia')];
  await button(bia.page, 'Social').click();
  await hasMark(ana, false);
  await say(bia.page, 'Alguém para uma partida?');
  await hasMark(ana, true);
  await hasMark(bia.page, false);

  await button(ana, 'Social').click();
  await shown(ana.getByText('Alguém para uma partida?')).waitFor();
  await hasMark(ana, false);
  await say(bia.page, 'Ainda estou aqui.');
  await shown(ana.getByText('Ainda estou aqui.')).waitFor();
  app.service.social.wall.post(bia.playerId, 'Hoje ganhei de todos.');
  await hasMark(ana, true);
  await tab(ana, 'Mural').click();
  await shown(ana.getByText('Hoje ganhei de todos.')).waitFor();
  await hasMark(ana, false);
  await button(ana, 'Início').click();
  await button(ana, /^Desafiar amigo/).waitFor();
  await hasMark(ana, false);
});

test('an answer is told once, and after the match that it came in', async () => {
  const [caio, duda] = [await app.visitAs('Caio'), await app.visitAs('Duda')];
  const { social } = app.service;
  const answered = social.chat.say(caio.playerId, 'Quem joga?');
  app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    targetScore: 1,
    players: [caio.playerId, duda.playerId],
  });
  const pages = [caio.page, duda.page];
  await Promise.all(pages.map((page) => hurryUntil(page, () => isAtTable(page, 1))));
  social.chat.say(duda.playerId, 'Eu, e já!', { replyTo: answered.id });
  await playToTheEnd(pages);

  const notice = caio.page.getByRole('dialog', { name: 'Duda respondeu sua mensagem no chat' });
  expect(await notice.count()).toBe(0);
  await button(caio.page, 'Voltar ao menu').click();
  const answer = notice.getByText('“Eu, e já!”');
  // What the match has brought may be told first: a tap goes on after it, and a look does not.
  await hurryUntil(caio.page, async () => {
    await answer.click({ trial: true, ...IF_STILL_THERE }).catch(() => undefined);
    return answer.isVisible();
  });
  await notice.getByRole('button', { name: 'Ok' }).click();
  await hurryUntil(caio.page, async () => (await notice.count()) === 0);
  for (const place of ['Carteira', 'Início']) {
    const asked = caio.page.waitForResponse(/\/social\/reply-notices$/);
    await button(caio.page, place).click();
    expect(await (await asked).json()).toEqual({ notices: [] });
  }
  expect(await notice.count()).toBe(0);
});

test('a friend who signs up by the link counts for the one who invited', async () => {
  const { page: host } = await app.visitAs('Elis');
  await button(host, /^Perfil$/).click();
  await button(host, /^Indique amigos/).click();
  const link = new URL((await shown(host.getByText(/\?ref=/)).textContent()) ?? '');
  await shown(host.getByLabel('Pendentes: 0')).waitFor();

  const friend = await app.visit(link.pathname + link.search);
  await fillSignUp(friend, 'joana_p', '71988887777');
  await seeFreeNickname(friend);
  await send(friend).click();
  await friend.getByText('Confirme seu telefone').waitFor();
  await typeCode(friend, CODE.exec(app.service.inbox.read('+5571988887777')[0].text)![0]);
  await friend.getByText('Joana Prado', { exact: true }).waitFor();

  await button(host, 'Voltar').click();
  await button(host, /^Indique amigos/).click();
  await shown(host.getByLabel('Pendentes: 1')).waitFor();
});

/** Runs in the page: a phone's keyboard covers its lower part. */
function openKeyboard(): void {
  Object.defineProperty(window.visualViewport, 'height', { get: () => 450 });
  window.visualViewport?.dispatchEvent(new Event('resize'));
}

test('whoever waits for a match talks meanwhile, and sees above the keyboard what they write', async () => {
  const { page } = await app.visitAs('Fabi');
  await button(page, 'Jogar: sala grátis').click();
  await button(page, 'Confirmar').click();
  await button(page, 'Abrir chat').click();
  const field = shown(page.getByPlaceholder('Escreva uma mensagem...'));
  await field.click();
  await page.evaluate(openKeyboard);
  await hurryUntil(page, async () => {
    const box = await field.boundingBox();
    return box !== null && box.y > 250 && box.y + box.height < 450;
  });
  await say(page, 'Esperando companhia.');
  await button(page, 'Cancelar').click();
  await hurryUntil(page, async () => (await field.count()) === 0);
});
