import type { Locator, Page } from 'playwright-core';
import { DOUBLE_TAP_MS } from '../../src/theme/dialogs/useTapGuard';
import { hurryUntil, isWaiting, stopClock } from './hurry';

export interface Spot {
  x: number;
  y: number;
}

/** Runs in the page, whose `requestAnimationFrame` keeps to the clock that tests wind. */
async function measureInNextFrame(view: Element): Promise<DOMRect> {
  await view.animate(null, 1).finished;
  return view.getBoundingClientRect().toJSON();
}

/** Whatever watches its size has been told by then. */
export const placeInNextFrame = (view: Locator) => view.evaluate(measureInNextFrame);

/** Where something lies, once no answer is to come that could move it. */
export async function placeOf(view: Locator): Promise<DOMRect> {
  const page = view.page();
  let place = await placeInNextFrame(view);
  await hurryUntil(page, async () => {
    const former = place;
    place = await placeInNextFrame(view);
    return !isWaiting(page) && JSON.stringify(place) === JSON.stringify(former);
  });
  return place;
}

const isHitAt = (control: Element, { x, y }: Spot) => control.contains(document.elementFromPoint(x, y));

/**
 * Where the mouse itself may go. A locator looks for its control again at each tap, and scrolls to it; a place that is
 * kept has to hold, and a tap there to reach the control as it lies.
 */
export async function spotOf(control: Locator): Promise<Spot> {
  let spot = { x: 0, y: 0 };
  await hurryUntil(control.page(), async () => {
    const { x, y, width, height } = await placeOf(control);
    spot = { x: x + width / 2, y: y + height / 2 };
    return control.evaluate(isHitAt, spot);
  });
  return spot;
}

/** Taps, and lets the moment pass in which what then comes up takes none: another tap would try again, ever later. */
export async function tapCalmly(control: Locator, options?: { timeout: number }): Promise<void> {
  await control.click(options);
  await control.page().clock.fastForward(DOUBLE_TAP_MS);
}

/** Taps what has just come, once nothing moves it any more: a tap on its way would get lost. */
export async function tapSettled(control: Locator): Promise<void> {
  await placeOf(control);
  await control.click();
}

/** What a look has found can be gone at the tap, which then gives up soon: the next look finds another state. */
export const IF_STILL_THERE = { timeout: 2000 };
export const tapIfThere = (control: Locator) => tapCalmly(control, IF_STILL_THERE).catch(() => undefined);

/** Two quick taps at the same place: only the first one is sure to reach the control. */
export async function tapTwice(control: Locator, position?: Spot): Promise<void> {
  const page = control.page();
  await control.click({ position, trial: true });
  await stopClock(page);
  await control.dblclick({ position });
  await page.clock.resume();
}

/** The wheel turns over the middle of the window until something has come about. */
export async function scrollUntil(page: Page, isSo: () => Promise<boolean>, stepPx = 20): Promise<void> {
  const { width, height } = page.viewportSize()!;
  await page.mouse.move(width / 2, height / 2);
  await hurryUntil(page, async () => {
    await page.mouse.wheel(0, stepPx);
    return isSo();
  });
}
