import type { BrowserContext, BrowserContextOptions, Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { startBackend, type Backend } from '../../backend/startBackend';
import { LOCAL_SETTINGS } from '../../scripts/buildWeb';
import { waitForAppPort } from '../helpers/appPort';
import { launchBrowser } from '../helpers/chromium';
import { watchDiscretion } from './discretion';

jest.setTimeout(30_000);

export const PHONE = { viewport: { width: 360, height: 740 }, deviceScaleFactor: 2, hasTouch: true };

const API_BASES = [LOCAL_SETTINGS.EXPO_PUBLIC_RAVELO_API_URL, LOCAL_SETTINGS.EXPO_PUBLIC_LEGACY_API_URL];

export interface RunningApp {
  backend: Backend;
  /** A new visitor with nothing stored, past the splash of the app's first page or of an address of it. */
  visit: (path?: string, options?: BrowserContextOptions) => Promise<Page>;
  /** A browser that has not opened the app yet. */
  newVisitor: (options?: BrowserContextOptions) => Promise<BrowserContext>;
  /** Fails when a page has told something that is nobody's business, whatever the tests did with it. */
  close: () => Promise<void>;
}

/** The built web app in Chromium, with a backend of its own. */
export async function runApp(): Promise<RunningApp> {
  await waitForAppPort();
  const backend = await startBackend();
  const browser = await launchBrowser();
  const discretion = watchDiscretion(API_BASES);

  const newVisitor = async (options: BrowserContextOptions = {}) => {
    const context = await browser.newContext({ baseURL: backend.url, ...PHONE, ...options });
    discretion.watch(context);
    await context.clock.install();
    return context;
  };

  return {
    backend,
    newVisitor,
    visit: async (path = '/', options = {}) => openTab(await newVisitor(options), path),
    close: async () => {
      await browser.close();
      await backend.close();
      expect(discretion.leaks()).toEqual([]);
    },
  };
}

export async function openTab(context: BrowserContext, path = '/'): Promise<Page> {
  const page = await context.newPage();
  await page.goto(path);
  await passSplash(page);
  return page;
}

/** The splash stands for seconds, to be seen. Small steps leave the requests their time. */
export async function passSplash(page: Page): Promise<void> {
  const splash = page.getByText('Carregando...');
  await splash.waitFor();
  while (await splash.isVisible()) await page.clock.fastForward(100);
}

export async function signIn(page: Page, email: string, password = settings.demoPassword): Promise<void> {
  await page.getByPlaceholder('E-mail').fill(email);
  await page.getByPlaceholder('Senha').fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
}
