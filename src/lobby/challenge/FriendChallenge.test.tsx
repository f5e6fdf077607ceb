import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { copyText } from '../../platform/clipboard';
import { openUrl } from '../../platform/openUrl';
import { shareText } from '../../platform/share';
import { api } from '../../services/api';
import { observeSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { FriendChallenge } from './FriendChallenge';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../services/socket', () => ({ observeSocket: jest.fn() }));
jest.mock('../../platform/clipboard', () => ({ copyText: jest.fn(async () => undefined) }));
jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn(async () => undefined) }));
jest.mock('../../platform/share', () => ({ shareText: jest.fn(async () => undefined) }));

const URL = 'https://app.pedravox.example/convite/abc';
const Home = () => <FriendChallenge isOffered />;
const stopListening = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(observeSocket).mockReturnValue(stopListening);
  jest.mocked(api.post).mockResolvedValue({ data: {} } as never);
});
afterEach(() => act(() => useAuthStore.setState({ user: null })));

/** The lobby of a player whose invite the server knows, or knows none. */
async function openHome(invite: object | null) {
  const challenge = invite && { token: 'abc', status: 'PENDING', isCreator: true, inviteUrl: URL, ...invite };
  jest.mocked(api.get).mockResolvedValue({ data: { challenge } } as never);
  useAuthStore.setState({ user: { id: 'ana', email_verified: true } as UserRecord });
  await openScreen('Main', Home);
  await act(() => jest.advanceTimersByTimeAsync(0));
}

const press = async (text: string) => {
  fireEvent.press(screen.queryByLabelText(text) ?? screen.getByText(text));
  // As long as it takes to aim at what has come up.
  await act(() => jest.advanceTimersByTimeAsync(400));
};

test.each([
  [0, '00:00'],
  [1, '00:01'],
  [59_001, '01:00'],
  [61_000, '01:01'],
  [3_600_000, '60:00'],
  [-5000, '00:00'],
])('%i ms are left: %s, and they run out', async (leftMs, text) => {
  await openHome({ expiresAt: new Date(Date.now() + leftMs).toISOString() });
  expect(screen.getByText(`Expira em ${text}`)).toBeTruthy();
  act(() => jest.advanceTimersByTime(Math.max(0, leftMs) + 500));
  expect(screen.getByText('Expira em 00:00')).toBeTruthy();
});

test('without a time of its end an invite shows what was left, and does not count', async () => {
  await openHome({ remainingMs: 90_000 });
  act(() => jest.advanceTimersByTime(5000));
  expect(screen.getByText('Expira em 01:30')).toBeTruthy();
});

test('the card of an open invite opens its dialog, which copies and cancels', async () => {
  await openHome({});
  await press('Aguardando seu amigo');
  await press('Copiar link');
  expect(copyText).toHaveBeenCalledWith(URL);
  expect(screen.getByLabelText('Copiado!')).toBeTruthy();
  act(() => jest.advanceTimersByTime(1600));
  expect(screen.getByLabelText('Copiar link')).toBeTruthy();
  await press('Continuar no lobby (convite ativo)');
  await press('Aguardando seu amigo');
  await press('Cancelar convite');
  expect(screen.getByText('Desafiar amigo')).toBeTruthy();
});

test('an address that is no web page is neither shown nor shared', async () => {
  await openHome({ inviteUrl: 'javascript:alert(1)' });
  await press('Aguardando seu amigo');
  for (const text of ['Copiar link', 'Compartilhar no WhatsApp', /javascript/])
    expect(screen.queryByText(text)).toBeNull();
});

test('the server is listened to only while there is something to hear', async () => {
  await openHome(null);
  expect(observeSocket).not.toHaveBeenCalled();
  await press('Desafiar amigo');
  expect(observeSocket).toHaveBeenCalledTimes(1);
  await press('Cancelar');
  expect(stopListening).toHaveBeenCalledTimes(1);
});

test.each([
  ['the share sheet', [], 0, 0],
  ['WhatsApp itself', [shareText], 1, 0],
  ['the clipboard', [shareText, openUrl], 1, 1],
])('the link goes out by %s', async (_, broken, opened, copied) => {
  for (const way of broken) jest.mocked(way).mockRejectedValueOnce(new Error('Missing'));
  await openHome({});
  await press('Aguardando seu amigo');
  await press('Compartilhar no WhatsApp');
  const [[message]] = jest.mocked(shareText).mock.calls;
  expect(message).toMatch(new RegExp(`: ${URL}$`));
  const address = `whatsapp://send?text=${encodeURIComponent(message)}`;
  expect(jest.mocked(openUrl).mock.calls).toEqual(Array(opened).fill([address]));
  expect(jest.mocked(copyText).mock.calls).toEqual(Array(copied).fill([URL]));
});
