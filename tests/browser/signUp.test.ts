import type { Route } from 'playwright-core';
import { settings } from '../../backend/settings';
import { startStandIn } from '../../backend/testing/standIn';
import { shown } from './playMatch';
import { fillIn, passSplash, PHONE, runApp, type RunningApp } from './openApp';
import { CODE, fillSignUp, seeFreeNickname, send, typeCode } from './signUpForm';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** The service does as it is told; its answer never arrives. */
async function loseReply(route: Route): Promise<void> {
  await app.fetch(route);
  await route.abort();
}

test('a newcomer signs up through two taps and two lost replies, and gets in with one account', async () => {
  const page = await app.visit();
  await fillSignUp(page, 'joana_p', '+55 (71) 98888-7777');
  // Turned on its side and back: nothing typed is lost.
  await page.setViewportSize({ width: PHONE.viewport.height, height: PHONE.viewport.width });
  await page.setViewportSize(PHONE.viewport);
  await seeFreeNickname(page);

  const bodies: string[] = [];
  page.on('request', (request) => {
    if (/\/auth\/register$/.test(request.url()) && request.method() === 'POST')
      bodies.push(request.postData() ?? '');
  });
  await page.route('**/auth/register', loseReply, { times: 1 });
  await send(page).evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()));
  await page.getByText('Sem conexão com o servidor. Verifique sua internet e tente novamente.').waitFor();
  expect(bodies).toHaveLength(1);
  await send(page).click();
  await page.getByText('Confirme seu telefone').waitFor();

  const [{ text }] = app.service.inbox.read('+5571988887777');
  await page.route('**/auth/register/complete', loseReply, { times: 1 });
  await typeCode(page, CODE.exec(text)![0]);
  await page.getByText('Sem conexão com o servidor. Verifique sua internet e tente novamente.').waitFor();
  await page.getByRole('button', { name: 'Verificar' }).click();
  await page.getByText('Joana Prado', { exact: true }).waitFor();
  // Every new account gets its link once.
  expect(app.service.inbox.read('joana_p@jogo.example')).toHaveLength(1);

  // The browser still knows the sign-up; nobody is led into it again.
  await page.goForward();
  await page.getByText('Joana Prado', { exact: true }).waitFor();
  await page.goBack();
  await page.waitForURL('about:blank');
});

test('whoever goes from field to field hears at each what is chosen there, and what is wrong', async () => {
  const page = await app.visit();
  await page.getByRole('tab', { name: 'Criar conta' }).click();
  await send(page).click();
  const email = { name: 'E-mail', exact: true, description: 'Email inválido' };
  await page.getByRole('textbox', email).waitFor();

  const state = { name: 'Selecione seu estado', description: 'Selecione seu estado (UF)' };
  await page.getByRole('button', state).click();
  await page.getByRole('radio', { name: 'SP — São Paulo' }).click();
  await page.getByRole('button', { name: 'Estado (UF), SP — São Paulo' }).waitFor();
});

test('a taken nickname and a code that is wrong too often each have their own words', async () => {
  const page = await app.visit();
  await fillSignUp(page, 'renata', '11977776666');
  await page.clock.runFor(500);
  await page.getByText('Apelido já em uso').waitFor();
  await send(page).click();
  await page.getByText('Este apelido já está em uso').waitFor();

  await fillIn(page, { 'Apelido no jogo': 'renata_2' });
  await seeFreeNickname(page);
  await send(page).click();
  await page.getByText('Confirme seu telefone').waitFor();
  const right = CODE.exec(app.service.inbox.read('+5511977776666')[0].text)![0];
  const wrong = right === '000000' ? '111111' : '000000';
  const refused = page.getByText('Código incorreto. Confira e digite de novo.');
  for (let tries = 0; tries < 5; tries += 1) {
    await typeCode(page, wrong);
    await refused.waitFor();
  }
  await typeCode(page, right);
  await page.getByText('Foram muitas tentativas com este código. Peça outro.').waitFor();
});

test('a page that is loaded anew still waits for its code, and knows what the newcomer has typed', async () => {
  const page = await app.visit();
  const signUp = async () => {
    await seeFreeNickname(page);
    await send(page).click();
    await shown(page.getByText('Confirme seu telefone')).waitFor();
  };
  await fillSignUp(page, 'nara_p', '71966665555');
  await fillIn(page, { CPF: '52998224725' });
  await page.getByRole('button', { name: 'Verificar' }).click();
  await signUp();
  await page.reload();
  await passSplash(page);
  await page.getByText('Confirme seu telefone').waitFor();
  await page.getByText('Criar uma conta').click();

  await page.getByLabel('CPF verificado').waitFor();
  await fillIn(page, { Senha: 'domino-de-domingo', 'Confirme a senha': 'domino-de-domingo' });
  await signUp();
  await typeCode(page, CODE.exec(app.service.inbox.read('+5571966665555')[0].text)![0]);
  await page.getByText('Joana Prado', { exact: true }).waitFor();
  expect(await page.evaluate(() => JSON.stringify(sessionStorage))).not.toContain('Joana');
});

test('the service may ask for a captcha, and do without the phone', async () => {
  const checked: string[] = [];
  const captchaService = await startStandIn((body) => {
    checked.push(new URLSearchParams(body).get('response') ?? '');
    return { success: true };
  });
  const former = { captcha: settings.captcha, progressive: settings.progressivePhoneVerification };
  settings.captcha = { siteKey: 'site', secret: 'segredo', verifyUrl: captchaService.url };
  settings.progressivePhoneVerification = true;
  try {
    const page = await app.visit();
    // In the place of the outside script, which would ask the player first.
    await page.route('https://challenges.cloudflare.com/**', (route) =>
      route.fulfill({ contentType: 'text/javascript', body: "setTimeout(() => onOk('passou'), 50);" }),
    );
    await fillSignUp(page, 'lia_m');
    await seeFreeNickname(page);
    expect(await page.getByPlaceholder('Número de telefone').count()).toBe(0);
    await send(page).click();
    await page.getByText('Conta criada! Confirme seu e-mail para jogar partidas grátis.').waitFor();
    expect(checked).toEqual(['passou']);
  } finally {
    settings.captcha = former.captcha;
    settings.progressivePhoneVerification = former.progressive;
    await captchaService.close();
  }
});
