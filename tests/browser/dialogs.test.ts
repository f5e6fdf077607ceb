import { runApp, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('what a dialog answers stands above it', async () => {
  const { page } = await app.visitAs('Ana');
  await page.getByRole('button', { name: /Me avise/ }).click();
  const dialog = page.getByRole('dialog');
  const chosen = dialog.getByRole('checkbox', { checked: true });
  while (await chosen.count()) await chosen.first().click();
  await dialog.getByRole('button', { name: 'ATIVAR AVISOS' }).click();
  const answer = dialog.getByRole('alert').filter({ hasText: 'Escolha ao menos uma mesa.' });
  await answer.click({ trial: true });
  expect(await page.getByRole('alert').count()).toBe(1);
});
