import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession } from 'playwright-core';

const STEPS = 18;
const STEP_MS = 16;
const FLING_MS = 500;

/** A thumb pushes a list from one height to another, in px, and lets it fly on. */
export async function swipe(devTools: CDPSession, from: number, to: number): Promise<void> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: heights.map((y) => ({ x: 180, y, id: 1 })),
    });
  await touch('touchStart', from);
  for (let step = 0; step <= STEPS; step += 1) {
    void touch('touchMove', from + ((to - from) * step) / STEPS);
    await wait(STEP_MS);
  }
  await touch('touchEnd');
  await wait(FLING_MS);
}
