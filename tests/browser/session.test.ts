import { settings } from '../../backend/settings';
import { openTab, passSplash, runApp, signIn, type RunningApp } from './openApp';

/** The server is asked for a running game about this often. */
const POLL_MS = 11_000;
const EXPIRED = 'Sessão expirada. Faça login novamente.';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

async function visitAs(name: string) {
  const email = `${name.toLowerCase()}@jogo.example`;
  const player = await app.backend.addPlayer({ name, email, password: settings.demoPassword });
  const page = await app.visit();
  await signIn(page, email);
  await page.getByText(name, { exact: true }).waitFor();
  const answers: string[] = [];
  page.on('response', (response) =>
    answers.push(`${response.status()} ${response.url().replace(/.*\/api\/v1/, '')}`),
  );
  return { page, id: player.id, email, answers };
}

const stored = (page: import('playwright-core').Page) => page.evaluate(() => Object.keys(localStorage).sort());

test('a player comes in, is known after a reload, and leaves for good', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await page.getByText('R$ 64,25').waitFor();

  await page.reload();
  await passSplash(page);
  await page.getByText('Nível 12').waitFor();

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Sair', { exact: true }).click();
  await page.getByText('Você precisará entrar novamente para jogar.').waitFor();
  await page.getByRole('button', { name: 'Sair' }).last().click();
  await page.getByPlaceholder('E-mail').waitFor();

  await page.reload();
  await passSplash(page);
  await page.getByPlaceholder('E-mail').waitFor();
  console.log(await stored(page));
});

test('expired tokens', async () => {
  const { page, id, answers } = await visitAs('Ana');
  app.backend.expireToken(id);
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts());
  // 503
  answers.length = 0;
  app.backend.expireToken(id);
  app.backend.replyNext('/auth/token/refresh', { status: 503 });
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts());
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts());
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts());
});
test('ended', async () => {
  const { page, id, answers } = await visitAs('Bia');
  app.backend.endSessions(id);
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts(), page.url(), await stored(page));
  await page.clock.fastForward(POLL_MS);
  await page.waitForTimeout(500);
  console.log(answers, await page.getByRole('alert').allInnerTexts(), page.url(), await stored(page));
});
test('tabs', async () => {
  const { page, id, answers } = await visitAs('Caio');
  const second = await openTab(page.context());
  second.on('response', (response) =>
    answers.push(`2: ${response.status()} ${response.url().replace(/.*\/api\/v1/, '')}`),
  );
  app.backend.expireToken(id);
  await Promise.all([page.clock.fastForward(POLL_MS)]);
  await page.waitForTimeout(800);
  console.log(answers, await page.getByRole('alert').allInnerTexts(), await second.getByRole('alert').allInnerTexts());
  answers.length = 0;
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Sair', { exact: true }).click();
  await page.getByRole('button', { name: 'Sair' }).last().click();
  await page.getByPlaceholder('E-mail').waitFor();
  await page.waitForTimeout(800);
  await second.clock.fastForward(POLL_MS);
  await page.waitForTimeout(800);
  console.log(answers, await second.getByRole('alert').allInnerTexts(), second.url(), await stored(second));
});
