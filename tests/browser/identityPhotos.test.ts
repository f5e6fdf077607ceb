import type { Page } from 'playwright-core';
import { exampleCpf } from '../../backend/accounts/exampleCpf';
import { settings } from '../../backend/settings';
import { passSplash, runApp, type RunningApp } from './openApp';
import { heldUpright, keepSentForm, readSentForm, takePicture, type PictureFile } from './phonePhotos';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** Stands before the choice of a document. */
async function openWizard(name: string) {
  const visit = await app.visitAs(name);
  const { page, playerId } = visit;
  app.service.accounts.change(playerId, { cpf: exampleCpf(), cpfVerified: true });
  await page.addInitScript(keepSentForm);
  await page.goto('/identidade');
  await passSplash(page);
  return visit;
}

async function pick(page: Page, button: string, file: PictureFile): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(file);
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const seePhoto = (page: Page, of: string) =>
  page.getByRole('button', { name: `Remover a foto: ${of}` }).waitFor();

const HEIC: PictureFile = {
  name: 'IMG_0001.HEIC',
  mimeType: 'image/heic',
  buffer: Buffer.from('\0\0\0\x18ftypheic\0\0\0\0mif1heic'),
};

test('photos as phones make them arrive upright, together and small enough', async () => {
  const { page, playerId } = await openWizard('Iara');
  const photo = await takePicture(page, 'IMG_1.jpg', { width: 4000, height: 3000 });
  const drawing = await takePicture(page, 'tela.png', { width: 1080, height: 2340, mimeType: 'image/png' });
  expect(photo.buffer.length).toBeGreaterThan(settings.largestDocumentsBytes);

  await page.getByRole('radio', { name: 'RG' }).click();
  await press(page, 'Próximo');
  await pick(page, 'Abrir galeria: Frente', heldUpright(photo));
  await seePhoto(page, 'Frente');
  await pick(page, 'Tirar foto: Verso (opcional)', HEIC);
  await page.getByText('Foto anexada').waitFor();
  await pick(page, 'Adicionar foto: Foto do CPF (opcional)', drawing);
  await seePhoto(page, 'Foto do CPF (opcional)');
  await press(page, 'Próximo');
  await pick(page, 'Tirar selfie: Selfie', photo);
  await seePhoto(page, 'Selfie');
  const line = app.service.line(playerId);
  line.delay(60_000);
  await press(page, 'Enviar');
  await page.getByText('Enviando seus documentos...').waitFor();
  line.delay(0);
  await page.getByRole('dialog', { name: 'Documentos enviados!' }).waitFor();

  const [type, ...files] = await readSentForm(page);
  expect(type).toEqual({ name: 'document_type', text: 'RG' });
  expect(files).toMatchObject([
    { name: 'front', file: { name: 'front.jpg', type: 'image/jpeg', redTop: true } },
    { name: 'back', file: { name: 'back.heic', type: 'image/heic', bytes: HEIC.buffer.length } },
    { name: 'cpf_document', file: { type: 'image/jpeg', width: 1080, height: 2340 } },
    { name: 'selfie', file: { type: 'image/jpeg', redTop: false } },
  ]);
  const [{ width = 0, height = 0 } = {}] = files.map(({ file }) => file);
  expect(width / height).toBeCloseTo(3 / 4, 2);
  expect(height).toBeGreaterThanOrEqual(2000);
  const sum = files.reduce((bytes, { file }) => bytes + (file?.bytes ?? 0), 0);
  expect(sum).toBeLessThanOrEqual(settings.largestDocumentsBytes);
  expect(await page.evaluate(() => localStorage.getItem('kyc_document_draft_v1'))).toBeNull();
});

test('what is no photo is refused in words, and a photo outlives a lost line', async () => {
  const { page } = await openWizard('Jonas');
  const photo = await takePicture(page, 'IMG_1.jpg', { width: 1200, height: 900 });
  await page.getByRole('radio', { name: 'CNH' }).click();
  await press(page, 'Próximo');
  const refused: [string, PictureFile][] = [
    ['Escolha outra imagem.', { ...photo, buffer: Buffer.from('a text') }],
    ['Escolha outra imagem.', { ...photo, buffer: photo.buffer.subarray(0, 300) }],
    [
      'Escolha uma imagem JPEG, PNG ou HEIC.',
      { ...photo, name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') },
    ],
  ];
  for (const [words, file] of refused) {
    await pick(page, 'Abrir galeria: Frente', file);
    const refusal = page.getByRole('dialog', { name: 'Foto não aceita' });
    await refusal.getByText(words).waitFor();
    await refusal.getByRole('button', { name: 'OK' }).click();
    await refusal.waitFor({ state: 'hidden' });
  }

  await pick(page, 'Abrir galeria: Frente', photo);
  await seePhoto(page, 'Frente');
  await press(page, 'Próximo');
  await pick(page, 'Abrir galeria: Selfie', photo);
  await seePhoto(page, 'Selfie');
  await page.route('**/kyc/documents', (route) => route.abort());
  await press(page, 'Enviar');
  await page.getByText('Sem conexão. Verifique a internet e tente novamente.').first().waitFor();
  await page.unroute('**/kyc/documents');
  await press(page, 'Enviar');
  await page.getByRole('dialog', { name: 'Documentos enviados!' }).waitFor();
  expect((await readSentForm(page)).map(({ name }) => name)).toEqual(['document_type', 'front', 'selfie']);
});
