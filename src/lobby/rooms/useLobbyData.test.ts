import { act, renderHook } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import { lobby, setLobby, useLobbyStore } from '../lobby.store';
import { sectionsForEnabledModes } from '../model/sections';
import { recallModes } from './lastModes';
import { retryLobbyData, useLobbyData } from './useLobbyData';

jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));

const ROOM = { mode: 'INDIVIDUAL_1V1', bet_amount: 5 };
const REPLY = { houseEdgePercent: 8, rooms: [{ ...ROOM, id: 'r5', status: 'open' }] };
const RELOAD_MS = 60_000;

let line: FakeSocket;
let isReachable: boolean;

beforeEach(() => {
  jest.useFakeTimers();
  isReachable = true;
  jest.mocked(api.get).mockImplementation(async () => {
    if (!isReachable) throw new Error('Network Error');
    // Of every reply a new record, as from the line.
    return { data: JSON.parse(JSON.stringify(REPLY)) } as never;
  });
  line = new FakeSocket();
  assignSocket(line.asSocket());
  line.open();
  setLobby(useLobbyStore.getInitialState(), true);
});
afterEach(() => act(disconnectSocket));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const openLobby = () => renderHook(useLobbyData, { initialProps: true });
const closeRoom = () =>
  act(() => void line.emit('rooms:state', { rooms: [{ ...ROOM, status: 'closed_online' }] }));
const shown = () => [
  lobby().roomsState,
  ...lobby().rooms.map(({ isClosed }) => (isClosed ? 'closed' : 'open')),
];

test('rooms that cannot be loaded may be asked for again', async () => {
  isReachable = false;
  openLobby();
  await pass(0);
  expect(shown()).toEqual(['error']);
  isReachable = true;
  act(retryLobbyData);
  expect(shown()).toEqual(['pending']);
  await pass(0);
  expect(shown()).toEqual(['ok', 'open']);
});

test('rooms that could not be loaded come by themselves once the line is back', async () => {
  isReachable = false;
  openLobby();
  await pass(0);
  isReachable = true;
  act(() => line.drop('transport close'));
  act(() => line.open());
  await pass(0);
  expect(shown()).toEqual(['ok', 'open']);
});

test('neither the same answer again nor a failure changes what is there', async () => {
  openLobby();
  await pass(0);
  const { rooms, config } = lobby();
  expect(config.houseEdgePercent).toBe(8);
  for (const reachable of [true, false]) {
    isReachable = reachable;
    await pass(RELOAD_MS);
    expect(lobby().roomsState).toBe('ok');
    expect(lobby().rooms).toBe(rooms);
    expect(lobby().config).toBe(config);
  }
  expect(api.get).toHaveBeenCalledTimes(6);
});

test('a section that is gone gives way to the first one, and nobody inherits that of another player', async () => {
  openLobby();
  setLobby({ section: 'duo', choseSection: true });
  await pass(0);
  expect(lobby().section).toBe('1v1');

  setLobby({ choseSection: true, afterEmail: () => undefined });
  act(() => useAuthStore.setState({ user: { id: 'bia' } }));
  expect(lobby()).toMatchObject({ choseSection: false, afterEmail: null });
});

test('the next start begins with the tabs of this one', async () => {
  jest.mocked(api.get).mockResolvedValue({ data: { enabledModes: ['DOUBLES_2V2'] } } as never);
  openLobby();
  await pass(0);
  setLobby(useLobbyStore.getInitialState(), true);
  await recallModes();
  expect(sectionsForEnabledModes(lobby().lastModes)).toEqual(['1v1', 'ffa', '2v2']);
});

test('what is on its way when the player leaves the lobby counts no more, and a return asks at once', async () => {
  const late: ((reply: object) => void)[] = [];
  jest.mocked(api.get).mockImplementation(() => new Promise((resolve) => late.push(resolve as never)));
  const { rerender } = openLobby();
  rerender(false);
  late.forEach((answer) => answer({ data: REPLY }));
  await pass(RELOAD_MS);
  expect([lobby().hasConfig, ...shown(), late.length]).toEqual([false, 'pending', 2]);
  rerender(true);
  late.slice(2).forEach((answer) => answer({ data: REPLY }));
  await pass(0);
  expect([lobby().hasConfig, ...shown()]).toEqual([true, 'ok', 'open']);
});

test('news of a room change the list, but do not pass for it', async () => {
  openLobby();
  closeRoom();
  expect(shown()).toEqual(['pending']);
  // The list on its way may not know of it.
  expect(api.get).toHaveBeenCalledTimes(4);
  await pass(0);
  closeRoom();
  expect(shown()).toEqual(['ok', 'closed']);
});
