import type { Page } from 'playwright-core';
import { fillIn } from './openApp';
import { button, shown } from './playMatch';

/** As it stands in a text message. */
export const CODE = /\d{6}/;

export async function fillSignUp(page: Page, nickname: string, phone?: string): Promise<void> {
  await page.getByRole('tab', { name: 'Criar conta' }).click();
  await fillIn(page, {
    'Nome completo': 'Joana Prado',
    'Apelido no jogo': nickname,
    ...(phone && { 'Número de telefone': phone }),
    'E-mail': `${nickname}@jogo.example`,
    'Confirme seu e-mail': `${nickname}@jogo.example`,
    'Data de nascimento (DD/MM/AAAA)': '14/08/1991',
    Senha: 'domino-de-domingo',
    'Confirme a senha': 'domino-de-domingo',
  });
  await page.getByRole('button', { name: 'Selecione seu estado' }).click();
  await page.getByText('BA — Bahia').click();
}

/** The form waits for this answer, and so must whoever sends it. */
export async function seeFreeNickname(page: Page): Promise<void> {
  await page.clock.runFor(500);
  await page.getByLabel('Apelido livre').waitFor();
}

export const send = (page: Page) => page.getByRole('button', { name: 'Criar conta' });

export async function typeCode(page: Page, code: string): Promise<void> {
  await shown(page.getByLabel('Dígito 1 de 6')).fill(code);
  await button(page, 'Verificar').click();
}
