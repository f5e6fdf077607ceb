import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { APP_URL } from '../helpers/chromium';
import { runInPage } from './runInPage';
import { signIn } from './signIn';

const MINUTE_MS = 60_000;
/** The first answers are there by then. */
const SETTLING_MS = 4000;

export interface LobbyMinute {
  /** How often each address was asked. */
  requests: ReadonlyMap<string, number>;
  /** Components that were drawn again. */
  renders: number;
}

interface Fiber {
  type: unknown;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** Runs in the page: React tells its developer tools of every commit, and so this counter. */
function countRenders(): void {
  const PERFORMED_WORK = 1;
  const counter = { renders: 0 };
  const count = (next: Fiber): void => {
    const before = next.alternate;
    const isComponent = next.type !== null && typeof next.type !== 'string';
    if (isComponent && (!before || next.flags & PERFORMED_WORK)) counter.renders += 1;
    // Below a component that kept its children nothing has changed.
    if (before && next.child === before.child) return;
    for (let child = next.child; child; child = child.sibling) count(child);
  };
  Object.assign(window, {
    counter,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      renderers: new Map(),
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onPostCommitFiberRoot: () => undefined,
      onCommitFiberRoot: (_id: number, root: { current: Fiber }) => count(root.current),
    },
  });
}

/** What a player who only looks at the lobby costs. Nobody comes or goes meanwhile. */
export async function watchLobbyMinute(browser: Browser, backend: Backend): Promise<LobbyMinute> {
  backend.sendHouse(false);
  const context = await browser.newContext({ baseURL: APP_URL, viewport: { width: 360, height: 740 } });
  const page = await context.newPage();
  await runInPage(page, countRenders);
  await signIn(page, await signedInPlayer(backend, { name: 'Lia' }));
  await wait(SETTLING_MS);

  const requests = new Map<string, number>();
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    requests.set(pathname, (requests.get(pathname) ?? 0) + 1);
  });
  const readRenders = () =>
    page.evaluate(() => (window as unknown as { counter: { renders: number } }).counter.renders);
  const before = await readRenders();
  await wait(MINUTE_MS);
  const renders = (await readRenders()) - before;
  await context.close();
  backend.sendHouse(true);
  return { requests, renders };
}
