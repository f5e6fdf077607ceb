import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { startBackend, type Backend } from '../../backend/startBackend';
import { waitForAppPort } from '../helpers/appPort';
import { launchBrowser } from '../helpers/chromium';

export const PHONE = { viewport: { width: 360, height: 740 }, deviceScaleFactor: 2, hasTouch: true };

export interface RunningApp {
  backend: Backend;
  /** A new visitor with nothing stored, at the app's first page or at an address of it. */
  visit: (path?: string, options?: BrowserContextOptions) => Promise<Page>;
  close: () => Promise<void>;
}

/** The built web app in Chromium, with a backend of its own. */
export async function runApp(): Promise<RunningApp> {
  await waitForAppPort();
  const backend = await startBackend();
  const browser: Browser = await launchBrowser();
  return {
    backend,
    visit: async (path = '/', options = {}) => {
      const context = await browser.newContext({ ...PHONE, ...options });
      const page = await context.newPage();
      await page.goto(backend.url + path);
      return page;
    },
    close: async () => {
      await browser.close();
      await backend.close();
    },
  };
}

export async function signIn(page: Page, email: string, password = settings.demoPassword): Promise<void> {
  await page.getByPlaceholder('E-mail').fill(email);
  await page.getByPlaceholder('Senha').fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
}
