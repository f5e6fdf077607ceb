import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import type { UserRecord } from '../store/userRecord';
import { accountChanged } from './activationOutcome';
import { isPushActive, registerPush, turnOffPush } from './devicePush';
import { NotificationSettings } from './NotificationSettings';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('./devicePush', () => ({
  isPushActive: jest.fn(),
  registerPush: jest.fn(),
  turnOffPush: jest.fn(),
}));

let isRegistered: boolean;

beforeEach(() => {
  isRegistered = false;
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  jest.mocked(isPushActive).mockImplementation(async () => isRegistered);
  jest.mocked(registerPush).mockImplementation(async () => void (isRegistered = true));
  jest.mocked(turnOffPush).mockImplementation(async () => void (isRegistered = false));
  useAuthStore.setState({ user: { id: 'ana' } as UserRecord });
  useSettingsStore.setState({ notificationsEnabled: false });
});

const toggle = () => screen.getByRole('switch', { name: 'Notificações' });
const press = async (button = toggle()) => act(async () => void fireEvent.press(button));

async function open() {
  render(<NotificationSettings rowStyle={null} labelStyle={null} />);
  await act(async () => undefined);
}

test('the switch follows what the device and the server say', async () => {
  await open();
  expect(toggle()).not.toBeChecked();
  await press();
  expect(toggle()).toBeChecked();
  expect(screen.queryByRole('alert')).toBeNull();
  await press();
  expect(toggle()).not.toBeChecked();
  expect(useSettingsStore.getState().notificationsEnabled).toBe(false);

  jest.mocked(registerPush).mockRejectedValue(accountChanged());
  await press();
  expect(toggle()).not.toBeChecked();
  expect(screen.getByRole('alert')).toHaveTextContent(/Código: BACKEND_REGISTRATION_FAILED$/);
});

test('a permission that was taken away in the system shows as off, whatever the setting says', async () => {
  useSettingsStore.setState({ notificationsEnabled: true });
  await open();
  expect(toggle()).not.toBeChecked();
});

test.each<[string, () => Promise<unknown>, string]>([
  ['has words of its own', async () => ({ data: { message: 'Chega já.' } }), 'Chega já.'],
  ['has none', async () => ({ data: {} }), 'Notificação enviada. Verifique seu aparelho.'],
  [
    'refuses',
    async () => Promise.reject({ response: { data: { error: 'Espere um pouco.' } } }),
    'Espere um pouco.',
  ],
  [
    'is gone',
    async () => Promise.reject(new Error('Network Error')),
    'Não foi possível enviar a notificação de teste.',
  ],
])('a test tells what the server answers when it %s', async (_, answer, text) => {
  jest.mocked(api.post).mockImplementation(answer as never);
  await open();
  await press(screen.getByRole('button', { name: 'Testar notificações' }));
  expect(screen.getByRole('alert')).toHaveTextContent('Ative as notificações antes de testar.');
  expect(api.post).not.toHaveBeenCalled();
  await press();
  await press(screen.getByRole('button', { name: 'Testar notificações' }));
  expect(screen.getByRole('alert')).toHaveTextContent(text);
});
