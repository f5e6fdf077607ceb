import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { toast, useToastStore } from '../store/toast.store';
import { ToastContainer } from './ToastContainer';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };
const shown = () => screen.queryAllByRole('alert').map(({ children }) => children);
const messages = () => useToastStore.getState().toasts.map(({ message }) => message);

beforeEach(() => {
  jest.useFakeTimers();
  render(<ToastContainer />, {
    wrapper: ({ children }) => (
      <SafeAreaInsetsContext.Provider value={NO_INSETS}>{children}</SafeAreaInsetsContext.Provider>
    ),
  });
});
afterEach(() => {
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test('a toast goes once its closing has been seen, and the others stay', () => {
  act(() => {
    toast.error('Sala cheia.');
    toast.success('Convite enviado.');
  });
  fireEvent.press(screen.getAllByRole('button', { name: 'Fechar' })[0]);
  expect(messages()).toEqual(['Sala cheia.', 'Convite enviado.']);
  act(() => jest.advanceTimersByTime(500));
  expect(messages()).toEqual(['Convite enviado.']);
  expect(shown()).toHaveLength(1);
});
