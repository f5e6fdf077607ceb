import type { Page, Route } from 'playwright-core';
import { sentCode } from '../../backend/testing/sentCode';
import { settings } from '../../backend/settings';
import { fillIn, openTab, runApp, signIn, type RunningApp } from './openApp';
import { shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function typeCode(page: Page, phone: string): Promise<void> {
  const firstDigit = page.getByLabel('Dígito 1 de 6');
  await firstDigit.waitFor();
  await firstDigit.fill(sentCode(app.backend, phone));
  await press(page, 'Verificar');
}

test('a player closes the account, and opens it again by the way in and a code', async () => {
  const phone = '+5571988880001';
  const email = 'bento@jogo.example';
  const password = settings.demoPassword;
  await app.backend.addPlayer({ name: 'Bento', email, password, phone, phoneVerified: true });
  const page = await app.visit();
  await signIn(page, email);
  await page.getByText('Bento', { exact: true }).waitFor();

  const security = await openTab(page.context(), '/seguranca');
  await press(security, 'Encerrar conta');
  await press(security, 'Solicitar código para encerrar');
  await security
    .getByRole('dialog', { name: 'Encerrar conta' })
    .getByRole('button', { name: 'Continuar' })
    .click();
  await security.getByText('Código enviado ao seu telefone.').waitFor();
  await security.getByLabel('Código SMS').fill(sentCode(app.backend, phone));
  await press(security, 'Confirmar encerramento');
  await security.getByPlaceholder('E-mail').waitFor();

  await signIn(security, email);
  await security.getByText('Esta conta foi encerrada. Confirme o código SMS para reativá-la.').waitFor();
  const loseReply = async (route: Route) => {
    await app.fetch(route);
    await route.abort();
  };
  await security.route('**/account/reactivate', loseReply, { times: 1 });
  await typeCode(security, phone);
  await security.getByText('Sem conexão com o servidor.').waitFor();
  await press(security, 'Verificar');
  await security.getByText('Bento', { exact: true }).waitFor();
});

test('a forgotten password is replaced through the mailed link, which works once', async () => {
  const email = 'clara@jogo.example';
  await app.backend.addPlayer({ name: 'Clara', email, password: 'esquecida' });
  const page = await app.visit();
  await page.getByText('Esqueceu sua senha?').click();
  await page.getByPlaceholder('Insira seu e-mail').fill(email);
  await press(page, 'Enviar');
  await page.getByText('Se houver uma conta elegível para este e-mail').waitFor();

  const [{ text }] = app.service.inbox.read(email);
  const { pathname, search } = new URL(text.slice(text.indexOf('http')));
  const link = pathname + search;
  const mail = await app.visit(link);
  expect(mail.url()).not.toContain('token');
  await mail.getByLabel('Nova senha').fill('lembrada');
  await mail.getByLabel('Confirmar senha').fill('lembrada');
  await press(mail, 'Salvar');
  await press(mail, 'Fazer login');
  await signIn(mail, email, 'lembrada');
  await mail.getByText('Clara', { exact: true }).waitFor();

  const again = await app.visit(link);
  await again.getByLabel('Nova senha').fill('outra-vez');
  await again.getByLabel('Confirmar senha').fill('outra-vez');
  await press(again, 'Salvar');
  await again.getByText('Este link já foi usado.').waitFor();
});

test('an account from the days of phones alone gets e-mail and password first, a refused nickname a new one', async () => {
  const phone = '+5571988880002';
  await app.backend.addPlayer({
    name: 'Dora',
    phone,
    phoneVerified: true,
    nicknameChangeRequired: true,
  });
  const page = await app.visit();
  await page.getByText('Entre por aqui').click();
  await page.getByPlaceholder('(11) 99999-9999').fill(phone);
  await press(page, 'Receber código');
  await typeCode(page, phone);

  await page.getByText('Cadastre e-mail e senha').waitFor();
  await fillIn(page, {
    'E-mail': 'dora@jogo.example',
    'Confirme seu e-mail': 'Dora@jogo.example',
    Senha: 'praça-nova',
    'Confirmar senha': 'praça-nova',
  });
  await press(page, 'Continuar');

  await page.getByText('Troque seu apelido').waitFor();
  await page.getByPlaceholder('Apelido no jogo').fill('dora_b');
  await press(page, 'Salvar');
  await page.getByRole('button', { name: 'Jogar: sala grátis' }).waitFor();
});

test('a closed account without a phone comes back by e-mail', async () => {
  const email = 'elza@jogo.example';
  const { id } = await app.backend.addPlayer({ name: 'Elza', email, password: settings.demoPassword });
  app.service.accounts.change(id, { status: 'CLOSED' });
  const page = await app.visit();
  await signIn(page, email);
  await press(page, 'Reativar conta por e-mail');
  await page.getByText('Enviamos um código para seu e-mail.').waitFor();
  await page.getByLabel('Dígito 1 de 6').fill(sentCode(app.backend, email));
  await press(page, 'Confirmar reativação');
  await page.getByText('Elza', { exact: true }).waitFor();
});

test('a forgotten PIN is replaced by the password and a mailed code', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await page.getByText('R$ 64,25').waitFor();
  const security = await openTab(page.context(), '/seguranca');
  await press(security, 'Redefinir PIN');
  await security.getByLabel('Senha da conta (se tiver)').fill(settings.demoPassword);
  await press(security, 'Enviar código por e-mail');
  await security.getByText('Código enviado para r***@pedravox.example.').waitFor();
  await security.getByLabel('Código de verificação').fill(sentCode(app.backend, 'renata@pedravox.example'));
  await security.getByLabel('Novo PIN (6 dígitos)').fill('914275');
  await security.getByLabel('Confirmar novo PIN').fill('914275');
  await press(security, 'Salvar novo PIN');
  await security.getByText('PIN atualizado. Para sua segurança, os saques voltam em 24 horas.').waitFor();
});

test('who withdraws for the first time makes a PIN on the way', async () => {
  const email = 'iara@jogo.example';
  await app.backend.addPlayer({
    name: 'Iara',
    email,
    password: settings.demoPassword,
    phone: '+5571988880003',
    phoneVerified: true,
    cpf: '11144477735',
    cpfVerified: true,
    kycStatus: 'APPROVED',
    realCents: 5000,
  });
  const page = await app.visit();
  await signIn(page, email);
  await page.getByText('Iara', { exact: true }).waitFor();
  const wallet = await openTab(page.context(), '/carteira');
  await press(wallet, 'Sacar');
  await wallet.getByLabel('PIN', { exact: true }).fill('482913');
  await wallet.getByLabel('Confirmar PIN').fill('482931');
  await press(wallet, 'Salvar PIN');
  await wallet.getByText('Os PINs não coincidem').waitFor();
  await wallet.getByLabel('Confirmar PIN').fill('482913');
  await press(wallet, 'Salvar PIN');
  await wallet.getByText('PIN de saque criado!').waitFor();

  await shown(wallet.getByRole('button', { name: 'Sacar' })).click();
  await wallet.getByLabel('Valor do saque').fill('20');
  await wallet.getByLabel('PIN de saque').fill('482913');
  await press(wallet, 'Confirmar Saque');
  await wallet.getByText('Saque solicitado!').waitFor();
});
