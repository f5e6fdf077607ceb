import { fireEvent, render, screen } from '@testing-library/react-native';
import { TileHandImage } from './TileHandImage';

test('a tile that does not fit is dimmed, but spoken and pressed like any other', () => {
  const select = jest.fn();
  render(
    <TileHandImage tile={[6, 4]} box={{ short: 28, long: 50 }} canPlay={false} isDimmed onPress={select} />,
  );
  const tile = screen.getByRole('button', { name: 'Peça 6 e 4, não pode ser jogada agora' });
  expect(tile).toHaveStyle({ opacity: 0.65 });
  fireEvent.press(tile);
  expect(select).toHaveBeenCalled();
});
