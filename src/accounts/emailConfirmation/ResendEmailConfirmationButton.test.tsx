import { View } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { armEmailResendCooldown, emailResendRemainingSec } from './emailResendCooldown';
import { ResendEmailConfirmationButton } from './ResendEmailConfirmationButton';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const mockPost = api.post as jest.Mock;
const READY = 'Reenviar e-mail de confirmação';
const SENT = 'Enviamos um novo link para ana@exemplo.com.';

let now = Date.parse('2027-01-01T12:00:00Z');

beforeEach(() => {
  // The wait belongs to the whole app, so each test starts after that of the one before.
  now += 3_600_000;
  jest.useFakeTimers({ now });
  mockPost.mockReset();
  useAuthStore.setState({ user: { id: 'ana' } });
  useToastStore.setState({ toasts: [] });
});

const pressFirst = () => act(async () => fireEvent.press(screen.getAllByRole('button')[0]));

test('one wait and one note for all buttons, counted down to the end', async () => {
  mockPost.mockResolvedValue({ data: { retryAfterSec: 2 } });
  render(
    <View>
      <ResendEmailConfirmationButton email=" ana@exemplo.com " />
      <ResendEmailConfirmationButton email="ana@exemplo.com" look="link" />
    </View>,
  );
  await pressFirst();
  expect(screen.getAllByText(SENT)).toHaveLength(2);
  expect(screen.getAllByRole('button', { name: 'Reenviar em 2s', disabled: true })).toHaveLength(2);
  await pressFirst();
  expect(mockPost).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getAllByRole('button', { name: 'Reenviar em 1s' })).toHaveLength(2);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getAllByRole('button', { name: READY, disabled: false })).toHaveLength(2);
});

test('a refusal that names a wait starts it; any other failure only tells the player', async () => {
  render(<ResendEmailConfirmationButton email="ana@exemplo.com" />);
  mockPost.mockRejectedValueOnce({ response: { status: 500, data: {} } });
  await pressFirst();
  expect(useToastStore.getState().toasts[0].message).toBe('Não foi possível reenviar o e-mail agora.');
  expect(screen.getByRole('button', { name: READY, disabled: false })).toBeTruthy();
  mockPost.mockRejectedValueOnce({ response: { status: 429, data: {}, headers: { 'retry-after': '30' } } });
  await pressFirst();
  expect(screen.getByText('Aguarde para reenviar o e-mail de confirmação.')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Reenviar em 30s' })).toBeTruthy();
  expect(useToastStore.getState().toasts).toHaveLength(1);
});

test('the next player sees the wait, and never the e-mail of the one before', async () => {
  mockPost.mockResolvedValue({ data: {} });
  render(<ResendEmailConfirmationButton email="ana@exemplo.com" />);
  await pressFirst();
  expect(screen.getByText(SENT)).toBeTruthy();
  act(() => useAuthStore.setState({ user: null }));
  expect(screen.queryByText(SENT)).toBeNull();
  expect(emailResendRemainingSec()).toBe(60);
});

test('an answer that comes after the player has left says nothing', async () => {
  let answer: (reply: object) => void = () => undefined;
  mockPost.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  render(<ResendEmailConfirmationButton email="ana@exemplo.com" />);
  await pressFirst();
  act(() => useAuthStore.setState({ user: { id: 'bia' } }));
  await act(async () => answer({ data: {} }));
  expect(screen.queryByText(SENT)).toBeNull();
});

test('a running wait is never shortened', () => {
  armEmailResendCooldown(90);
  armEmailResendCooldown(10);
  expect(emailResendRemainingSec()).toBe(90);
});
