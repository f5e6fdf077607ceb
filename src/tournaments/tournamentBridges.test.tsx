import { act, render } from '@testing-library/react-native';
import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { useTorneiosTabSeenStore } from '../frame/torneiosTabSeen.store';
import * as appState from '../platform/appState';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { useAuthStore } from '../store/auth.store';
import { useTournamentStore } from '../store/tournament.store';
import { useToastStore } from '../store/toast.store';
import { TournamentCatalogSyncBridge } from './list/TournamentCatalogSyncBridge';
import { TournamentStartReminderBridge } from './calls/TournamentStartReminderBridge';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

let socket: FakeSocket;
const settle = () => act(async () => new Promise((resolve) => setTimeout(resolve)));
const hear = async (event: string, payload = {}) => {
  socket.emit(event, payload);
  await settle();
};

beforeEach(() => {
  socket = new FakeSocket();
  assignSocket(socket.asSocket());
  useAuthStore.setState({ user: { id: 'me' } });
});

test('each reminder is one toast', async () => {
  render(<TournamentStartReminderBridge />);
  const reminder = { tournamentId: 'cup', type: 'TOURNAMENT_REMINDER_2', tournamentName: 'Copa' };
  await hear('tournament:reminder', { ...reminder, tournamentId: undefined });
  await hear('tournament:reminder', { tournamentId: 'cup', minutes: 10 });
  expect(useToastStore.getState().toasts).toEqual([]);
  await hear('tournament:reminder', reminder);
  expect(useToastStore.getState().toasts).toMatchObject([
    { message: 'Seu torneio começa em 2 minutos. (Copa)', type: 'info' },
  ]);
  useToastStore.setState({ toasts: [] });
  await hear('tournament:reminder', reminder);
  expect(useToastStore.getState().toasts).toEqual([]);
});

test('the list comes at the start, on return and with news; the first one is no news', async () => {
  const created_at = '2027-01-01T12:00:00.000Z';
  const get = api.get as jest.Mock;
  get.mockResolvedValue({ data: { tournaments: [{ id: 'cup', status: 'OPEN', created_at }] } });
  let changeAppState: (state: 'active' | 'background') => void = () => undefined;
  jest.spyOn(appState, 'subscribeAppState').mockImplementation((listener) => {
    changeAppState = listener;
    return () => undefined;
  });
  const { unmount } = render(<TournamentCatalogSyncBridge playerId="me" />);
  await settle();
  expect(get).toHaveBeenCalledTimes(1);
  expect(useTorneiosTabSeenStore.getState()).toMatchObject({
    userId: 'me',
    lastSeenCreatedAtMs: Date.parse(created_at),
  });
  changeAppState('background');
  changeAppState('active');
  for (const event of ['catalog', 'cancelled', 'started']) await hear(`tournament:${event}`);
  const listCalls = () => get.mock.calls.filter(([path]) => path === '/game/tournaments').length;
  expect(listCalls()).toBe(5);
  unmount();
  await hear('tournament:catalog');
  expect(listCalls()).toBe(5);
});

test('the price of a ticket that has come back shows in the balance', async () => {
  const get = api.get as jest.Mock;
  get.mockImplementation(async (path: string) => ({
    data: path === '/auth/me' ? { id: 'me', wallet: { real_balance: 10 } } : {},
  }));
  render(<TournamentCatalogSyncBridge playerId="me" />);
  await hear('tournament:cancelled', { tournamentId: 'cup' });
  expect(useAuthStore.getState().user?.wallet?.real_balance).toBe(10);
});

test('an enrolment on another device is followed here too, unless it is over by now', async () => {
  const get = api.get as jest.Mock;
  const enrollment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '2027-01-02T12:00:00.000Z' };
  let active: unknown = null;
  get.mockImplementation(async (path: string) => ({
    data:
      path === '/game/tournaments/my-active'
        ? { enrollment: active }
        : { id: 'me', tournaments: [{ id: 'cup', status: 'OPEN', am_enrolled: true }] },
  }));
  render(<TournamentCatalogSyncBridge playerId="me" />);
  await settle();
  expect(useTournamentStore.getState().activeTournament).toBeNull();
  active = enrollment;
  await hear('tournament:catalog');
  await settle();
  expect(useTournamentStore.getState().activeTournament).toMatchObject(enrollment);
});
