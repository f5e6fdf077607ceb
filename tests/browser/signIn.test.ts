import type { Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { runApp, signIn, type RunningApp } from './openApp';

const RENATA = 'renata@pedravox.example';
const WRONG_PASSWORD = 'domino-na-lua';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** The browser itself keeps the limit of a request: the page's clock does not hurry it. */
const scaleRequestLimits = (page: Page, factor: number) =>
  page.evaluate((factor) => {
    const prototype = XMLHttpRequest.prototype;
    const limit = Object.getOwnPropertyDescriptor(prototype, 'timeout');
    Object.defineProperty(prototype, 'timeout', {
      ...limit,
      set(ms: number) {
        limit?.set?.call(this, ms * factor);
      },
    });
  }, factor);

test('tells each trouble in its own words, loses nothing typed and asks once for two taps', async () => {
  const page = await app.visit();
  const enter = page.getByRole('button', { name: 'Entrar' });
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));

  await signIn(page, RENATA, WRONG_PASSWORD);
  await page.getByText('E-mail ou senha incorretos.').waitFor();

  await page.context().setOffline(true);
  await enter.click();
  await page.getByText('Sem conexão com o servidor. Verifique sua internet e tente novamente.').waitFor();
  await page.context().setOffline(false);

  await scaleRequestLimits(page, 1 / 100);
  await page.route('**/auth/login', () => undefined);
  await enter.click();
  await page.getByText('A conexão está lenta e o servidor não respondeu a tempo.').waitFor();
  await page.unroute('**/auth/login');
  await scaleRequestLimits(page, 100);

  expect(await page.getByPlaceholder('E-mail').inputValue()).toBe(RENATA);
  expect(await page.getByPlaceholder('Senha').inputValue()).toBe(WRONG_PASSWORD);

  asked.length = 0;
  await page.getByPlaceholder('Senha').fill(settings.demoPassword);
  // The second tap comes before the button is drawn anew.
  await enter.evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()));
  await page.getByText('R$ 64,25').waitFor();
  expect(asked.filter((url) => url.endsWith('/auth/login'))).toHaveLength(1);
});

test('the eye shows the password, also to whoever clicks beside it', async () => {
  const page = await app.visit();
  const button = page.getByRole('button', { name: 'Mostrar senha' });
  const eye = (await button.boundingBox())!;
  expect(Math.min(eye.width, eye.height)).toBeGreaterThanOrEqual(44);
  await button.click({ position: { x: 2, y: 2 } });
  await page.getByRole('button', { name: 'Ocultar senha' }).waitFor();
});

test('an answer that opens no session leaves the player at the sign-in, with a word', async () => {
  const page = await app.visit();
  app.service.plannedReplies.add('/auth/login', {
    status: 200,
    body: { accessToken: 5, user: 'Renata' },
  });
  await signIn(page, RENATA);
  await page.getByText('Erro ao entrar. Tente novamente.').waitFor();
});
