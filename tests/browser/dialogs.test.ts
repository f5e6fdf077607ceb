import { runApp, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('what a dialog answers stands above it', async () => {
  app.backend.replyNext('/monthly-loss-budget/prompt', { status: 200, body: { shouldShow: true } });
  const { page } = await app.visitAs('Ana');
  const dialog = page.getByRole('dialog', { name: 'Orçamento de perda mensal' });
  await dialog.getByRole('button', { name: 'Definir orçamento' }).click();
  await dialog.getByText('Informe um valor em reais.').click({ trial: true });
  expect(await page.getByRole('alert').count()).toBe(1);
});
