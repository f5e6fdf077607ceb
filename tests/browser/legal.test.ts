import { settings } from '../../backend/settings';
import { sentCode } from '../../backend/testing/sentCode';
import { scrollUntil } from './finger';
import { openTab, runApp, signIn, type RunningApp } from './openApp';
import { button } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('who has not agreed to the terms reads them on the way to a table, and finds the table again', async () => {
  const { page } = await app.visitAs('Lia');
  await page.evaluate(() => localStorage.removeItem('@pedravox_consent_v1'));
  await button(page, 'Jogar: sala grátis').click();
  const accept = button(page, 'Li e aceito os Termos de Uso');
  await page.getByText('Role até o final para aceitar').waitFor();
  expect(await accept.isDisabled()).toBe(true);

  // Whoever turns back has agreed to nothing.
  await button(page, 'Voltar').click();
  await button(page, 'Jogar: sala grátis').click();
  await scrollUntil(page, () => accept.isEnabled(), 300);
  await accept.click();
  await button(page, 'Jogar: sala grátis').click();
  await page.getByRole('dialog', { name: 'Confirmar partida' }).waitFor();
});

test('a player deletes the account with the code that comes to its phone', async () => {
  const phone = '+5571988880011';
  const email = 'nina@jogo.example';
  const password = settings.demoPassword;
  await app.backend.addPlayer({ name: 'Nina', email, password, phone, phoneVerified: true });
  const visitor = await app.visit();
  await signIn(visitor, email);
  await visitor.getByText('Nina', { exact: true }).waitFor();
  const page = await openTab(visitor.context(), '/privacidade');

  const answer = async (choice: string) => {
    await button(page, 'Excluir minha conta').click();
    const question = page.getByRole('dialog', { name: 'Excluir Conta' });
    await question.getByRole('button', { name: choice }).click();
    await question.waitFor({ state: 'hidden' });
  };
  await answer('Cancelar');
  expect(app.service.inbox.read(phone)).toEqual([]);

  await answer('Excluir minha conta');
  const code = page.getByLabel('Código enviado por SMS');
  const confirm = button(page, 'Confirmar exclusão definitiva');
  await code.fill('12345');
  await confirm.click();
  await page.getByText('Digite o código de 6 dígitos recebido por SMS.').waitFor();
  await code.fill(sentCode(app.backend, phone));
  await confirm.click();
  await page.getByText('Conta excluída com sucesso.').waitFor();

  await signIn(page, email);
  await page.getByText('E-mail ou senha incorretos').waitFor();
});
