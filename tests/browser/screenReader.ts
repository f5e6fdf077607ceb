import type { Page } from 'playwright-core';

/** Runs in the page. What comes into a region that was there before is said; the region itself is not. */
function readAloud(): void {
  const { say } = window as unknown as { say: (words: string) => void };
  const isHeard = (element: Element | null) =>
    element?.closest('[aria-live]:not([aria-live=off])') && !element.closest('[aria-hidden=true]');
  const watch = new MutationObserver((changes) => {
    for (const { type, target, addedNodes } of changes) {
      const region = target instanceof Element ? target : target.parentElement;
      const news = type === 'characterData' ? [target] : [...addedNodes];
      const words = news.map(({ textContent }) => textContent).join(' ');
      if (isHeard(region) && words) say(words);
    }
  });
  watch.observe(document.body, { subtree: true, childList: true, characterData: true });
}

/** All that a screen reader says by itself from now on. */
export async function listen(page: Page): Promise<readonly string[]> {
  const words: string[] = [];
  await page.exposeFunction('say', (said: string) => void words.push(said));
  await page.evaluate(readAloud);
  return words;
}
