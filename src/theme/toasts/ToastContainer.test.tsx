import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { toast, useToastStore } from '../../store/toast.store';
import { BlurModal } from '../dialogs/BlurModal';
import { ToastContainer } from './ToastContainer';

jest.mock('../sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const layers = (isDialogOpen: boolean) => (
  <>
    <ToastContainer />
    <BlurModal visible={isDialogOpen} />
  </>
);
const announced = () => screen.queryAllByRole('alert').map(({ children }) => children);
const messages = () => useToastStore.getState().toasts.map(({ message }) => message);

beforeEach(() => {
  jest.useFakeTimers();
  render(layers(false));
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
  expect(announced()).toHaveLength(1);
});

test('an open dialog takes the toasts over, and only news are read aloud', () => {
  act(() => toast.error('Sala cheia.'));
  expect(announced()).toEqual([['Sala cheia.']]);

  screen.rerender(layers(true));
  act(() => toast.warning('Escolha ao menos uma mesa.'));
  expect(screen.getAllByText('Sala cheia.')).toHaveLength(1);
  expect(announced()).toEqual([['Escolha ao menos uma mesa.']]);

  screen.rerender(layers(false));
  expect(screen.getAllByText('Escolha ao menos uma mesa.')).toHaveLength(1);
  expect(announced()).toEqual([]);
});
