import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { assignSocket, type AppSocket } from '../../services/realtime/socketState';
import { CachedImage } from './CachedImage';

const onError = jest.fn();
const image = (uri: string) => (
  <CachedImage
    source={{ uri }}
    accessibilityLabel="Foto"
    fallback={<Text>sem foto</Text>}
    onError={onError}
  />
);
const fail = () => fireEvent(screen.getByLabelText('Foto'), 'error', { nativeEvent: { error: '404' } });

test('a picture that fails gives way to the fallback until another one comes', () => {
  const { rerender } = render(image('https://cdn.example/a.png'));
  fail();
  expect(screen.getByText('sem foto')).toBeOnTheScreen();
  expect(onError).toHaveBeenCalledTimes(1);

  rerender(image('https://cdn.example/b.png'));
  expect(screen.getByLabelText('Foto')).toBeOnTheScreen();
});

test('a picture that failed while the line was gone comes back with it', () => {
  const socket = new FakeSocket();
  assignSocket(socket as unknown as AppSocket);
  render(image('https://cdn.example/a.png'));
  fail();
  expect(screen.queryByLabelText('Foto')).toBeNull();
  act(() => socket.open());
  expect(screen.getByLabelText('Foto')).toBeOnTheScreen();
  expect(socket.listenerCount('connect')).toBe(0);
});
