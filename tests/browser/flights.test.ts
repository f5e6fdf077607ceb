import type { Locator, Page } from 'playwright-core';
import { connectedSocket } from '../../backend/testing/connectPlayer';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { tileName } from '../../src/table/rules/tileName';
import type { Tile } from '../../src/table/rules/types';
import { openFullTable } from '../helpers/fullTable';
import { comeBackTo, hurryUntil, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

interface Spot {
  x: number;
  y: number;
}

interface Flight {
  from: Spot;
  to: Spot;
}

/** Runs in the page: notes where the middle of each tile takes off, and where it is to come down. */
function watchFlights(): void {
  const flights: Flight[] = [];
  const read = (tile: HTMLElement): Flight => {
    const layer = tile.parentElement!.getBoundingClientRect();
    const motions = tile.getAnimations().map(({ effect }) => (effect as KeyframeEffect).getKeyframes());
    const [from, to] = motions
      .find(([start]) => start.transform)!
      .map(({ transform }) => {
        const place = new DOMMatrix(String(transform));
        return { x: layer.x + place.e + tile.offsetWidth / 2, y: layer.y + place.f + tile.offsetHeight / 2 };
      });
    return { from, to };
  };
  const isFlight = (node: Node): node is HTMLElement =>
    node instanceof HTMLElement && /^tile-flight-(local|remote)$/.test(node.dataset.testid ?? '');
  new MutationObserver((changes) =>
    flights.push(...changes.flatMap(({ addedNodes }) => [...addedNodes].filter(isFlight).map(read))),
  ).observe(document, { subtree: true, childList: true });
  Object.assign(window, { flights });
}

const readFlights = (page: Page) =>
  page.evaluate(() => (window as unknown as { flights: Flight[] }).flights.splice(0));

const middleOf = async (view: Locator): Promise<Spot> => {
  const { x, y, width, height } = (await view.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
};

const distance = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y);

test.each([
  ['an upright', 360, 740],
  ['a lying', 740, 360],
])('at %s table each tile flies from its player to where it then lies', async (_, width, height) => {
  const { page, playerId } = await app.visitAs(`Ana${width}`);
  await page.setViewportSize({ width, height });
  await page.evaluate(watchFlights);
  const rival = await signedInPlayer(app.backend, { name: 'Bia' });
  await connectedSocket(app.backend, rival.accessToken);
  const table = openFullTable(app.backend, [rival.id, playerId], 12);
  const lying = ([a, b]: Tile) =>
    page.getByRole('img', { name: new RegExp(`^(${tileName([a, b])}|${tileName([b, a])})$`) });
  const comesDown = async ({ to }: Flight, tile: Tile) => {
    await lying(tile).waitFor();
    let lies: Spot | undefined;
    const isThere = async () => distance((lies = await middleOf(lying(tile))), to) < 1;
    // The line may still slide to its new middle.
    await hurryUntil(page, isThere).catch((cause) => {
      throw new Error(`${tile} lies at ${JSON.stringify(lies)}, not at ${JSON.stringify(to)}`, { cause });
    });
  };

  table.playTo(2);
  await comeBackTo(page);
  await hurryUntil(page, () => lying(table.plays[0].tile).isVisible());
  await readFlights(page);

  table.playTo(3);
  await lying(table.plays[2].tile).waitFor();
  const [rivals] = await readFlights(page);
  const seat = (await shown(page.getByRole('img', { name: /^Bia, / })).boundingBox())!;
  expect(distance(rivals.from, { x: seat.x + seat.width / 2, y: seat.y + seat.height })).toBeLessThan(4);
  await comesDown(rivals, table.plays[2].tile);

  const [a, b] = table.plays[3].tile;
  const held = button(page, new RegExp(`^${tileName([a, b])}`));
  await held.click();
  const from = await middleOf(held);
  await button(page, /^Jogar/).click();
  await lying([a, b]).waitFor();
  const [own] = await readFlights(page);
  expect(distance(own.from, from)).toBeLessThan(10);
  await comesDown(own, [a, b]);
});
