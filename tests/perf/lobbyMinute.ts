import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import { MINUTE_MS } from '../../backend/calendar';
import type { Backend } from '../../backend/startBackend';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { APP_URL } from '../helpers/chromium';
import { runInPage } from './runInPage';
import { signIn } from './signIn';
import { takeDrawings, watchDrawings } from './watchDrawings';

/** The first answers are there by then. */
const SETTLING_MS = 4000;

export interface LobbyMinute {
  /** How often each address was asked. */
  requests: ReadonlyMap<string, number>;
  /** Components that were drawn again. */
  renders: number;
}

/** What a player who only looks at the lobby costs. Nobody comes or goes meanwhile. */
export async function watchLobbyMinute(browser: Browser, backend: Backend): Promise<LobbyMinute> {
  backend.service.queue.sendHouse(false);
  const context = await browser.newContext({ baseURL: APP_URL, viewport: { width: 360, height: 740 } });
  const page = await context.newPage();
  await runInPage(page, watchDrawings);
  await signIn(page, await signedInPlayer(backend, { name: 'Lia' }));
  await wait(SETTLING_MS);

  const requests = new Map<string, number>();
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    requests.set(pathname, (requests.get(pathname) ?? 0) + 1);
  });
  await page.evaluate(takeDrawings);
  await wait(MINUTE_MS);
  const drawings = await page.evaluate(takeDrawings);
  await context.close();
  backend.service.queue.sendHouse(true);
  return { requests, renders: drawings.reduce((sum, { fresh, again }) => sum + fresh + again, 0) };
}
