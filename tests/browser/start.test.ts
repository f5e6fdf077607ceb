import type { Page } from 'playwright-core';
import { hurryUntil, passSplash, runApp, signIn, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

async function newPage({ hurried = true } = {}): Promise<Page> {
  const context = await app.newVisitor();
  if (hurried) await context.clock.install();
  return context.newPage();
}

/** Loses a script on its way to the page, as often as told. */
const loseScript = (page: Page, name: string, times: number) =>
  page.route(
    ({ pathname }) => pathname.includes(`/${name}-`),
    (route) => route.abort(),
    { times },
  );

test.each(['__common', 'firstRoute', 'LoginScreen'])(
  'the script %s is asked for again when it was lost',
  async (name) => {
    const page = await newPage();
    await loseScript(page, name, 2);
    await page.goto('/');
    await passSplash(page);
    await page.getByPlaceholder('E-mail').waitFor();
  },
);

test('a screen whose script does not come can be asked for again, and at last offers to reload', async () => {
  const page = await newPage();
  await loseScript(page, 'LoginScreen', 8);
  await page.goto('/');
  const again = page.getByRole('button', { name: 'Tentar novamente' });
  await hurryUntil(page, () => again.isVisible());
  await again.click();
  const reload = page.getByRole('button', { name: 'Recarregar' });
  await hurryUntil(page, () => reload.isVisible());
  await reload.click();
  await passSplash(page);
  await page.getByPlaceholder('E-mail').waitFor();
});

/** Keeps a script from the page until it is let go. */
async function holdScript(page: Page, name: string) {
  let letCome = () => undefined as void;
  const isLetGo = new Promise<void>((resolve) => (letCome = resolve));
  let noteAsked = () => undefined as void;
  const isAsked = new Promise<void>((resolve) => (noteAsked = resolve));
  await page.route(
    ({ pathname }) => pathname.includes(`/${name}-`),
    async (route) => {
      noteAsked();
      await isLetGo;
      await route.continue();
    },
  );
  return { isAsked, letCome };
}

test('a screen stands until the next one has come', async () => {
  const page = await newPage();
  const script = await holdScript(page, 'RegisterScreen');
  await page.goto('/');
  await passSplash(page);
  await page.getByRole('tab', { name: 'Criar conta' }).click();
  await script.isAsked;
  const forgotten = page.getByText('Esqueceu sua senha?');
  expect(await forgotten.isVisible()).toBe(true);
  script.letCome();
  await page.getByPlaceholder('Nome completo').waitFor();
  await forgotten.waitFor({ state: 'hidden' });
});

test('the bar below the lobby comes with the lobby, not before', async () => {
  const page = await newPage();
  const script = await holdScript(page, 'ModeSelectScreen');
  await page.goto('/');
  await passSplash(page);
  await signIn(page, 'renata@pedravox.example');
  await page.waitForURL('/');
  const bar = page.getByText('Início', { exact: true });
  expect(await bar.isVisible()).toBe(false);
  script.letCome();
  await bar.waitFor();
});

test('a screen that is first opened without a line comes with the line, and the others stay', async () => {
  const page = await newPage();
  // A slow machine leaves the time to fetch it ahead.
  const script = '**/ForgotPasswordScreen-*';
  await page.route(script, (route) => route.abort());
  await page.goto('/');
  await passSplash(page);
  const email = page.getByPlaceholder('E-mail', { exact: true });
  await email.fill('ana@jogo.example');
  await page.context().setOffline(true);
  await page.getByRole('link', { name: 'Esqueceu sua senha?' }).click();
  await page.getByText('Esta tela não carregou').waitFor();

  await page.unroute(script);
  await page.context().setOffline(false);
  await page.getByPlaceholder('Insira seu e-mail').waitFor();
  await page.goBack();
  expect(await email.inputValue()).toBe('ana@jogo.example');
});

test('a page without its first script asks for it once more, then leaves it to the player', async () => {
  // The hurried clock forgets that the page was reloaded.
  const page = await newPage({ hurried: false });
  await loseScript(page, 'index', 3);
  await page.goto('/');
  const reload = page.getByRole('button', { name: 'Recarregar' });
  await reload.click();
  await reload.click();
  await page.getByText('Carregando...').or(page.getByPlaceholder('E-mail')).first().waitFor();
});

test('a start that fails is reported without a word of what was said', async () => {
  const page = await newPage();
  await page.addInitScript(() => {
    window.matchMedia = () => {
      throw new TypeError('ana@jogo.example');
    };
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Recarregar' }).waitFor();

  const { clientErrors } = app.service.diagnostics;
  const reports = [...clientErrors.values()];
  expect(reports).toContainEqual(expect.objectContaining({ source: 'global-js', errorName: 'TypeError' }));
  expect(JSON.stringify(reports)).not.toContain('ana@jogo.example');
});
