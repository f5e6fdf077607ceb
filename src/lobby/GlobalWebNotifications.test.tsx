import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { setActiveMatchGameId } from '../store/gameIdSignals';
import { useSettingsStore } from '../store/settings.store';
import { LEAVE_MS } from '../theme/motion/presenceTimes';
import { GlobalWebNotifications } from './GlobalWebNotifications.web';

jest.mock('../services/api', () => ({
  ...jest.requireActual('../services/api'),
  api: { get: jest.fn(), post: jest.fn(() => Promise.reject(new Error('Offline'))) },
}));

const { get, post } = jest.mocked(api);
const serverSays = (...announcements: object[]) =>
  get.mockResolvedValue({ data: { announcements } } as never);
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const shown = () => screen.queryByText(/^(Pausa|Festa)$/)?.props.children;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('whoever wants to be told reads it on every page, once, and never during a match', async () => {
  serverSays({ id: 'a', title: 'Pausa', cta_action: 'ENABLE_PUSH' }, { id: 'b', title: 'Festa' });
  await openScreen('Login', () => <GlobalWebNotifications playerId="ana" />);
  expect(get).not.toHaveBeenCalled();

  await act(async () => useSettingsStore.setState({ notificationsEnabled: true }));
  await pass(LEAVE_MS);
  expect(get.mock.calls[0]?.[0]).toBe('/notifications/inbox?expectedUserId=ana');
  expect(shown()).toBe('Pausa');
  expect(screen.queryByRole('checkbox')).toBeNull();

  fireEvent.press(screen.getByText('Entendido'));
  await pass(LEAVE_MS);
  expect(post).toHaveBeenCalledWith('/notifications/inbox/a/seen', { expectedUserId: 'ana' });
  expect(shown()).toBe('Festa');

  await act(async () => setActiveMatchGameId('game-1'));
  get.mockClear();
  await pass(60_000);
  expect(get).not.toHaveBeenCalled();
  expect(shown()).toBeUndefined();
  await act(async () => setActiveMatchGameId(null));
  await pass(LEAVE_MS);
  expect(shown()).toBe('Festa');

  serverSays();
  await pass(15_000 + LEAVE_MS);
  expect(shown()).toBeUndefined();
});
