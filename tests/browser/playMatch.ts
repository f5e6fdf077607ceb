import type { Locator, Page } from 'playwright-core';
import { hurryUntil, STEP_MS } from './openApp';

export const shown = (locator: Locator) => locator.filter({ visible: true }).first();
export const button = (page: Page, name: string | RegExp) => shown(page.getByRole('button', { name }));

/** Says so when it cannot be played now. */
export const playableTile = (page: Page) => button(page, /^Peça \d e \d$/);

export const isAtTable = async (page: Page, rivals: number) =>
  (await page.getByText('adversário', { exact: true }).filter({ visible: true }).count()) === rivals;

const isItsTurn = (page: Page) => shown(page.getByText('Sua vez', { exact: false })).isVisible();

/** As people do: choose a tile, then "Jogar", or one of the places where it fits. */
export async function playByTaps(page: Page, tile: Locator): Promise<void> {
  await tile.click();
  await button(page, /^Jogar/).click();
}

/** Whoever sees that it is their turn plays, until all of them see how the match has ended. */
export async function playToTheEnd(pages: readonly Page[]): Promise<void> {
  const wayOut = (page: Page) => button(page, 'Voltar ao menu');
  pages.forEach((page) => page.setDefaultTimeout(2000));
  while (!(await Promise.all(pages.map((page) => wayOut(page).isVisible()))).every(Boolean))
    for (const page of pages) {
      const tile = playableTile(page);
      // The turn can pass in between: the next look finds another one.
      if ((await isItsTurn(page)) && (await tile.isVisible()))
        await playByTaps(page, tile).catch(() => undefined);
      // Without a tile that fits the app passes, which takes its time.
      await page.clock.fastForward(STEP_MS);
    }
  for (const page of pages) await hurryUntil(page, () => wayOut(page).isVisible());
}
