/*
 * Walks through the sharing of saved match moments in a real browser. In the first test one player
 * sends to the chat and posts on the wall, then deletes a moment, and a second player in a
 * separate browser reads both: `squareAs` signs each in, `send` shares, and `seenWith` reads what
 * arrived. The second test leaves a match and goes from its end to an empty list of moments and
 * back.
 */
import type { Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { hurryUntil, passSplash, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** Of the ready-made players, who have saved moments. */
async function squareAs(name: string): Promise<Page> {
  const page = await app.visit();
  await signIn(page, `${name}@pedravox.example`, settings.demoPassword);
  // `signIn` only clicks, so this waits until the sign-in has taken effect. The `goto` after it
  // loads the app anew, which brings a second splash.
  await button(page, 'Menu').waitFor();
  await page.goto('/social');
  await passSplash(page);
  return page;
}

async function send(page: Page, caption: string, to: string, amounts: Record<string, boolean>) {
  await button(page, 'Compartilhar').click();
  for (const [amount, isShown] of Object.entries(amounts))
    await page.getByRole('switch', { name: amount }).setChecked(isShown);
  await page.getByLabel('Legenda').fill(caption);
  await button(page, to).click();
  await shown(page.getByText(/^Momento (enviado|publicado)/)).waitFor();
}

/** The text of the message or post with a caption, once its picture has come. */
async function seenWith(page: Page, caption: string): Promise<string> {
  const picture = page.getByRole('button', { name: 'Momento de Renata. Toque para ampliar.' });
  // An outer `div` comes before the ones inside it, so the last that holds both caption and
  // picture is the innermost: the single message, not the whole list.
  const around = page
    .locator('div')
    .filter({ has: page.getByText(caption) })
    .filter({ has: picture })
    .last();
  await hurryUntil(page, () => around.isVisible());
  // An image element can be visible before its file has come; its natural width stays 0 until
  // then.
  await hurryUntil(page, () =>
    around
      .locator('img')
      .last()
      .evaluate((image: HTMLImageElement) => image.naturalWidth > 0),
  );
  return around.innerText();
}

const ENTRY = 'Mostrar valor de entrada';
const PRIZE = 'Mostrar prêmio recebido';

test('others see a saved moment with the amounts that its player shows, also after it is deleted', async () => {
  const [renata, davi] = await Promise.all([squareAs('renata'), squareAs('davi')]);
  await button(renata, 'Meus momentos').click();
  await send(renata, 'Essa foi boa.', 'Enviar no chat', { [ENTRY]: false, [PRIZE]: false });
  await send(renata, 'Bati de carroça!', 'Publicar no mural', { [ENTRY]: true, [PRIZE]: true });
  await button(renata, 'Apagar').click();
  await button(renata, 'Confirmar exclusão').click();
  await shown(renata.getByText('1 de 10 salvos.')).waitFor();

  expect(await seenWith(davi, 'Essa foi boa.')).not.toContain('R$');
  await davi.getByRole('tab', { name: 'Mural' }).click();
  // The `s` flag lets `.*` run across the line breaks that `innerText` puts between the two
  // amounts.
  expect(await seenWith(davi, 'Bati de carroça!')).toMatch(/Entrada R\$.*Prêmio R\$/s);
  await button(davi, 'Momento de Renata. Toque para ampliar.').click();
  const viewer = davi.getByRole('dialog', { name: 'Renata' });
  await viewer.getByText(/^Prêmio R\$/).waitFor();
  await viewer.getByRole('button', { name: 'Fechar', exact: true }).click();
  await viewer.waitFor({ state: 'detached' });
});

test('the end of a match leads to the saved moments and back, and no browser offers a capture', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [playerId], fill: 'house' });
  await hurryUntil(page, () => isAtTable(page, 1));
  await button(page, 'Configurações').click();
  await button(page, 'Abandonar partida').click();
  await button(page, 'Sair').click();
  await button(page, 'Compartilhar momentos').click();
  await shown(page.getByText(/^Nenhum momento salvo\./)).waitFor();
  await button(page, 'Voltar ao menu').waitFor({ state: 'hidden' });
  await button(page, 'Fechar').click();
  await button(page, 'Voltar ao menu').waitFor();
  // `count` does not wait, so the line before first makes sure that the end of the match is on
  // show again.
  expect(await page.getByRole('button', { name: /^Salvar/ }).count()).toBe(0);
});
