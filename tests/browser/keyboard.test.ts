import type { Locator, Page } from 'playwright-core';
import { settings } from '../../backend/settings';
import { hurryUntil, openTab, runApp, signIn, type RunningApp } from './openApp';
import { button, isAtTable, playableTile, TILE } from './playMatch';

const RENATA = 'renata@pedravox.example';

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

/** A dialog takes the keys once it has faded in. */
const hasFocus = (control: Locator) => control.and(control.page().locator(':focus')).waitFor();

const searchTitle = (page: Page) => page.getByRole('heading', { name: 'Procurando partida...' });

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
  await keyboard.type(RENATA);
  await keyboard.press('Enter');
  await keyboard.type(settings.demoPassword);
  await keyboard.press('Enter');
  await page.getByText('R$ 64,25').waitFor();

  await button(page, /^Moedas do Clube/).waitFor();
  expect(await tabThrough(page, 5)).toEqual([
    'Perfil de Renata, Nível 12',
    'Moedas do Clube',
    'Carteira',
    'Menu',
    'Solo 2P',
  ]);
  const menuButton = page.getByRole('button', { name: 'Menu', exact: true });
  await menuButton.press('Enter');
  const menu = page.getByRole('dialog', { name: 'Menu' });
  await hasFocus(menu.getByRole('menuitem', { name: 'Configurações' }));
  expect(await tabThrough(page, 3)).toEqual(['Sair', 'Fechar menu', 'Configurações']);

  await keyboard.press('Enter');
  const settingsDialog = page.getByRole('dialog', { name: 'Configurações' });
  await settingsDialog.waitFor();
  const sound = settingsDialog.getByRole('switch', { name: 'Som' });
  await sound.press('Space');
  expect(await sound.isChecked()).toBe(false);
  const limit = (period: string) =>
    ['', 'Salvar: ', 'Remover: '].map((action) => `${action}Seu limite ${period} pessoal (R$)`);
  expect(await tabThrough(page, 18)).toEqual([
    'Mostrar efeitos de colocação',
    'Música',
    'Volume da música',
    ...['diário', 'semanal', 'mensal'].flatMap(limit),
    'Termos de Uso',
    'Política de Privacidade',
    'Jogo Responsável',
    'Ativar localização',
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

test('a new screen takes the keys to its title, and the way back to the link that led there', async () => {
  const page = await app.visit();
  const link = page.getByRole('link', { name: 'Esqueceu sua senha?' });
  await link.press('Enter');
  await hasFocus(page.getByRole('heading', { name: 'Esqueceu a senha?' }));
  await page.goBack();
  await hasFocus(link);
});

test('a screen that waits for what it shows has a title for the keys from the start', async () => {
  const { page } = await app.visitAs('Nara');
  await page.route(/\/(cosmetics\/me|game\/leaderboard|game\/me\/(league|achievements))/, () => undefined);
  await button(page, 'Perfil').press('Enter');
  for (const [title, link] of [
    ['Loja do Clube', /^Loja e Coleção/],
    ['Ranking', /^Ranking, /],
    ['Como funcionam as ligas?', /^Como funcionam as ligas/],
    ['Conquistas', 'Ver todas as conquistas'],
  ] as const) {
    await button(page, link).press('Enter');
    await hasFocus(page.getByRole('heading', { name: title, exact: true }));
    await page.goBack();
  }
});

test('a second Enter confirms a match, and never closes what the first has opened', async () => {
  app.service.queue.sendHouse(false);
  const { page } = await app.visitAs('Ana');
  const { keyboard } = page;
  await page.getByRole('link', { name: 'Como jogar' }).press('Enter');
  const rules = page.getByRole('dialog', { name: 'Como jogar' });
  await hasFocus(rules.getByRole('heading', { name: 'Como jogar' }));
  expect(await rules.getByRole('button', { name: 'Fechar' }).count()).toBe(1);
  await keyboard.press('Enter');
  await keyboard.press('Escape');
  await rules.waitFor({ state: 'detached' });

  await page.getByRole('button', { name: 'Jogar: sala grátis' }).press('Enter');
  await hasFocus(page.getByRole('button', { name: 'Confirmar' }));
  await keyboard.press('Enter');
  await hasFocus(searchTitle(page));
  await page.getByRole('button', { name: 'Cancelar', exact: true }).press('Enter');
  await hasFocus(page.getByRole('button', { name: 'Jogar: sala grátis' }));
});

test('a button whose request runs keeps the focus', async () => {
  const page = await app.visit();
  await page.route('**/login', () => undefined);
  await signIn(page, RENATA);
  await hasFocus(page.getByRole('button', { name: 'Entrar', disabled: true }));
});

test('a search over a result takes the keys, and leaves them nothing behind it', async () => {
  const { page, playerId } = await app.visitAs('Bia', 5000);
  app.service.queue.sendHouse(false);
  app.service.accounts.change(playerId, {
    phoneVerified: true,
    cpfVerified: true,
    kycStatus: 'APPROVED',
  });
  const match = app.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    players: [playerId],
    fill: 'house',
  });
  await hurryUntil(page, () => isAtTable(page, 1));
  match.people().forEach(({ id }) => id !== playerId && match.leave(id));

  await button(page, 'Jogar novamente').press('Enter');
  await hasFocus(searchTitle(page));
  const reached = await tabThrough(page, 4);
  expect(reached).toContain('Cancelar busca');
  expect(reached).not.toContain('Voltar ao menu');
});

test('the keys stay in the consent through its steps', async () => {
  const context = await app.newVisitor();
  await context.clock.install();
  const page = await openTab(context);
  await signIn(page, RENATA);
  await hasFocus(page.getByRole('heading', { name: 'Verificação de Idade' }));
  expect(await tabThrough(page, 1)).toEqual(['Tenho 18 anos ou mais']);
  await page.keyboard.press('Enter');
  await hasFocus(page.getByRole('heading', { name: 'Termos de Uso' }));
});

test('keys reach what can be said at the table before the tiles, and lead back to the button', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  const { keyboard } = page;
  app.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [playerId], fill: 'house' });
  await hurryUntil(page, () => playableTile(page).isVisible());
  const reactions = button(page, 'Reações rápidas');
  const rivalHonors = await page.getByRole('button', { name: /º lugar (semanal|mensal)/ }).count();
  await button(page, 'Configurações').focus();
  expect((await tabThrough(page, rivalHonors + 2)).slice(rivalHonors)).toEqual([
    'Reações rápidas',
    expect.stringMatching(TILE),
  ]);

  await keyboard.press('Shift+Tab');
  await keyboard.press('Enter');
  await hasFocus(button(page, 'Boa sorte!'));
  await keyboard.press('Escape');
  await hasFocus(reactions);
  await keyboard.press('Enter');
  await keyboard.press('ArrowDown');
  await keyboard.press('ArrowRight');
  await keyboard.press('Enter');
  await hasFocus(reactions);
  expect(await page.getByText('💩', { exact: true }).count()).toBe(1);
});
