import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { ROUTES } from '../../src/navigation/routeFacts';
import { runInPage } from './runInPage';
import { signInRegular } from './signIn';
import { newPhonePage, slowLine } from './tablePage';

/** Every answer has come by then, and what it brought has moved in. */
const SETTLING_MS = 4000;
const AT_ONCE = 5;

interface Shifts {
  /** The browser's own measure: how much of the window has moved, and how far. */
  score: number;
  /** What moved, for whoever looks for the reason. */
  moved: string[];
}

type ShiftEntry = PerformanceEntry & { value: number; sources: { node: Node | null }[] };

/** Runs in the page: adds up what moves while nobody touches it. */
function watchShifts(): void {
  const shifts: Shifts = { score: 0, moved: [] };
  Object.assign(window, { shifts });
  new PerformanceObserver((list) => {
    for (const { value, sources } of list.getEntries() as ShiftEntry[]) {
      shifts.score += value;
      const texts = sources.map(({ node }) => node?.textContent?.trim().slice(0, 40));
      shifts.moved.push(`${value.toFixed(3)} ${texts.join(' | ')}`);
    }
  }).observe({ type: 'layout-shift', buffered: true });
}

/** The lobby, its other tab, and each screen behind it that an address leads to. */
const ADDRESSES = [
  '/?tab=torneios',
  ...Object.values(ROUTES).flatMap(({ path, secrets, has }) =>
    path === undefined || path.includes(':') || secrets || has.includes('signIn') ? [] : [`/${path}`],
  ),
];

/** Opens each screen on a slow line, as a regular to whom nobody comes, and sees what moves by itself. */
export async function watchLayoutShifts(
  browser: Browser,
  backend: Backend,
): Promise<(Shifts & { address: string })[]> {
  backend.service.queue.sendHouse(false);
  const first = await newPhonePage(browser);
  const context = first.context();
  await runInPage(context, watchShifts);
  await signInRegular(first);

  const look = async (address: string) => {
    const page = await context.newPage();
    await slowLine(page);
    await page.goto(address);
    await page.getByText('Carregando...').waitFor({ state: 'hidden' });
    await wait(SETTLING_MS);
    const shifts = await page.evaluate(() => (window as unknown as { shifts: Shifts }).shifts);
    await page.close();
    return { address, ...shifts };
  };
  const found: Awaited<ReturnType<typeof look>>[] = [];
  for (let next = 0; next < ADDRESSES.length; next += AT_ONCE)
    found.push(...(await Promise.all(ADDRESSES.slice(next, next + AT_ONCE).map(look))));
  await context.close();
  backend.service.queue.sendHouse(true);
  return found;
}
