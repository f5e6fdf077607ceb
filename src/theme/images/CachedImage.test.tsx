import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { CachedImage } from './CachedImage';

test('a picture that fails gives way to the fallback until another one comes', () => {
  const onError = jest.fn();
  const image = (uri: string) => (
    <CachedImage
      source={{ uri }}
      accessibilityLabel="Foto"
      fallback={<Text>sem foto</Text>}
      onError={onError}
    />
  );
  const { rerender } = render(image('https://cdn.example/a.png'));
  fireEvent(screen.getByLabelText('Foto'), 'error', { nativeEvent: { error: '404' } });
  expect(screen.getByText('sem foto')).toBeOnTheScreen();
  expect(onError).toHaveBeenCalledTimes(1);

  rerender(image('https://cdn.example/b.png'));
  expect(screen.getByLabelText('Foto')).toBeOnTheScreen();
});
