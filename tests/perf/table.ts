import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, CDPSession, Page } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { connectedSocket } from '../../backend/testing/connectPlayer';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { APP_URL } from '../helpers/chromium';
import { openFullTable, type FullTable } from '../helpers/fullTable';
import { runInPage } from './runInPage';
import { signIn } from './signIn';
import { countFrames, watchTable, type TableWatch } from './watchTable';

const PROCESSOR_SLOWDOWN = 4;
const ENTRIES = 5;
const SLOW_FRAME_MS = 25;
const DRAG_MS = 2000;
/** So many tiles lie there before the states that are measured. */
const FIRST_TILES = 16;
const ALL_TILES = 28;
/** Hands as they are dealt; the last tile would end the round. */
const DEALT_TILES = 12;
const FLIGHTS = 10;

export interface TableFigures {
  /** Medians. */
  stateMs: number;
  entryMs: number;
  /** Shares of the frames that take too long. */
  slowDragFrames: number;
  slowFlightFrames: number;
}

const median = (values: readonly number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

const readWatch = (page: Page) => page.evaluate(() => (window as unknown as { watch: TableWatch }).watch);

/** The player comes back to the app, which then asks for a match. */
const askForMatch = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

/** Leads one finger in loops over the board. */
async function drag(page: Page, devTools: CDPSession): Promise<number[]> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y, id: 1 }],
    });
  const tile = page.locator('[role=button][aria-label^="Peça"]').first();
  const { x, y, width, height } = (await tile.boundingBox())!;
  const from = { x: x + width / 2, y: y + height / 2 };
  await touch('touchStart', from.x, from.y);
  for (let step = 1; step <= 5; step += 1) await touch('touchMove', from.x, from.y - step * 10);
  await page.evaluate(countFrames, 'always' as const);
  const startedAt = Date.now();
  for (let passed = 0; passed < DRAG_MS; passed = Date.now() - startedAt) {
    const angle = (passed / DRAG_MS) * 4 * Math.PI;
    void touch('touchMove', 180 + 110 * Math.sin(angle), 320 + 130 * Math.cos(angle * 1.5));
    await wait(8);
  }
  const { frames } = await readWatch(page);
  // Back to the hand: nothing is played.
  await touch('touchMove', from.x, from.y);
  await touch('touchEnd');
  return frames;
}

/** Both players play by turns, and in the middle of each flight comes one more state. */
async function watchFlights(page: Page, table: FullTable): Promise<number[]> {
  const button = (name: RegExp) => page.getByRole('button', { name });
  await page.evaluate(countFrames, 'flights' as const);
  for (let turn = 1; turn <= FLIGHTS; turn += 1) {
    const { tile, side } = table.plays[turn];
    if (turn % 2 === 0) table.playTo(turn + 1);
    else {
      await button(new RegExp(`^Peça ${tile.join(' e ')}`)).click();
      const place = button(side === 'left' ? /^Jogar na ponta esquerda$/ : /^Jogar na ponta direita$/);
      const { x, y, width, height } = (await place.boundingBox())!;
      // A click would look around in the page while the tile flies.
      await page.touchscreen.tap(x + width / 2, y + height / 2);
    }
    await wait(100);
    table.playTo(turn + 1);
    await wait(1000);
  }
  return (await readWatch(page)).frames;
}

const shareOfSlow = (frames: readonly number[]) =>
  frames.filter((ms) => ms > SLOW_FRAME_MS).length / frames.length;

/** How the table follows the game on a phone's processor. */
export async function measureTable(browser: Browser, backend: Backend): Promise<TableFigures> {
  const context = await browser.newContext({
    baseURL: APP_URL,
    viewport: { width: 360, height: 740 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  const slowDown = (rate: number) => devTools.send('Emulation.setCPUThrottlingRate', { rate });
  await runInPage(page, watchTable);
  const viewer = await signedInPlayer(backend, { name: 'Ana' });
  const rival = await signedInPlayer(backend, { name: 'Bia' });
  await connectedSocket(backend, rival.accessToken);
  await signIn(page, viewer);

  const entries: number[] = [];
  for (let entry = 0; entry < ENTRIES; entry += 1) {
    await page.reload();
    await page.getByText('R$ 0').waitFor();
    await slowDown(PROCESSOR_SLOWDOWN);
    // By then the lobby has fetched the table's script.
    await wait(3000);
    const { match } = backend.startMatch({ mode: 'INDIVIDUAL_1V1', players: [rival.id, viewer.id] });
    await askForMatch(page);
    await page.waitForFunction(() => (window as unknown as { watch: TableWatch }).watch.entry);
    entries.push((await readWatch(page)).entry!);
    match.leave(rival.id);
    await slowDown(1);
  }

  await page.reload();
  await page.getByText('R$ 0').waitFor();
  await slowDown(PROCESSOR_SLOWDOWN);
  const openTable = async (tilesOnBoard: number, tileCount?: number): Promise<FullTable> => {
    const table = openFullTable(backend, [rival.id, viewer.id], tileCount);
    table.playTo(tilesOnBoard);
    await askForMatch(page);
    await page.locator('[role=img][aria-label^="Peça"]').first().waitFor();
    await wait(2500);
    return table;
  };
  const flightFrames: number[] = [];
  for (let round = 0; round < 2; round += 1) {
    const table = await openTable(1, DEALT_TILES);
    flightFrames.push(...(await watchFlights(page, table)));
    table.end();
    await page.getByRole('button', { name: 'Voltar ao menu' }).click();
  }
  const table = await openTable(FIRST_TILES);
  const before = (await readWatch(page)).states.length;
  for (let tiles = FIRST_TILES + 1; tiles < ALL_TILES; tiles += 1) {
    table.playTo(tiles);
    await wait(700);
  }
  const states = (await readWatch(page)).states.slice(before);
  const dragFrames = await drag(page, devTools);
  await context.close();
  return {
    stateMs: median(states),
    entryMs: median(entries),
    slowDragFrames: shareOfSlow(dragFrames),
    slowFlightFrames: shareOfSlow(flightFrames),
  };
}
