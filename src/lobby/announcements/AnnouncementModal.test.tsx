import { act, fireEvent, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { openScreen } from '../../../tests/helpers/openScreen';
import { navigationRef } from '../../navigation/navigationRef';
import { requestAppNotificationActivation } from '../../notifications/appNotifications';
import { invitesToPush } from '../../notifications/devicePush';
import { subscribeAppState } from '../../platform/appState';
import { getItem } from '../../platform/storage';
import { api } from '../../services/api';
import { useGameStore, type MatchProposal } from '../../store/game.store';
import { setActiveMatchGameId } from '../../store/gameIdSignals';
import { LEAVE_MS } from '../../theme/motion/presenceTimes';
import { AnnouncementModal } from './AnnouncementModal';

const mockSocket = new FakeSocket();
jest.mock('../../services/socket', () => ({
  observeSocket: (attach: (socket: unknown) => () => void) => attach(mockSocket),
}));
jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn(), post: jest.fn(() => Promise.reject(new Error('Offline'))) },
}));
jest.mock('../../notifications/devicePush', () => ({ invitesToPush: jest.fn() }));
jest.mock('../../notifications/appNotifications', () => ({ requestAppNotificationActivation: jest.fn() }));
jest.mock('../../platform/appState', () => ({ subscribeAppState: jest.fn(() => () => undefined) }));

const { get, post } = jest.mocked(api);
const serverSays = (...announcements: object[]) =>
  get.mockResolvedValue({ data: { announcements } } as never);
const hear = (event: string) => act(async () => void mockSocket.emit(event));
const press = (name: string) => act(async () => void fireEvent.press(screen.getByText(name)));
const comeToFront = () => act(async () => jest.mocked(subscribeAppState).mock.lastCall?.[0]('active'));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows one after another, and what the player has seen enough of never again', async () => {
  serverSays({ id: 'a/1', title: 'Festa' }, { id: 'b', body: 'Pausa', show_dismiss_forever: false });
  await openScreen('Main', AnnouncementModal);
  expect(screen.queryByText('Pausa')).toBeNull();
  expect(post.mock.calls).toEqual([['/game/announcements/a%2F1/seen', undefined]]);

  await press('Não mostrar novamente');
  await press('Entendido');
  expect(post).toHaveBeenCalledWith('/game/announcements/a%2F1/seen', { dismissForever: true });
  expect(await getItem('announcements_hidden_forever')).toBe('["a/1"]');

  expect(screen.getByText('Pausa')).toBeOnTheScreen();
  expect(screen.queryByRole('checkbox')).toBeNull();
  await act(async () => void fireEvent.press(screen.getByLabelText('Fechar aviso')));
  expect(screen.queryByText('Entendido')).toBeNull();
  expect(post).toHaveBeenCalledTimes(3);

  screen.unmount();
  await openScreen('Main', AnnouncementModal);
  expect(screen.getByText('Pausa')).toBeOnTheScreen();
  expect(post).toHaveBeenCalledTimes(3);
});

test.each([
  ['somebody whom none can reach', true, 'Ative as notificações'],
  ['anybody else', false, 'Festa'],
])('an invitation to turn notifications on, for %s', async (_, isInvited, first) => {
  jest.mocked(invitesToPush).mockResolvedValue(isInvited);
  serverSays(
    { id: `push-${isInvited}`, title: 'Ative as notificações', cta_action: 'ENABLE_PUSH' },
    { id: `festa-${isInvited}`, title: 'Festa' },
  );
  await openScreen('Main', AnnouncementModal);
  expect(screen.getByText(first)).toBeOnTheScreen();
});

test('an invitation turns notifications on, or says why it cannot', async () => {
  jest.mocked(invitesToPush).mockResolvedValue(true);
  serverSays({ id: 'push', title: 'Ative as notificações', cta_action: 'ENABLE_PUSH' });
  await openScreen('Main', AnnouncementModal);
  expect(screen.queryByText('Entendido')).toBeNull();
  jest.mocked(requestAppNotificationActivation).mockResolvedValueOnce({ kind: 'permission_denied' });
  await press('Ativar notificações');
  expect(screen.getByText(/^A permissão de notificação não foi concedida/)).toBeOnTheScreen();
  jest.mocked(requestAppNotificationActivation).mockResolvedValueOnce({ kind: 'activated' });
  await press('Ativar notificações');
  expect(screen.queryByText('Ative as notificações')).toBeNull();
});

test.each([
  ['a match', (isOn: boolean) => setActiveMatchGameId(isOn ? 'game-1' : null)],
  [
    'the proposal of one',
    (isOn: boolean) =>
      useGameStore.setState({ matchProposal: isOn ? ({ gameId: 'game-1' } as MatchProposal) : null }),
  ],
  [
    'another screen',
    (isOn: boolean) => (isOn ? navigationRef.navigate('Register' as never) : navigationRef.goBack()),
  ],
])('%s takes the announcement away for its time', async (_, turn) => {
  serverSays({ id: 'c', title: 'Festa' });
  await openScreen('Main', AnnouncementModal);
  const reports = post.mock.calls.length;
  await act(async () => turn(true));
  await act(() => jest.advanceTimersByTimeAsync(LEAVE_MS));
  // A dialog stands over all screens, also that of a covered one.
  expect(screen.queryByText('Festa', { includeHiddenElements: true })).toBeNull();
  await act(async () => turn(false));
  await act(() => jest.advanceTimersByTimeAsync(600));
  expect(screen.getByText('Festa')).toBeOnTheScreen();
  expect(post).toHaveBeenCalledTimes(reports);
});

test('asks when there may be news, and not during a match', async () => {
  get.mockRejectedValue(new Error('Offline'));
  await openScreen('Main', AnnouncementModal);
  const asked = async (happens: () => Promise<unknown>) => {
    get.mockClear();
    await happens();
    return get.mock.calls.length;
  };
  const wait = () => act(() => jest.advanceTimersByTimeAsync(2000));

  expect(await asked(() => hear('announcement:new'))).toBe(1);
  await wait();
  expect(await asked(async () => [await comeToFront(), await hear('connect')])).toBe(1);
  await wait();
  expect(await asked(() => hear('connect'))).toBe(1);
  expect(await asked(() => act(() => jest.advanceTimersByTimeAsync(600_000)))).toBe(0);

  await act(async () => setActiveMatchGameId('game-1'));
  expect(await asked(async () => [await hear('announcement:new'), await hear('connect')])).toBe(0);
  serverSays({ id: 'd', title: 'Durante a partida' });
  await act(async () => setActiveMatchGameId(null));
  expect(screen.getByText('Durante a partida')).toBeOnTheScreen();
});

test('counts down to the end and stays', async () => {
  jest.setSystemTime(Date.parse('2026-06-12T12:00:00.000Z'));
  serverSays({ id: 'e', title: 'Festa', countdown_end: '2026-06-16T16:00:01.500Z' });
  await openScreen('Main', AnnouncementModal);
  expect(screen.getByText('100:00:01')).toBeOnTheScreen();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('100:00:00')).toBeOnTheScreen();
  await act(async () => jest.setSystemTime(Date.parse('2026-06-17')));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('00:00:00')).toBeOnTheScreen();
  expect(screen.getByText('Termina em')).toBeOnTheScreen();
});
