import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { tapTwice } from './finger';
import { button } from './playMatch';

const photo = sharp({ create: { width: 1600, height: 1000, channels: 3, background: '#DCE9DC' } })
  .jpeg()
  .toBuffer();

async function attach(page: Page, slot: string): Promise<void> {
  const picker = button(page, `Abrir galeria: ${slot}`);
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), picker.click()]);
  await chooser.setFiles({ name: 'foto.jpg', mimeType: 'image/jpeg', buffer: await photo });
  await button(page, `Remover a foto: ${slot}`).waitFor();
}

/** The wizard from its first step to the notice at the end. */
export async function sendDocuments(page: Page): Promise<void> {
  await page.getByRole('radio', { name: 'CNH (Habilitação)' }).click();
  // The second tap of a hasty finger is not for the next step.
  await tapTwice(button(page, 'Próximo'));
  await attach(page, 'Frente');
  await button(page, 'Próximo').click();
  await attach(page, 'Selfie');
  await button(page, 'Enviar').click();
  await page
    .getByRole('dialog', { name: 'Documentos enviados!' })
    .getByRole('button', { name: 'OK' })
    .click();
}
