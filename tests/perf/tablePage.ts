import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, CDPSession, Page } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { connectedSocket } from '../../backend/testing/connectPlayer';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { APP_URL } from '../helpers/chromium';
import { openFullTable, type FullTable } from '../helpers/fullTable';
import { runInPage, takeScripts } from './runInPage';
import { signIn } from './signIn';

const PROCESSOR_SLOWDOWN = 4;
/** By then the lobby has fetched the table's script. */
const LOBBY_MS = 3000;
/** By then the hand has been dealt. */
const DEAL_MS = 2500;

/** A board that is nearly full, before and after the states that are measured. One tile more would end the round. */
export const NEARLY_FULL = { from: 16, to: 27 };
/** Hands as they are dealt. */
export const DEALT_TILES = 12;

export async function newPhonePage(browser: Browser): Promise<Page> {
  const viewport = { width: 360, height: 740 };
  const phone = { viewport, deviceScaleFactor: 2, hasTouch: true, isMobile: true };
  const context = await browser.newContext({ baseURL: APP_URL, ...phone });
  await takeScripts(context);
  return context.newPage();
}

/** To the pace of a phone. */
export async function slowDown(page: Page): Promise<CDPSession> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: PROCESSOR_SLOWDOWN });
  return devTools;
}

/** Each answer is on its way for so long. */
const LATENCY_MS = 400;

export async function slowLine(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  const line = { offline: false, downloadThroughput: -1, uploadThroughput: -1 };
  await devTools.send('Network.emulateNetworkConditions', { ...line, latency: LATENCY_MS });
}

/** A player's phone, and a rival without one. */
export interface TablePage {
  page: Page;
  /** Loads the app anew, and lets the lobby come to rest. */
  openLobby: () => Promise<void>;
  /** Into a match, until the hand has been dealt. */
  enterTable: (tilesOnBoard?: number, tileCount?: number) => Promise<FullTable>;
  leaveTable: (table: FullTable) => Promise<void>;
}

/** `watch` runs in the page before the app. */
export async function openTablePage(
  browser: Browser,
  backend: Backend,
  watch: () => void,
): Promise<TablePage> {
  const page = await newPhonePage(browser);
  await runInPage(page, watch);
  const viewer = await signedInPlayer(backend, { name: 'Ana' });
  const rival = await signedInPlayer(backend, { name: 'Bia' });
  await connectedSocket(backend, rival.accessToken);
  await signIn(page, viewer);

  return {
    page,
    async openLobby() {
      await page.reload();
      await page.getByText('R$ 0').waitFor();
      await wait(LOBBY_MS);
    },
    async enterTable(tilesOnBoard = 0, tileCount) {
      const table = openFullTable(backend, [rival.id, viewer.id], tileCount);
      table.playTo(tilesOnBoard);
      // The driver's own script is in the page before the clock runs.
      await page.waitForFunction(() => true);
      // The player comes back to the app, which then asks for a match.
      await page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));
      await wait(DEAL_MS);
      await page.getByTestId('tile').first().waitFor();
      return table;
    },
    async leaveTable(table) {
      table.end();
      await page.getByRole('button', { name: 'Voltar ao menu' }).click();
    },
  };
}
