import { act, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { openRoute } from '../../navigation/navigationRef';
import { setLobby } from '../lobby.store';
import { PlayGateDialogs } from './PlayGateDialogs';

test('the question for the stake does not follow the player to another screen', async () => {
  await openScreen('Main', PlayGateDialogs);
  const room = { id: '5', buyIn: 5, prize: 9, closedOnline: false };
  act(() => setLobby({ confirmation: { room, section: '1v1' } }));
  screen.getByText('Confirmar partida');
  await act(async () => openRoute('Register'));
  expect(screen.queryByText('Confirmar partida')).toBeNull();
});
