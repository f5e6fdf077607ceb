import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { median } from './median';
import { copyPage, copyStyles, type PageChange } from './plainPage';
import { DEALT_TILES, NEARLY_FULL, openTablePage } from './tablePage';
import { takeDrawings, watchDrawings, type Drawing } from './watchDrawings';

/** The end of the deal draws the hand once more. All else has been drawn by then. */
const DEAL_MS = 600;
/** The new tile is still in the air, and the seats show the new state. */
const FLIGHT_MS = 150;

export interface DrawnTable {
  /** Components in the drawing that brings the table. */
  first: number;
  /** The most that any of the next drawings repeats. */
  second: number;
  /** From the arrival of a state until its new tile is there; the median. */
  untilNewTile: number;
  /** What became of the page meanwhile. */
  styles: string;
  entry: PageChange;
  states: readonly PageChange[];
}

const sizeOf = ({ fresh, again }: Drawing) => fresh + again;

/** Counts what React draws, which no machine's pace changes, and keeps a copy of all that it has brought about. */
export async function drawTable(browser: Browser, backend: Backend): Promise<DrawnTable> {
  const { page, openLobby, enterTable, leaveTable } = await openTablePage(browser, backend, watchDrawings);
  const copy = () => page.evaluate(copyPage);
  const take = () => page.evaluate(takeDrawings);

  await openLobby();
  const lobby = await copy();
  await take();
  const dealt = await enterTable(0, DEALT_TILES);
  const entry = { before: lobby, after: await copy() };
  const [first, ...next] = (await take()).filter(({ tilesInHand }) => tilesInHand > 0);
  const second = Math.max(...next.map(({ at, again }) => (at < first.at + DEAL_MS ? again : 0)));
  await leaveTable(dealt);

  const table = await enterTable(NEARLY_FULL.from);
  const states: PageChange[] = [];
  const sizes: number[] = [];
  for (let tiles = NEARLY_FULL.from + 1; tiles <= NEARLY_FULL.to; tiles += 1) {
    const before = await copy();
    await take();
    table.playTo(tiles);
    await page.waitForFunction(
      (count) => document.querySelectorAll('[role=img][data-testid=tile]').length === count,
      tiles,
    );
    await wait(FLIGHT_MS);
    states.push({ before, after: await copy() });
    const drawings = await take();
    const withTile = drawings.findIndex(({ tilesOnBoard }) => tilesOnBoard === tiles);
    sizes.push(drawings.slice(0, withTile + 1).reduce((sum, drawing) => sum + sizeOf(drawing), 0));
    await wait(500);
  }
  const styles = await page.evaluate(copyStyles);
  await page.context().close();
  return { first: sizeOf(first), second, untilNewTile: median(sizes), styles, entry, states };
}
