import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openRoute } from '../navigation/navigationRef';
import { subscribeActiveGamePoll, type ActiveGame } from '../services/activeGamePoll';
import { useAuthStore } from '../store/auth.store';
import { sfx } from '../theme/sound/sfx';
import { ActiveGameResumeBanner } from './ActiveGameResumeBanner';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../navigation/navigationRef', () => ({
  currentRouteName: () => 'Wallet',
  routeExists: () => true,
  openRoute: jest.fn(),
}));
jest.mock('../services/api', () => ({ api: {} }));
jest.mock('../services/activeGamePoll', () => ({ subscribeActiveGamePoll: jest.fn(() => () => undefined) }));

const PLAYING: ActiveGame = { id: 'game-1', status: 'PLAYING' };
const hear = (game: ActiveGame | null) =>
  act(() => jest.mocked(subscribeActiveGamePoll).mock.calls[0][0]({ game }));

test('leads back to the table while the game runs', () => {
  useAuthStore.setState({ user: { id: 'player-1' } });
  render(<ActiveGameResumeBanner routeName="Wallet" />);
  expect(screen.toJSON()).toBeNull();

  hear(PLAYING);
  expect(screen.getByText('Você tem uma partida em andamento')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Voltar à mesa' }));
  expect(sfx.buttonClick).toHaveBeenCalledTimes(1);
  expect(openRoute).toHaveBeenCalledWith('Game', { gameId: 'game-1' });

  hear(null);
  expect(screen.toJSON()).toBeNull();
});

test('forgets the game of a player who has excluded themselves', () => {
  useAuthStore.setState({ user: { id: 'player-1' } });
  render(<ActiveGameResumeBanner routeName="Wallet" />);
  hear(PLAYING);
  act(() => useAuthStore.setState({ user: { id: 'player-1', self_exclusion_restricted: true } }));
  expect(screen.toJSON()).toBeNull();
});
