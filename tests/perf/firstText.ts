import type { Browser } from 'playwright-core';
import { runInPage } from './runInPage';

const RUNS = 5;
const PROCESSOR_SLOWDOWN = 4;
const BYTES_PER_SECOND = 1.6e6 / 8;

export interface FirstText {
  ms: number;
  /** Compressed, all that came before the text. */
  scriptBytes: number;
}

/** Runs in the page: notes when a text inside the app can first be seen. What index.html says does not count. */
function watchForText(): void {
  const isVisible = (element: Element | null): boolean => {
    for (let opacity = 1; element; element = element.parentElement) {
      opacity *= Number(getComputedStyle(element).opacity);
      if (opacity < 0.1) return false;
    }
    return true;
  };
  const findText = () => {
    const root = document.getElementById('root');
    const texts = root && document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
    while (texts?.nextNode())
      if (texts.currentNode.textContent?.trim() && isVisible(texts.currentNode.parentElement)) return true;
    return false;
  };
  const look = () => {
    if (!findText()) return void requestAnimationFrame(look);
    const scripts = performance
      .getEntriesByType('resource')
      .filter((entry) => (entry as PerformanceResourceTiming).initiatorType === 'script');
    const scriptBytes = scripts.reduce(
      (sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize,
      0,
    );
    Object.assign(window, { firstText: { ms: performance.now(), scriptBytes } });
  };
  requestAnimationFrame(look);
}

async function measureOnce(browser: Browser, address: string): Promise<FirstText> {
  const context = await browser.newContext({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND,
  });
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: PROCESSOR_SLOWDOWN });
  await runInPage(page, watchForText);
  await page.goto(address, { waitUntil: 'commit' });
  const result = await page.waitForFunction(() => (window as unknown as { firstText?: FirstText }).firstText);
  const firstText = (await result.jsonValue()) as FirstText;
  await context.close();
  return firstText;
}

const median = (visits: FirstText[]) => visits.sort((a, b) => a.ms - b.ms)[Math.floor(visits.length / 2)];

/** Medians of several first visits with a phone's processor and line. The apps take turns, for a machine has moods. */
export async function compareFirstTexts(
  browser: Browser,
  addresses: readonly string[],
): Promise<FirstText[]> {
  const visits: FirstText[][] = addresses.map(() => []);
  for (let run = 0; run < RUNS; run += 1)
    for (const [index, address] of addresses.entries())
      visits[index].push(await measureOnce(browser, address));
  return visits.map(median);
}
