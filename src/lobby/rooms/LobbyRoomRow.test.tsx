import { fireEvent, render, screen } from '@testing-library/react-native';
import { LobbyRoomRow } from './LobbyRoomRow';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const room = { id: 'r5', buyIn: 5, prize: 0, closedOnline: false };
const row = { room, section: '1v1', searchingCount: null, joining: false, blockedReason: null } as const;

test('a press joins the room, unless something keeps the player out', () => {
  const onJoin = jest.fn();
  render(<LobbyRoomRow {...row} onJoin={onJoin} />);
  fireEvent.press(screen.getByRole('button', { name: /^Jogar/ }));
  expect(onJoin).toHaveBeenCalledWith(room);

  screen.rerender(<LobbyRoomRow {...row} onJoin={onJoin} blockedReason="Você está em pausa." />);
  fireEvent.press(screen.getByRole('button', { name: /^Indisponível/ }));
  expect(onJoin).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Você está em pausa.')).toBeOnTheScreen();
});

test('a paid room may have no prize', () => {
  render(<LobbyRoomRow {...row} onJoin={jest.fn()} />);
  expect(screen.getByText('R$\u00a05,00')).toBeOnTheScreen();
  expect(screen.getByText('Sem prêmio')).toBeOnTheScreen();
});
