import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { navigationRef, openRoute } from '../../navigation/navigationRef';
import type { RouteName } from '../../navigation/routes';
import { clearActiveGamePollSession, type ActiveGame } from '../../services/activeGamePoll';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { setActiveMatchGameId } from '../../store/gameIdSignals';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { useToastStore } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { tournamentOfGame } from '../../store/tournamentTable';
import { useIsOpenDialog } from '../../theme/dialogs/openDialogs';
import { useOpenCallStore } from '../openCall.store';
import { GlobalMatchReady } from './GlobalMatchReady';
import { useTournamentBarTracking } from '../enrolment/useTournamentBarTracking';

jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn(), score: jest.fn() } }));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const ROUTES: RouteName[] = ['Main', 'Game', 'Wallet', 'TournamentWaiting', 'TournamentResult'];

const POLL_MS = 10_000;
/** The device's clock goes wrong by so much. */
const OFFSET_MS = 7 * 60_000;
const CALL_MS = 120_000;

let socket: FakeSocket;
let game: ActiveGame | null;
let result: object;
let players: object[];
let mode: string;
/** Of the table in the bracket. */
let missed: object;

const seat = (userId: string, name: string, team: number, accepted = false) => ({
  userId,
  user: { name },
  team,
  accepted,
});
const inTime = (ms: number) => new Date(Date.now() + OFFSET_MS + ms).toISOString();
const waitingTable = (id = 'g'): ActiveGame => ({
  id,
  status: 'WAITING',
  tournamentId: 'cup',
  round: 1,
  acceptDeadlineAt: inTime(CALL_MS),
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const goTo = async (name: RouteName, params?: object) => {
  act(() => void openRoute(name, params as never));
  await pass(500);
};
const hear = async (event: string, payload = {}) => {
  act(() => void socket.emit(event, payload));
  await pass(500);
};
const callByEvent = () =>
  hear('tournament:match_ready', { gameId: 'g', tournamentId: 'cup', round: 1, deadlineAt: inTime(CALL_MS) });
const isCalled = () => screen.queryByText('SUA PARTIDA ESTÁ PRONTA') !== null;
const place = () => {
  const { name, params } = navigationRef.getCurrentRoute()!;
  return [name, params];
};

beforeEach(async () => {
  jest.useFakeTimers();
  clearActiveGamePollSession();
  missed = {};
  [game, result, mode] = [null, {}, 'INDIVIDUAL_1V1'];
  players = [seat('me', 'Renata', 0), seat('other', 'Tião', 1)];
  (api.get as jest.Mock).mockImplementation(async (path: string) => {
    if (path === '/game/active') return { data: { game } };
    if (path.endsWith('my-result')) return { data: result };
    const tournament = { id: 'cup', name: 'Copa da Praça', mode, bracket_size: 8 };
    return { data: { tournament, games: [{ id: 'g', players, ...missed }] } };
  });
  (api.post as jest.Mock).mockResolvedValue({ data: { status: 'waiting_opponent' } });
  socket = new FakeSocket();
  assignSocket(socket.asSocket());
  socket.connected = true;
  useAuthStore.setState({ user: { id: 'me' } });
  useGameStore.setState({ serverOffsetMs: OFFSET_MS });
  showOverScreens(<GlobalMatchReady playerId="me" />, ROUTES);
  await pass(0);
});

afterEach(() => {
  act(() => setActiveMatchGameId(null));
  assignSocket(null);
  jest.useRealTimers();
});

test('who has nobody left to play against is called no more', async () => {
  await callByEvent();
  game = waitingTable();
  await hear('tournament:opponent_withdrew');
  expect(isCalled()).toBe(true);
  game = null;
  await hear('tournament:opponent_withdrew');
  expect(isCalled()).toBe(false);
});

test('an event calls the player, who says that they come and is led to the table when it begins', async () => {
  await callByEvent();
  for (const text of ['TORNEIO INDIVIDUAL 2P', 'Copa da Praça', 'Quartas de final', 'vs Tião', '02:00'])
    screen.getByText(text);
  expect(useMatchReadyUiStore.getState().blocksOverlays).toBe(true);

  fireEvent.press(screen.getByRole('button', { name: 'Entrar na partida' }));
  await pass(0);
  expect(api.post).toHaveBeenCalledWith('/game/g/tournament-accept');
  screen.getByText('VOCÊ ESTÁ PRONTO');
  screen.getByText('Aguardando o adversário…');

  await hear('tournament:match_begin', { gameId: 'g' });
  expect(place()).toEqual(['Game', { gameId: 'g' }]);
  expect(isCalled()).toBe(false);
  expect(useMatchReadyUiStore.getState().blocksOverlays).toBe(false);
});

test.each<[string, (gameId: string) => Promise<void>]>([
  [
    'called',
    (gameId) => hear('tournament:match_ready', { gameId, tournamentId: 'cup', deadlineAt: inTime(CALL_MS) }),
  ],
  ['led there without a call', (gameId) => hear('tournament:match_begin', { gameId })],
  [
    'led back by the poll',
    (gameId) => {
      game = { id: gameId, status: 'PLAYING', tournamentId: 'cup' };
      return pass(POLL_MS);
    },
  ],
])('the table knows whose it is when the player is %s', async (way, lead) => {
  const enrolment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: inTime(0), entryFee: 5 };
  useTournamentStore.setState({ activeTournament: enrolment });
  await lead(way);
  expect(tournamentOfGame(way)).toBe('cup');
  useTournamentStore.setState({ activeTournament: null });
});

test('after a restart the poll calls, and counts who has come', async () => {
  mode = 'FFA_4P';
  players = ['me', 'b', 'c', 'd'].map((id, index) => seat(id, id, index, index === 1));
  game = waitingTable();
  await pass(POLL_MS);
  screen.getByText('1/4 confirmaram');
  players = ['me', 'b', 'c', 'd'].map((id, index) => seat(id, id, index, index < 3));
  await pass(POLL_MS);
  screen.getByText('3/4 confirmaram');
  screen.getByText('Aguardando os outros jogadores…');
});

test('a table that is played stays free, and the call waits beside it', async () => {
  await goTo('Game', { gameId: 'bots' });
  act(() => setActiveMatchGameId('bots'));
  game = { id: 'bots', status: 'PLAYING' };
  await callByEvent();
  await pass(2 * POLL_MS);
  expect(isCalled()).toBe(false);
  act(() => setActiveMatchGameId(null));
  expect(isCalled()).toBe(true);
  await goTo('Game', { gameId: 'g' });
  expect(isCalled()).toBe(false);
  await goTo('Wallet');
  expect(isCalled()).toBe(true);

  screen.unmount();
  expect(useMatchReadyUiStore.getState().blocksOverlays).toBe(false);
});

test('a call that was missed during another match is found, and that match shows it', async () => {
  const call = () => useOpenCallStore.getState().call;
  const enrolment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: inTime(60_000), entryFee: 5 };
  useTournamentStore.setState({ activeTournament: enrolment });
  await goTo('Game', { gameId: 'bots' });
  act(() => setActiveMatchGameId('bots'));
  game = { id: 'bots', status: 'PLAYING' };
  missed = { accept_deadline_at: inTime(CALL_MS) };
  await pass(POLL_MS);
  expect(call()).toBeNull();
  await pass(60_000);
  expect(call()).toMatchObject({ gameId: 'g' });
  expect(isCalled()).toBe(false);
  expect(await act(async () => call()?.accept())).toBe(true);
  await pass(CALL_MS);
  expect(call()).toBeNull();
  useTournamentStore.setState({ activeTournament: null });
});

test('a dialog that covers the call stays open, and one toast tells of it', async () => {
  const toasts = () => useToastStore.getState().toasts.length;
  const dialog = renderHook(() => useIsOpenDialog('deposit', true));
  const enrolment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: inTime(0), entryFee: 0 };
  renderHook(() => useTournamentBarTracking(enrolment));
  act(() => void socket.emit('tournament:started', { tournamentId: 'cup' }));
  await callByEvent();
  game = waitingTable();
  expect(toasts()).toBe(1);
  await pass(CALL_MS / 2);
  expect(toasts()).toBe(1);
  dialog.unmount();
  await pass(0);
  expect(toasts()).toBe(0);

  act(() => void socket.emit('tournament:next_game', { tournamentId: 'cup' }));
  expect(toasts()).toBe(1);
  // At the table it would be wrong.
  await hear('tournament:match_begin', { gameId: 'g' });
  expect(toasts()).toBe(0);
});

test('a dialog that steps aside for the call is not told to be closed', async () => {
  const dialog = renderHook(() => useIsOpenDialog('result', true));
  const told = jest.fn();
  const stop = useToastStore.subscribe(({ toasts }) => toasts.forEach(told));
  const call = { gameId: 'g', tournamentId: 'cup', round: 1, deadlineAt: inTime(CALL_MS) };
  act(() => void socket.emit('tournament:match_ready', call));
  await pass(200);
  dialog.unmount();
  await pass(CALL_MS / 2);
  stop();
  expect(told).not.toHaveBeenCalled();
});

test('an answer older than the table does not end the call; two without it do', async () => {
  await callByEvent();
  const { get } = api as jest.Mocked<typeof api>;
  const answer = get.getMockImplementation()!;
  get.mockImplementationOnce(async () => ({ data: { game: null } }) as never);
  game = waitingTable();
  await pass(POLL_MS);
  expect(isCalled()).toBe(true);
  get.mockImplementation(answer);
  game = null;
  await pass(POLL_MS + 500);
  expect(isCalled()).toBe(false);
});

describe('when the time is up', () => {
  beforeEach(async () => {
    await callByEvent();
    game = waitingTable();
    (game as ActiveGame).acceptDeadlineAt = inTime(CALL_MS - 500);
    await pass(CALL_MS - 2000);
  });

  test('the player follows a table that has begun', async () => {
    game = { id: 'g', status: 'PLAYING', tournamentId: 'cup' };
    await pass(2500);
    expect(place()).toEqual(['Game', { gameId: 'g' }]);
  });

  test('who is out sees the result, and the device forgets the tournament', async () => {
    const cup = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: inTime(0), entryFee: 0 };
    await useTournamentStore.getState().setActiveTournament(cup);
    game = null;
    result = { eliminated: true, finalPosition: 5, totalPlayers: 8, match: { endReason: 'NO_SHOW' } };
    await pass(2500);
    expect(place()).toEqual([
      'TournamentResult',
      {
        tournamentId: 'cup',
        outcome: expect.objectContaining({ won: false, finalPosition: 5, endReason: 'NO_SHOW' }),
      },
    ]);
    expect(useTournamentStore.getState().activeTournament).toBeNull();
  });

  test('a table that goes on waiting renews the call', async () => {
    game = { ...waitingTable(), acceptDeadlineAt: inTime(62_000) };
    await pass(2500);
    screen.getByText('01:00');
    screen.getByText('vs Tião');
  });

  test('the server is asked every second until it knows, and the waiting room is open', async () => {
    game = null;
    await pass(2500);
    screen.getByText('Consultando resultado… Aguarde ou abra a sala de espera.');
    expect(useMatchReadyUiStore.getState().blocksOverlays).toBe(false);
    (api.get as jest.Mock).mockRejectedValue(new Error('offline'));
    await pass(1000);
    screen.getByText('Não foi possível atualizar agora. Abra a sala de espera do torneio.');
    fireEvent.press(screen.getByRole('button', { name: 'Sala de espera' }));
    await pass(500);
    expect(place()).toEqual(['TournamentWaiting', expect.objectContaining({ tournamentId: 'cup' })]);
    expect(screen.queryByText('Prazo encerrado')).toBeNull();
  });
});
