import { setTimeout as wait } from 'node:timers/promises';
import type { LineTrouble } from '../../backend/trouble/line';

/** Makes a line bad in ever new ways until the signal ends it. What happens, and in which order, is the seed's. */
export async function troubleLine(
  line: LineTrouble,
  random: () => number,
  signal: AbortSignal,
): Promise<void> {
  const pause = () => wait(200 + random() * 2000, undefined, { signal }).catch(() => undefined);
  await pause();
  while (!signal.aborted) {
    const slowness = random();
    line.delay(slowness < 0.4 ? 0 : slowness < 0.95 ? random() * 500 : 500 + random() * 2500);
    line.double(random() < 0.3);
    line.reorder(random() < 0.3);
    if (random() < 0.12) line.cut(random() * 3000);
    await pause();
  }
  line.cut(0);
  line.delay(0);
  line.double(false);
  line.reorder(false);
}
