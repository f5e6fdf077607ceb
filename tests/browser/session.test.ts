import { runApp, signIn, type RunningApp } from './openApp';

jest.setTimeout(60_000);

const RENATA = 'renata@pedravox.example';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('a player comes in, is known after a reload, and leaves for good', async () => {
  const page = await app.visit();
  await signIn(page, RENATA);
  await page.getByText('R$ 64,25').waitFor();

  await page.reload();
  await page.getByText('Nível 12').waitFor();

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Sair', { exact: true }).click();
  await page.getByText('Você precisará entrar novamente para jogar.').waitFor();
  await page.getByRole('button', { name: 'Sair' }).last().click();
  await page.getByPlaceholder('E-mail').waitFor();

  await page.reload();
  await page.getByPlaceholder('E-mail').waitFor();
  expect(await page.evaluate(() => localStorage.getItem('access_token'))).toBeNull();
});
