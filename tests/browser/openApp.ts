import type {
  APIResponse,
  BrowserContext,
  BrowserContextOptions,
  Page,
  Response,
  Route,
} from 'playwright-core';
import { settings } from '../../backend/settings';
import { startBackend, type Backend, type BackendOptions } from '../../backend/startBackend';
import { LOCAL_SETTINGS } from '../../scripts/buildWeb';
import { APP_URL, launchBrowser } from '../helpers/chromium';
import { watchDiscretion } from './discretion';
import { placeOf, tapIfThere } from './finger';
import { hurryUntil, isWaiting, WAIT_LIMIT_MS, watchAnswers } from './hurry';

export { hurryUntil };

// On a busy machine only the waits inside a test say what is wrong.
jest.setTimeout(4 * WAIT_LIMIT_MS);

export const PHONE = { viewport: { width: 360, height: 740 }, deviceScaleFactor: 2, hasTouch: true };

const API_BASES = [LOCAL_SETTINGS.EXPO_PUBLIC_RAVELO_API_URL, LOCAL_SETTINGS.EXPO_PUBLIC_LEGACY_API_URL];

export interface RunningApp {
  backend: Backend;
  service: Backend['service'];
  /** A browser with nothing stored that has yet to open the app. */
  newVisitor: (options?: BrowserContextOptions) => Promise<BrowserContext>;
  /** A new visitor, of age and agreed to the terms, past the splash of the app's first page or another address. */
  visit: (path?: string, options?: BrowserContextOptions) => Promise<Page>;
  /** A visitor who plays under a new account, and is signed in from an earlier day; in the lobby or at another address. */
  visitAs: (
    name: string,
    realCents?: number,
    given?: Partial<Parameters<Backend['addPlayer']>[0]>,
    path?: string,
  ) => Promise<{ page: Page; playerId: string }>;
  /** What `route.fetch` does, which looks for the backend on the app's own port. */
  fetch: (route: Route) => Promise<APIResponse>;
  /** Fails when a page has told what is nobody's business, or asked for what its policy refuses. */
  close: () => Promise<void>;
}

/** Runs in the page: a machine without a network calls its browsers offline, though the service runs beside them. */
function startOnline(): void {
  let isOnline = true;
  addEventListener('online', () => (isOnline = true));
  addEventListener('offline', () => (isOnline = false));
  Object.defineProperty(Navigator.prototype, 'onLine', { get: () => isOnline });
}

export const celebration = (page: Page) =>
  page.getByRole('dialog', { name: /^Conquistas? desbloqueadas?!$/ });

export const clubCelebration = (page: Page) =>
  page.getByRole('dialog', { name: /^(Desafio .*concluído|Passaporte completo)!$/ });

/** Runs in the page: what an earlier visit has left in the browser. */
function beginWith(kept: Readonly<Record<string, string>>): void {
  if (localStorage.length > 0) return;
  for (const [key, text] of Object.entries(kept)) localStorage.setItem(key, text);
}

/** What a match brings is celebrated, and stands in the way of a tap as soon as it has come. A table hides it. */
const goOnAfterCelebrations = (page: Page) =>
  Promise.all(
    [celebration(page), clubCelebration(page)].map((dialog) =>
      page.addLocatorHandler(dialog, async (shown) => {
        const goOn = shown.getByRole('button', { name: /^(Continuar|Próximo)/ });
        // The test may end meanwhile, and close the page.
        while (await shown.isVisible().catch(() => false)) await tapIfThere(goOn);
      }),
    ),
  );

/** Their pages would go on working through all later tests. */
const visitors: BrowserContext[] = [];
afterEach(async () => {
  await Promise.all(visitors.splice(0).map((context) => context.close()));
});

/** The built web app in Chromium, with a backend of its own, where nobody pauses, comes or talks by themselves. */
export async function runApp(options: Pick<BackendOptions, 'random'> = {}): Promise<RunningApp> {
  const backend = await startBackend({ port: 0, pauses: 0, ...options });
  const browser = await launchBrowser(backend);
  const discretion = watchDiscretion(API_BASES);
  const refusals: string[] = [];

  const newVisitor = async (options: BrowserContextOptions = {}) => {
    // Nothing is allowed, so the lobby does not ask for notifications.
    const context = await browser.newContext({ baseURL: APP_URL, permissions: [], ...PHONE, ...options });
    context.setDefaultTimeout(WAIT_LIMIT_MS);
    await context.addInitScript(startOnline);
    discretion.watch(context);
    context.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) refusals.push(message.text());
    });
    watchAnswers(context);
    context.on('page', (page) => void goOnAfterCelebrations(page));
    visitors.push(context);
    return context;
  };

  const comeBack = async (options?: BrowserContextOptions, kept?: Readonly<Record<string, string>>) => {
    const context = await newVisitor(options);
    await context.addInitScript(beginWith, { '@pedravox_consent_v1': 'given', ...kept });
    await context.clock.install();
    return context;
  };
  const visit = async (path?: string, options?: BrowserContextOptions) =>
    openTab(await comeBack(options), path);

  return {
    backend,
    service: backend.service,
    newVisitor,
    visit,
    visitAs: async (name, realCents, given, path = '/') => {
      const { id } = await backend.addPlayer({
        name,
        email: `${name.toLowerCase()}@jogo.example`,
        password: settings.demoPassword,
        realCents,
        ...given,
      });
      const { accessToken, refreshToken } = backend.service.sessions.open(id);
      const context = await comeBack({}, { access_token: accessToken, refresh_token: refreshToken });
      const page = await context.newPage();
      const connected = connection(page);
      await page.goto(path);
      await passSplash(page);
      await connected;
      // What comes late moves the lobby's tables, and they take no tap that falls just then.
      if (path === '/') await placeOf(page.getByText(name, { exact: true }).first());
      return { page, playerId: id };
    },
    fetch: (route) => route.fetch({ url: route.request().url().replace(APP_URL, backend.url) }),
    close: async () => {
      await browser.close();
      await backend.close();
      expect(discretion.leaks()).toEqual([]);
      expect(refusals).toEqual([]);
    },
  };
}

export async function openTab(context: BrowserContext, path = '/'): Promise<Page> {
  const page = await context.newPage();
  await page.goto(path);
  await passSplash(page);
  return page;
}

/** Resolves once the service has taken a page's socket: what it sends before reaches nobody. */
const connection = (page: Page) =>
  new Promise<void>((resolve) =>
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => String(payload).startsWith('40') && resolve()),
    ),
  );

/** The player was in another app or tab: the page then asks for much at once. */
export const comeBackTo = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

/** The splash stands for seconds, to be seen. On a busy machine it can be over before the page has loaded all. */
export async function passSplash(page: Page): Promise<void> {
  await page.locator('#root > *').first().waitFor();
  await hurryUntil(page, () => page.getByText('Carregando...').isHidden());
}

/** Types into fields, named by their placeholders. Screens below the shown one keep theirs, unseen. */
export async function fillIn(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [field, text] of Object.entries(entries))
    await page.getByPlaceholder(field, { exact: true }).filter({ visible: true }).fill(text);
}

export async function signIn(page: Page, email: string, password = settings.demoPassword): Promise<void> {
  await fillIn(page, { 'E-mail': email, Senha: password });
  await page.getByRole('button', { name: 'Entrar' }).click();
}

export async function signOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Sair' }).click();
  await page.getByRole('dialog', { name: 'Sair da conta?' }).getByRole('button', { name: 'Sair' }).click();
  await page.getByPlaceholder('E-mail').waitFor();
}

/**
 * Hurries until the page has an answer to one of its requests, by default to what it asks now and then, and to
 * all that it has asked at the same time.
 */
export async function nextStatus(page: Page, path = '/game/active'): Promise<number> {
  let status = 0;
  const hear = (response: Response) => {
    if (response.url().endsWith(path)) status ||= response.status();
  };
  page.on('response', hear);
  await hurryUntil(page, async () => status > 0 && !isWaiting(page));
  page.off('response', hear);
  return status;
}
