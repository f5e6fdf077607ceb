import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { countFrames, shareOfSlow } from './countFrames';
import type { LongList } from './longLists';
import { signIn } from './signIn';
import { swipe } from './swipe';
import { newPhonePage, slowDown } from './tablePage';

const SWIPES = 8;
/** Heights in px. */
const SWIPE = { from: 600, to: 150 };
/** Less than all swipes together: a list that goes on page by page does so meanwhile. */
const LAST_PX = 5000;
/** By then the list has drawn all that is near. */
const SETTLING_MS = 2000;

/** Runs in the page: where the longest list stands, after a jump to where so many px of it are left. */
function standOfList(left?: number): number {
  const lists = [...document.querySelectorAll('*')].filter(
    (element) => element.clientHeight > 0 && getComputedStyle(element).overflowY === 'auto',
  );
  const [longest] = lists.sort((one, other) => other.scrollHeight - one.scrollHeight);
  if (left !== undefined) longest.scrollTop = longest.scrollHeight - longest.clientHeight - left;
  return longest.scrollTop;
}

/**
 * Looks through each list with a thumb, from its beginning and towards its end, on a phone's processor. Gives the
 * shares of the frames that take too long.
 */
export async function scrollLists(
  browser: Browser,
  backend: Backend,
  lists: readonly LongList[],
): Promise<{ name: string; slowFrames: number }[]> {
  const page = await newPhonePage(browser);
  await signIn(page, await signedInPlayer(backend, { name: 'Ana' }));
  const devTools = await slowDown(page);
  const look = async () => {
    const before = await page.evaluate(standOfList, undefined);
    for (let count = 0; count < SWIPES; count += 1) await swipe(devTools, SWIPE.from, SWIPE.to);
    const way = (await page.evaluate(standOfList, undefined)) - before;
    if (way < SWIPES * SWIPE.from - SWIPES * SWIPE.to)
      throw new Error(`The list has moved by ${way} px only`);
  };

  const shares: { name: string; slowFrames: number }[] = [];
  for (const { name, path, firstRow, fill, open } of lists) {
    await fill(page, backend);
    await page.goto(path);
    await open?.(page);
    await page.getByText(firstRow).first().waitFor();
    await wait(SETTLING_MS);
    const frames = await countFrames(page, look);
    await page.evaluate(standOfList, LAST_PX);
    await wait(SETTLING_MS);
    frames.push(...(await countFrames(page, look)));
    shares.push({ name, slowFrames: shareOfSlow(frames) });
  }
  await page.context().close();
  return shares;
}
