import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, CDPSession, Page } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { tileName } from '../../src/table/rules/tileName';
import type { FullTable } from '../helpers/fullTable';
import { countFrames, shareOfSlow } from './countFrames';
import type { DrawnTable } from './drawTable';
import { median } from './median';
import { openPlainPage } from './plainPage';
import { DEALT_TILES, NEARLY_FULL, openTablePage, slowDown } from './tablePage';
import { watchTable, type TableWatch } from './watchTable';

const ENTRIES = 5;
const ROUNDS = 2;
const FLIGHTS_A_ROUND = 10;
const DRAG_MS = 2000;

/** Medians in ms: of the app, and of the same changes to the page without React. */
export interface Pace {
  appMs: number;
  plainMs: number;
}

export interface TableTimes {
  state: Pace;
  entry: Pace;
  /** Shares of the frames that take too long. */
  slowDragFrames: number;
  slowFlightFrames: number;
}

const readWatch = (page: Page) => page.evaluate(() => (window as unknown as { watch: TableWatch }).watch);

/** Leads one finger in loops over the board. */
async function drag(page: Page, devTools: CDPSession): Promise<number[]> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y, id: 1 }],
    });
  const tile = page.locator('[role=button][data-testid=tile]').first();
  const { x, y, width, height } = (await tile.boundingBox())!;
  const from = { x: x + width / 2, y: y + height / 2 };
  await touch('touchStart', from.x, from.y);
  for (let step = 1; step <= 5; step += 1) await touch('touchMove', from.x, from.y - step * 10);
  const frames = await countFrames(page, async () => {
    const startedAt = Date.now();
    for (let passed = 0; passed < DRAG_MS; passed = Date.now() - startedAt) {
      const angle = (passed / DRAG_MS) * 4 * Math.PI;
      void touch('touchMove', 180 + 110 * Math.sin(angle), 320 + 130 * Math.cos(angle * 1.5));
      await wait(8);
    }
  });
  // Back to the hand: nothing is played.
  await touch('touchMove', from.x, from.y);
  await touch('touchEnd');
  return frames;
}

/** Both players play by turns, and in the middle of each flight comes one more state. */
async function playFlights(page: Page, table: FullTable): Promise<void> {
  const button = (name: RegExp | string) => page.getByRole('button', { name });
  for (let turn = 1; turn <= FLIGHTS_A_ROUND; turn += 1) {
    const { tile, side } = table.plays[turn];
    if (turn % 2 === 0) table.playTo(turn + 1);
    else {
      await button(new RegExp(`^${tileName(tile)}`)).click();
      const { x, y, width, height } = (await page.getByTestId(`place-${side}`).boundingBox())!;
      // A click would look around in the page while the tile flies.
      await page.touchscreen.tap(x + width / 2, y + height / 2);
    }
    await wait(100);
    table.playTo(turn + 1);
    await wait(1000);
  }
}

/** How the table follows the game on a phone's processor. App and plain page take turns, for a machine has moods. */
export async function timeTable(browser: Browser, backend: Backend, drawn: DrawnTable): Promise<TableTimes> {
  const { page, openLobby, enterTable, leaveTable } = await openTablePage(browser, backend, watchTable);
  const plain = await openPlainPage(browser, drawn.styles);
  const devTools = await slowDown(page);

  const entries: number[] = [];
  const plainEntries: number[] = [];
  for (let entry = 0; entry < ENTRIES; entry += 1) {
    await openLobby();
    const table = await enterTable(0, DEALT_TILES);
    entries.push((await readWatch(page)).entry!);
    plainEntries.push(await plain.time(drawn.entry));
    await leaveTable(table);
  }

  const flightFrames: number[] = [];
  const states: number[] = [];
  const plainStates: number[] = [];
  const dragFrames: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const dealt = await enterTable(1, DEALT_TILES);
    flightFrames.push(...(await countFrames(page, () => playFlights(page, dealt), 'flights')));
    await leaveTable(dealt);

    const table = await enterTable(NEARLY_FULL.from);
    const { length: before } = (await readWatch(page)).states;
    for (let tiles = NEARLY_FULL.from + 1; tiles <= NEARLY_FULL.to; tiles += 1) {
      table.playTo(tiles);
      await wait(700);
    }
    states.push(...(await readWatch(page)).states.slice(before));
    for (const change of drawn.states) plainStates.push(await plain.time(change));
    dragFrames.push(...(await drag(page, devTools)));
    await leaveTable(table);
  }
  await page.context().close();
  await plain.close();
  return {
    state: { appMs: median(states), plainMs: median(plainStates) },
    entry: { appMs: median(entries), plainMs: median(plainEntries) },
    slowDragFrames: shareOfSlow(dragFrames),
    slowFlightFrames: shareOfSlow(flightFrames),
  };
}
