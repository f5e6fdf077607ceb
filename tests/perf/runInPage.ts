import type { BrowserContext, Page } from 'playwright-core';

/** Runs a function of this script in every page, before the app. */
export async function runInPage(target: BrowserContext | Page, run: () => void): Promise<void> {
  // The compiler of this script names functions with a helper that pages do not have.
  await target.addInitScript('globalThis.__name = (named) => named');
  await target.addInitScript(run);
}
