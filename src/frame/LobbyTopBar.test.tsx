import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { useAuthStore } from '../store/auth.store';
import { LobbyTopBar } from './LobbyTopBar';

const mockGet = jest.fn();
const mockOpenRoute = jest.fn();
let mockHasShop = true;
let mockLevel: number | null = null;
let mockLeaveScreen = () => {};
jest.mock('../services/api', () => ({
  api: { get: (...args: unknown[]) => mockGet(...args) },
  apiUrl: (path: string) => path,
}));
jest.mock('../navigation/navigationRef', () => ({
  routeExists: () => mockHasShop,
  openRoute: (...args: unknown[]) => mockOpenRoute(...args),
}));
jest.mock('../theme/dialogs/useCloseOnLeave', () => ({
  useCloseOnLeave: (close: () => void) => (mockLeaveScreen = close),
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../store/usePlayerMatchStats', () => ({ usePlayerLevel: () => mockLevel }));

const renata = { id: 'r', name: 'Renata', level: 7, wallet: { real_balance: '10', bonus_balance: 2.5 } };
const coins = () => screen.queryByRole('button', { name: 'Moedas do Clube' });
const setWindowWidth = (width: number) =>
  act(() => {
    const window = { width, height: 740, scale: 2, fontScale: 1 };
    Dimensions.set({ window, screen: window });
  });

beforeEach(() => {
  mockHasShop = true;
  mockLevel = null;
  mockGet.mockResolvedValue({ data: { balance: 0, nameGlow: '#ff00aa' } });
  useAuthStore.setState({ accessToken: 'token' });
  setWindowWidth(400);
});

test('shows the player, the money and the coins', async () => {
  render(<LobbyTopBar user={renata} onProfile={jest.fn()} onWallet={jest.fn()} />);
  expect(screen.getByText('Nível 07')).toBeOnTheScreen();
  expect(screen.getByText('R$ 12,50')).toBeOnTheScreen();
  fireEvent.press(await screen.findByRole('button', { name: 'Moedas do Clube' }));
  expect(mockOpenRoute).toHaveBeenCalledWith('ShopCollection', { navContext: 'perfil' });
});

test('the level is that of the matches, once they are known', () => {
  mockLevel = 12;
  render(<LobbyTopBar user={renata} />);
  expect(screen.getByText('Nível 12')).toBeOnTheScreen();
});

test.each([
  [389, 'logout', true],
  [390, 'back', false],
  [391, 'back', true],
] as const)('%i wide with the way out "%s": coins %s', async (width, exitVariant, hasCoins) => {
  setWindowWidth(width);
  render(<LobbyTopBar user={renata} exitVariant={exitVariant} onExit={jest.fn()} />);
  await act(async () => {});
  expect(coins() !== null).toBe(hasCoins);
});

test('a build without the shop asks for no coins', async () => {
  mockHasShop = false;
  render(<LobbyTopBar user={renata} />);
  await act(async () => {});
  expect(mockGet).not.toHaveBeenCalled();
  expect(coins()).toBeNull();
});

test('a late answer for the former player is dropped', async () => {
  let answerFormer: (reply: unknown) => void = () => {};
  mockGet.mockReturnValueOnce(new Promise((resolve) => (answerFormer = resolve)));
  render(<LobbyTopBar user={renata} />);
  mockGet.mockResolvedValueOnce({ data: { balance: 5 } });
  act(() => useAuthStore.setState({ accessToken: 'next' }));
  await waitFor(() => expect(coins()).toHaveTextContent('5'));
  await act(async () => answerFormer({ data: { balance: 900 } }));
  expect(coins()).toHaveTextContent('5');
});

test('what leads nowhere is no button', () => {
  mockHasShop = false;
  render(<LobbyTopBar user={{ id: 'r' }} exitVariant="back" />);
  expect(screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel)).toEqual(['Menu']);
  expect(screen.getByLabelText('Carregando saldo')).toHaveTextContent('…');
  expect(screen.getByText('Nível —')).toBeOnTheScreen();
});

test('the menu leads on and closes', () => {
  mockHasShop = false;
  const openSettings = jest.fn();
  render(<LobbyTopBar user={renata} onSettings={openSettings} onExit={jest.fn()} />);
  fireEvent.press(screen.getByRole('button', { name: 'Menu' }));
  fireEvent.press(screen.getByRole('menuitem', { name: 'Configurações' }));
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Sair')).toBeNull();
});

test('the menu goes with its screen', () => {
  mockHasShop = false;
  render(<LobbyTopBar user={renata} onExit={jest.fn()} />);
  fireEvent.press(screen.getByRole('button', { name: 'Menu' }));
  act(() => mockLeaveScreen());
  expect(screen.queryByRole('menuitem', { name: 'Sair' })).toBeNull();
});
