import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { useAuthStore } from '../store/auth.store';
import { useBottomNavStore } from './bottomNav.store';
import { LobbyPage } from './LobbyPage';

jest.mock('../services/api', () => ({ api: { get: async () => ({ data: {} }) } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const Page = () => (
  <LobbyPage back="LeagueGuide" style={null}>
    {null}
  </LobbyPage>
);
const wallet = () => screen.queryByRole('button', { name: /^Carteira/ });

beforeEach(() => useAuthStore.setState({ user: { id: 'renata', wallet: { real_balance: 10 } } }));

test('a page opened by its address belongs to the tab that is named there, and knows its way back', async () => {
  await openScreen('Achievements', Page, { params: { navContext: 'perfil' } });
  expect(useBottomNavStore.getState().contextTab).toBe('perfil');
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Voltar' })));
  expect(openRoutes()).toEqual(['LeagueGuide']);
});

test('the balance leads to the wallet from every page but the wallet itself', async () => {
  await openScreen('Achievements', Page);
  expect(wallet()).toBeOnTheScreen();
  screen.unmount();
  await openScreen('Wallet', Page);
  expect(wallet()).toBeNull();
});

test('who is excluded is locked in nowhere: the menu leads to help, to the account and out', async () => {
  const logout = jest.fn(async () => undefined);
  useAuthStore.setState({ user: { id: 'renata', self_exclusion_restricted: true }, logout });
  await openScreen('Wallet', Page);
  expect(screen.queryByRole('button', { name: 'Voltar' })).toBeNull();
  expect(screen.queryByRole('button', { name: /^Perfil/ })).toBeNull();
  const press = (role: 'button' | 'menuitem', name: string) =>
    act(async () => fireEvent.press(screen.getByRole(role, { name })));
  await press('button', 'Menu');
  expect(screen.getAllByRole('menuitem').map(({ props }) => props.accessibilityLabel)).toEqual([
    'Configurações',
    'Jogo Responsável',
    'Conta e segurança',
    'Sair',
  ]);
  await press('menuitem', 'Sair');
  await press('button', 'Sair');
  expect(logout).toHaveBeenCalled();
});
