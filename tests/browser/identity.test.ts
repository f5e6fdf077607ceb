import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { INBOX_PATH } from '../../backend/inboxPage/inboxPage';
import { sentCode } from '../../backend/testing/sentCode';
import { APP_URL } from '../helpers/chromium';
import { sendDocuments } from './identityForm';
import { fillIn, hurryUntil, passSplash, runApp, type RunningApp } from './openApp';
import { button, shown } from './playMatch';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

const title = (page: Page, name: string) => shown(page.getByRole('heading', { name }));

/** Players without a known identity are led to its check. */
const wantPaidTable = (page: Page) => button(page, 'Jogar: entrada R$ 2,00').click();

async function verifyPhone(page: Page, phone: string): Promise<void> {
  await fillIn(page, { '(11) 99999-9999': phone });
  await button(page, 'Enviar código SMS').click();
  await shown(page.getByText('Código enviado por SMS')).waitFor();
  await page.getByLabel('Código SMS (6 dígitos)').fill(sentCode(app.backend, `+55${phone}`));
  await button(page, 'Confirmar código').click();
}

test('from a paid table over a refusal and its correction to a known player', async () => {
  const { page, playerId } = await app.visitAs('Bia', 2000);
  await wantPaidTable(page);
  await fillIn(page, { '000.000.000-00': exampleCpf() });
  await button(page, 'Verificar CPF e continuar').click();
  await sendDocuments(page);

  await wantPaidTable(page);
  await title(page, 'Em revisão').waitFor();
  await button(page, 'Voltar').click();
  app.service.identity.reject(playerId, 'O nome não é o do documento.');
  await wantPaidTable(page);
  await shown(page.getByText('O nome não é o do documento.')).waitFor();
  await button(page, 'Enviar novamente').click();
  await page.getByRole('radio', { name: 'RG' }).click();
  await button(page, 'Próximo').click();
  // The next day the new documents are still begun, and the name still wrong.
  await page.reload();
  await passSplash(page);
  await shown(page.getByText('Corrija o motivo anterior:')).waitFor();
  await button(page, 'Corrigir nome e CPF').click();
  await fillIn(page, { 'Nome completo': 'Beatriz Souza', '000.000.000-00': exampleCpf() });
  await button(page, 'Salvar').click();
  await shown(page.getByText('Nome e CPF atualizados')).waitFor();
  await page.getByRole('button', { name: 'Voltar' }).filter({ visible: true }).last().click();
  await sendDocuments(page);

  await wantPaidTable(page);
  await title(page, 'Em revisão').waitFor();
  app.service.identity.approve(playerId);
  await hurryUntil(page, () => title(page, 'Verifique seu celular').isVisible());
  await verifyPhone(page, '71955553333');
  await title(page, 'Identidade verificada').waitFor();
  await button(page, 'Criar PIN de saque').click();
  await button(page, 'Salvar PIN').waitFor();
});

test("over the partner's page, whose link leads back to what came of it", async () => {
  const house = { method: 'POST', body: new URLSearchParams({ partner: 'on' }) };
  await fetch(`${app.backend.url}${INBOX_PATH}`, house);
  const { page } = await app.visitAs('Caio', 2000, { cpf: exampleCpf(), cpfVerified: true });
  await wantPaidTable(page);

  const check = async (from: Page, verdict: string) => {
    await from.getByRole('checkbox').click();
    const [partner] = await Promise.all([from.waitForEvent('popup'), button(from, 'Continuar').click()]);
    await partner.waitForURL(`${app.backend.url}/**`);
    // The service names its own port, where the app has no session.
    await partner.goto(partner.url().replace(app.backend.url, APP_URL));
    await button(partner, verdict).click();
    await partner.getByRole('link', { name: 'Voltar ao Pedravox' }).click();
    await passSplash(partner);
    return partner;
  };
  const back = await check(page, 'Selfie diferente do documento');
  await title(back, 'Documentos rejeitados').waitFor();
  // A reload would fetch the same result again.
  await back.waitForURL(({ search }) => !search);
  await button(back, 'Enviar novamente').click();
  const again = await check(back, 'Tudo certo');
  await verifyPhone(again, '71955552222');
  await title(again, 'Identidade verificada').waitFor();
});
