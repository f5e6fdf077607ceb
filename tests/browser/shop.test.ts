import type { Page } from 'playwright-core';
import { placeOf, tapTwice } from './finger';
import { hurryUntil, passSplash, runApp, type RunningApp } from './openApp';
import { button, isAtTable, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const card = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}, `) });

/** A player in the shop, with so many coins. */
const shopAs = (name: string, clubCoins: number) => app.visitAs(name, 0, { clubCoins }, '/colecao');

async function wear(page: Page, name: string): Promise<void> {
  await card(page, name).first().click();
  await button(page, 'Desbloquear').click();
  const useNow = button(page, 'Usar agora');
  // Whoever buys by keys goes on there.
  await hurryUntil(page, () => useNow.evaluate((control) => control === document.activeElement));
  await useNow.click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

test('what a player buys and wears is seen by the opponent in the next match', async () => {
  const [ana, bia] = await Promise.all([shopAs('Ana', 300), app.visitAs('Bia')]);
  await wear(ana.page, 'Tucano');
  await wear(ana.page, 'Mão de pedra');
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.playerId, bia.playerId] });
  await hurryUntil(bia.page, () => isAtTable(bia.page, 1));
  await shown(bia.page.getByText('Mão de pedra')).waitFor();
  await bia.page.locator('img[src*="avatar-tucano"]').first().waitFor();
});

const buyTomato = 'Comprar 1 tomate';

test('a double tap buys one tomato, and so does a purchase whose answer gets lost', async () => {
  const { page } = await shopAs('Caio', 100);
  const tomato = card(page, 'Tomate');
  await tomato.click();
  await shown(page.getByText('Você tem 1 de 5 tomates.')).waitFor();
  await tapTwice(button(page, buyTomato));
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await tomato.click();
  await shown(page.getByText('Você tem 2 de 5 tomates.')).waitFor();
  const purchase = '**/cosmetics/purchase';
  await page.route(purchase, async (route) => {
    await app.fetch(route);
    await route.abort();
  });
  await button(page, buyTomato).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.unroute(purchase);

  await tomato.click();
  await shown(page.getByText('Você tem 3 de 5 tomates.')).waitFor();
  await shown(page.getByText('saldo 70')).waitFor();
});

test('a purchase whose answer gets lost is paid once, though the shop is left and the page loaded anew', async () => {
  const { page, playerId } = await app.visitAs('Fabi', 0, { clubCoins: 100 });
  const line = '**/cosmetics/*';
  const openShop = async () => {
    const way = button(page, /^Loja e Coleção/);
    // What comes late moves the profile's rows.
    await placeOf(way);
    await way.click();
  };
  const buy = async () => {
    await card(page, 'Tomate').click();
    await button(page, buyTomato).click();
  };
  const buyUnheard = async () => {
    await page.route(line, async (route) => {
      if (route.request().method() === 'GET') return route.fulfill({ status: 503 });
      await app.fetch(route);
      return route.abort();
    });
    // The notice of the purchase before may still stand there.
    const unsure = shown(page.getByText(/^Não sabemos se a compra foi feita/));
    await hurryUntil(page, () => unsure.isHidden());
    await buy();
    await unsure.waitFor();
    await page.unroute(line);
    await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
  };
  const known = shown(page.getByText('A compra anterior deu certo, e você não pagou de novo.'));
  const held = () => [app.service.wardrobes.of(playerId).tomatoes, app.service.clubCoins.balance(playerId)];

  await button(page, 'Perfil').click();
  await openShop();
  await buyUnheard();
  await button(page, 'Voltar').click();
  await openShop();
  await page.getByLabel('85 Moedas do Clube').waitFor();
  await buy();
  await known.waitFor();
  expect(held()).toEqual([2, 85]);

  await buyUnheard();
  await page.reload();
  await passSplash(page);
  await buy();
  await known.waitFor();
  expect(held()).toEqual([3, 70]);

  await buy();
  await shown(page.getByText('Tomate na mão. Você tem 4 de 5.')).waitFor();
  expect(held()).toEqual([4, 55]);
});

test('a price that has changed is shown before it is paid', async () => {
  const { page } = await shopAs('Duda', 300);
  await card(page, 'Capivara').click();
  await shown(page.getByText('80 moedas')).waitFor();
  app.service.catalogue.change((stock) =>
    stock.map((item) => (item.name === 'Capivara' ? { ...item, priceCoins: 110 } : item)),
  );
  await button(page, 'Desbloquear').click();
  await shown(page.getByText('O preço mudou. Confira antes de continuar.')).waitFor();
  await shown(page.getByText('110 moedas')).waitFor();
  await shown(page.getByText('saldo 300')).waitFor();
  await button(page, 'Desbloquear').click();
  await button(page, 'Ver na coleção').click();
  await card(page, 'Capivara').waitFor();
  await page.getByLabel('190 Moedas do Clube').waitFor();
});

test('a window wide enough for the mouse, which scrolls nothing sideways, shows every filter', async () => {
  const { page } = await shopAs('Elis', 0);
  await page.setViewportSize({ width: 700, height: 800 });
  expect((await placeOf(page.getByRole('radio', { name: 'Efeitos' }))).right).toBeLessThan(700);
});
