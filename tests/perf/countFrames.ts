import type { Page } from 'playwright-core';

const SLOW_FRAME_MS = 25;

/** Runs in the page: notes from now on how long each frame takes. */
function watchFrames(during: 'always' | 'flights'): void {
  const frames: number[] = [];
  Object.assign(window, { frames });
  const isCounted = () =>
    during === 'always' || document.querySelector('[data-testid="tile-flight-overlay"]')?.firstChild != null;
  let last = NaN;
  const next = (at: number) => {
    const counts = isCounted();
    if (counts && last > 0) frames.push(at - last);
    last = counts ? at : NaN;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
}

/** How long each frame took while something happened, in ms. */
export async function countFrames(
  page: Page,
  happen: () => Promise<void>,
  during: 'always' | 'flights' = 'always',
): Promise<number[]> {
  await page.evaluate(watchFrames, during);
  await happen();
  return page.evaluate(() => (window as unknown as { frames: number[] }).frames);
}

export const shareOfSlow = (frames: readonly number[]): number =>
  frames.filter((ms) => ms > SLOW_FRAME_MS).length / frames.length;
