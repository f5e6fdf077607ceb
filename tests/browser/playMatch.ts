import type { Locator, Page } from 'playwright-core';
import { IF_STILL_THERE } from './finger';
import { hurry, WAIT_LIMIT_MS } from './hurry';

export const shown = (locator: Locator) => locator.filter({ visible: true }).first();
export const button = (page: Page, name: string | RegExp) => shown(page.getByRole('button', { name }));

/** What the name of a tile begins with. */
export const TILE = /^(Peça|Carroça) /;

/** Says so when it cannot be played now. */
export const playableTile = (page: Page) => button(page, /^(Peça \d e|Carroça de) \d$/);

export const isAtTable = async (page: Page, rivals: number) =>
  (await page.getByText('adversário', { exact: true }).filter({ visible: true }).count()) === rivals;

const isItsTurn = (page: Page) => shown(page.getByText('Sua vez', { exact: false })).isVisible();

/** As people do: choose a tile, then "Jogar", or one of the places where it fits. */
export async function playByTaps(page: Page, tile: Locator, options?: { timeout: number }): Promise<void> {
  await tile.click(options);
  await button(page, /^Jogar/).click(options);
}

/** Whoever sees that it is their turn plays, until all of them see how the match has ended. */
export async function playToTheEnd(pages: readonly Page[]): Promise<void> {
  const seesTheEnd = (page: Page) => button(page, 'Voltar ao menu').isVisible();
  const until = Date.now() + 3 * WAIT_LIMIT_MS;
  while (!(await Promise.all(pages.map(seesTheEnd))).every(Boolean)) {
    if (Date.now() > until) throw new Error('The match does not end');
    for (const page of pages) {
      const tile = playableTile(page);
      if ((await isItsTurn(page)) && (await tile.isVisible()))
        await playByTaps(page, tile, IF_STILL_THERE).catch(() => undefined);
      // Without a tile that fits the app passes, which takes its time.
      await hurry(page);
    }
  }
}
