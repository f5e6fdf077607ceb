import type { BrowserContext, Page } from 'playwright-core';

/** The compiler of these scripts names functions with a helper that pages do not have. */
export const takeScripts = (target: BrowserContext | Page) =>
  target.addInitScript('globalThis.__name = (named) => named');

/** Runs a function of this script in every page, before the app. */
export async function runInPage(target: BrowserContext | Page, run: () => void): Promise<void> {
  await takeScripts(target);
  await target.addInitScript(run);
}
