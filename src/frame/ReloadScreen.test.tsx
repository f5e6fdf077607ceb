import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { reloadApp } from '../platform/scriptUpdates';
import { ReloadScreen } from './ReloadScreen';

jest.mock('../platform/scriptUpdates', () => ({ reloadApp: jest.fn() }));

const press = () => fireEvent.press(screen.getByRole('button'));
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  render(<ReloadScreen />);
});

test('two quick presses reload once', async () => {
  jest.mocked(reloadApp).mockResolvedValue();
  // Both arrive before the button is drawn anew.
  act(() => {
    const { onClick } = screen.getByRole('button').props;
    onClick({ stopPropagation: () => undefined });
    onClick({ stopPropagation: () => undefined });
  });
  await pass(200);
  expect(reloadApp).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('button', { name: 'Recarregando…', disabled: true })).toBeTruthy();
});

test('a reload that fails can be tried again', async () => {
  jest.mocked(reloadApp).mockRejectedValue(new Error('no script'));
  press();
  await pass(200);
  expect(screen.getByText('Feche o Pedravox e abra o aplicativo novamente.')).toBeTruthy();
  press();
  await pass(200);
  expect(reloadApp).toHaveBeenCalledTimes(2);
  expect(screen.getByRole('button', { name: 'Recarregar', disabled: false })).toBeTruthy();
});
