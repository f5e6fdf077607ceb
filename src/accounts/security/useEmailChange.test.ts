import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { useEmailChange } from './useEmailChange';

jest.mock('../../services/api', () => ({ api: { put: jest.fn() } }));
const mockPut = api.put as jest.Mock;
const openPanel = jest.fn();
const ANA = { id: 'ana', email: 'ana@jogo.example' };

const open = () =>
  renderHook(() => useEmailChange({ user: useAuthStore((state) => state.user), openPanel })).result;
const save = (panel: ReturnType<typeof open>) => act(async () => panel.current.submit());
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

beforeEach(() => {
  jest.useFakeTimers();
  mockPut.mockReset();
  useToastStore.setState({ toasts: [] });
  useAuthStore.setState({ user: ANA, refreshUser: async () => true });
});

test.each(['ana@jogo', 'ana b@jogo.example', ''])('%j is refused on the device', async (email) => {
  const panel = open();
  act(() => panel.current.field('email').onChangeText(email));
  await save(panel);
  expect(lastToast()).toBe('Informe um e-mail válido');
  expect(mockPut).not.toHaveBeenCalled();
});

test.each([
  ['123', '12345', {}],
  ['1234', '123456', { currentOtp: '1234', pin: '123456' }],
])('a code of %s and a PIN of %s prove %j', async (code, pin, proof) => {
  mockPut.mockResolvedValue({ data: { ...ANA, pending_email: 'nova@jogo.example' } });
  const panel = open();
  act(() => panel.current.field('email').onChangeText(' Nova@Jogo.example '));
  act(() => panel.current.field('phoneCode').onChangeText(code));
  act(() => panel.current.field('pin').onChangeText(pin));
  await save(panel);
  expect(mockPut.mock.calls).toEqual([['/auth/profile', { email: 'nova@jogo.example', ...proof }]]);
  expect(useAuthStore.getState().user?.pending_email).toBe('nova@jogo.example');
  expect(panel.current.values).toMatchObject({ pin: '', phoneCode: '' });
  expect(openPanel).toHaveBeenCalledWith('hub');
});

test('a refusal is told in the words of the server and keeps what was typed', async () => {
  mockPut.mockRejectedValue({ response: { data: { error: 'PIN de saque incorreto.' } } });
  const panel = open();
  act(() => panel.current.field('email').onChangeText('nova@jogo.example'));
  await save(panel);
  expect(lastToast()).toBe('PIN de saque incorreto.');
  expect(panel.current.values.email).toBe('nova@jogo.example');
  expect(openPanel).not.toHaveBeenCalled();
});

test('the field follows the address of the account', () => {
  const panel = open();
  act(() => panel.current.field('email').onChangeText('nova@'));
  act(() => useAuthStore.setState({ user: { ...ANA, email: 'outra@jogo.example' } }));
  expect(panel.current.values.email).toBe('outra@jogo.example');
});
