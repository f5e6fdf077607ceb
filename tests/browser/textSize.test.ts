import type { Locator, Page } from 'playwright-core';
import { placeOf } from './finger';
import { hurryUntil, openTab, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

const NARROW = { viewport: { width: 320, height: 568 } };

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** As the browser's own setting does, which is 16 where nobody has changed it. */
const readAt = (page: Page, size: number) => page.addStyleTag({ content: `html { font-size: ${size}px }` });

const fontSize = (text: Locator) =>
  text.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize));

test('what there is to read grows with the size of the page, up to a limit', async () => {
  const { page } = await app.visitAs('Ana');
  const link = page.getByText('Como jogar', { exact: true });
  const linkSize = await fontSize(link);
  await link.click();
  const rule = page.getByText('Última peça na mesa sem combinação especial.');
  const drawnSize = await fontSize(rule);
  for (const [size, growth] of [
    [20, 1.25],
    [40, 1.4],
    [12, 1],
  ]) {
    await readAt(page, size);
    expect(await fontSize(rule)).toBeCloseTo(drawnSize * growth);
    expect(await fontSize(link.first())).toBe(linkSize);
  }
});

/** The placeholders, and the amounts to choose from, that are not there as a whole. */
const cutOff = async (page: Page) => [
  ...(await page.getByRole('textbox').evaluateAll((fields) => {
    const pen = document.createElement('canvas').getContext('2d')!;
    return (fields as HTMLInputElement[]).flatMap(({ placeholder, clientWidth }, index) => {
      const { fontWeight, fontSize, fontFamily } = getComputedStyle(fields[index]);
      pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
      return pen.measureText(placeholder).width > clientWidth ? placeholder : [];
    });
  })),
  ...(await page
    .getByRole('radio')
    .locator('div')
    .evaluateAll((labels) =>
      labels.flatMap(({ scrollWidth, clientWidth, textContent }) =>
        scrollWidth > clientWidth ? textContent : [],
      ),
    )),
];

test('large letters are not cut off on a narrow phone', async () => {
  const newcomer = await app.visit('/criar-conta', NARROW);
  await readAt(newcomer, 22);
  expect(await cutOff(newcomer)).toEqual([]);

  const { page: player } = await app.visitAs('Bia');
  await player.setViewportSize(NARROW.viewport);
  await readAt(player, 22);
  await shown(button(player, 'Carteira')).click();
  await button(player, 'Depositar').click();
  await player.getByRole('radio', { name: 'R$100' }).waitFor();
  expect(await cutOff(player)).toEqual([]);
});

test('a tournament holds large letters on a narrow phone, from its card to the call to the table', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  const cup = app.service.tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: Date.now() + 60 * 60_000,
    maxPlayers: 8,
    prizeCents: 50_000,
  });
  cup.enrol(playerId);
  await page.setViewportSize(NARROW.viewport);
  await readAt(page, 22);
  await button(page, 'Torneios').click();
  const card = button(page, /^Copa da Praça\. JÁ INSCRITO/);
  const wayIn = await placeOf(card.getByText('Abrir sala nos detalhes'));
  const seats = await placeOf(card.getByRole('progressbar'));
  expect(wayIn.right).toBeLessThanOrEqual(seats.right);

  cup.start();
  const enter = button(page, 'Entrar na partida');
  await hurryUntil(page, () => enter.isVisible());
  expect((await placeOf(enter)).bottom).toBeLessThan(NARROW.viewport.height);

  const bracket = await openTab(page.context(), `/torneio/${cup.id}/chave`);
  await bracket.setViewportSize(NARROW.viewport);
  const prize = bracket.getByText('R$ 500,00', { exact: true });
  const lines = await prize.evaluate(
    (text) => text.clientHeight / Number.parseFloat(getComputedStyle(text).lineHeight),
  );
  expect(lines).toBe(1);
});
