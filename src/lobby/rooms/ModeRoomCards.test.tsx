import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Text } from '../../theme/Text';
import { accentForLobbySection } from '../model/roomPaint';
import { ModeRoomCards } from './ModeRoomCards';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

type Props = ComponentProps<typeof ModeRoomCards>;

const area: Props = {
  accent: accentForLobbySection('1v1'),
  locked: false,
  state: 'ok',
  rooms: [{ id: 'free', buyIn: null, prize: 0, closedOnline: false }],
  onRetry: jest.fn(),
  renderRoom: ({ id }) => <Text key={id}>Mesa</Text>,
};

test.each<[Partial<Props>, RegExp]>([
  [{}, /^Mesa$/],
  [{ rooms: [] }, /^Nenhuma mesa/],
  [{ state: 'pending' }, /^Carregando mesas/],
  [{ locked: true }, /^Atualização em andamento/],
  [{ locked: true, state: 'error' }, /^Atualização em andamento/],
])('with %p shows %p alone', (props, text) => {
  render(<ModeRoomCards {...area} {...props} />);
  expect(screen.getAllByText(/./)).toHaveLength(1);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('rooms that did not come may be asked for again', () => {
  render(<ModeRoomCards {...area} state="error" />);
  expect(screen.queryByText('Mesa')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Tentar novamente' }));
  expect(area.onRetry).toHaveBeenCalledTimes(1);
});
