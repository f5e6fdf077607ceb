import type { Locator, Page } from 'playwright-core';
import { hurryUntil, isWaiting, stopClock } from './hurry';

export interface Spot {
  x: number;
  y: number;
}

/** Runs in the page: the middle of a control, if a tap there reaches it. */
function middleInReach(control: Element): Spot | null {
  const { x, y, width, height } = control.getBoundingClientRect();
  const middle = { x: x + width / 2, y: y + height / 2 };
  return control.contains(document.elementFromPoint(middle.x, middle.y)) ? middle : null;
}

/**
 * Where the mouse itself may go. Locators look for their control again at each tap, and scroll to it; a place that is
 * kept has to hold: no answer is to come that could move the control, and a tap there reaches it as it lies.
 */
export async function spotOf(control: Locator): Promise<Spot> {
  const page = control.page();
  let spot: Spot | null = null;
  await hurryUntil(page, async () => {
    const former = spot;
    spot = isWaiting(page) ? null : await control.evaluate(middleInReach);
    return spot !== null && spot.x === former?.x && spot.y === former.y;
  });
  return spot!;
}

/** What a look has found can be gone at the tap, which then gives up soon: the next look finds another state. */
export const IF_STILL_THERE = { timeout: 2000 };
export const tapIfThere = (control: Locator) => control.click(IF_STILL_THERE).catch(() => undefined);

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
