import type { Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { runApp, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** The names of the controls that the tab key leads to, one after the other. */
async function tabThrough(page: Page, count: number): Promise<string[]> {
  const names: string[] = [];
  while (names.length < count) {
    await page.keyboard.press('Tab');
    const name = await page.evaluate(() => {
      const control = document.activeElement;
      return control?.getAttribute('aria-label') || control?.textContent;
    });
    names.push(name ?? '');
  }
  return names;
}

test('keys alone lead into the game, through its dialogs and out again', async () => {
  const page = await app.visit();
  const { keyboard } = page;
  expect(await tabThrough(page, 7)).toEqual([
    'Entrar',
    'Criar conta',
    'E-mail',
    'Senha',
    'Mostrar senha',
    'Esqueceu sua senha?',
    'Entrar',
  ]);

  await page.getByPlaceholder('E-mail').focus();
  await keyboard.type('renata@pedravox.example');
  await keyboard.press('Enter');
  await keyboard.type(settings.demoPassword);
  await keyboard.press('Enter');
  await page.getByText('R$ 64,25').waitFor();

  expect(await tabThrough(page, 2)).toEqual(['Menu', 'Solo 2P']);
  const menuButton = page.getByRole('button', { name: 'Menu', exact: true });
  await menuButton.press('Enter');
  const menu = page.getByRole('dialog', { name: 'Menu' });
  await menu.waitFor();
  expect(await tabThrough(page, 4)).toEqual(['Configurações', 'Sair', 'Fechar menu', 'Configurações']);

  await keyboard.press('Enter');
  const settingsDialog = page.getByRole('dialog', { name: 'Configurações' });
  await settingsDialog.waitFor();
  const sound = settingsDialog.getByRole('switch', { name: 'Som' });
  await sound.press('Space');
  expect(await sound.isChecked()).toBe(false);
  expect(await tabThrough(page, 7)).toEqual([
    'Mostrar efeitos de colocação',
    'Música',
    'Volume da música',
    'Ativar localização',
    'Fechar',
    'Fechar configurações',
    'Som',
  ]);
  await keyboard.press('Escape');
  await settingsDialog.waitFor({ state: 'detached' });

  // The focus is where the way to the dialog began.
  await keyboard.press('Enter');
  await menu.getByRole('menuitem', { name: 'Sair' }).press('Space');
  const farewell = page.getByRole('dialog', { name: 'Sair da conta?' });
  await farewell.waitFor();
  expect(await tabThrough(page, 3)).toEqual(['Sair', 'Cancelar', 'Fechar']);
  await keyboard.press('Escape');
  await farewell.waitFor({ state: 'detached' });
  await page.getByText('R$ 64,25').waitFor();
});
