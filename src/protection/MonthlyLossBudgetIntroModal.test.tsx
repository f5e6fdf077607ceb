import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../services/api';
import { useToastStore } from '../store/toast.store';
import { MonthlyLossBudgetIntroModal } from './MonthlyLossBudgetIntroModal';

jest.mock('../services/api', () => ({
  api: { get: jest.fn(), post: jest.fn(async () => ({ data: {} })) },
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const post = jest.mocked(api.post);
const onClose = jest.fn();
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const field = () => screen.getByPlaceholderText('Valor em R$');
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

beforeEach(() => {
  jest.useFakeTimers();
  render(<MonthlyLossBudgetIntroModal visible onClose={onClose} />);
});

test('sends the amount once it is confirmed, and again after a failure', async () => {
  fireEvent.changeText(field(), 'muito');
  await press('Definir orçamento');
  expect(lastToast()).toBe('Informe um valor em reais.');

  fireEvent.changeText(field(), '1.500');
  await press('Definir orçamento');
  await press('Cancelar');
  expect(field().props.value).toBe('1.500');
  expect(post).not.toHaveBeenCalled();

  await press('Definir orçamento');
  post.mockRejectedValueOnce({ response: { status: 409, data: { error: 'Agora não dá.' } } });
  await press('Confirmar');
  expect(lastToast()).toBe('Agora não dá.');
  expect(onClose).not.toHaveBeenCalled();

  await press('Confirmar');
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { action: 'set', limitBRL: 1500 },
    { action: 'set', limitBRL: 1500 },
  ]);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('stays until the server knows that the player skips it', async () => {
  post.mockRejectedValueOnce(new Error('offline'));
  jest.mocked(api.get).mockResolvedValueOnce({ data: { shouldShow: true } } as never);
  await press('Pular');
  expect(onClose).not.toHaveBeenCalled();
  await press('Pular');
  expect(post.mock.lastCall?.[1]).toEqual({ action: 'skip' });
  expect(onClose).toHaveBeenCalledTimes(1);
});
