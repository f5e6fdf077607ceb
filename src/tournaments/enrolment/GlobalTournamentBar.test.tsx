import { act, fireEvent, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { navigationRef, openRoute } from '../../navigation/navigationRef';
import type { RouteName } from '../../navigation/routes';
import { clearActiveGamePollSession } from '../../services/activeGamePoll';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { useToastStore } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { GlobalTournamentBar } from './GlobalTournamentBar';

jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const ROUTES: RouteName[] = ['Main', 'Game', 'Wallet', 'TournamentWaiting', 'TournamentResult'];
const MINUTE_MS = 60_000;
/** The device's clock is late by so much. */
const OFFSET_MS = 7 * MINUTE_MS;

let socket: FakeSocket;
let game: object | null;
let result: object;
let bracket: object;
const refreshUser = jest.fn();

const inTime = (ms: number) => new Date(Date.now() + OFFSET_MS + ms).toISOString();
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const hear = async (event: string, payload: object) => {
  act(() => void socket.emit(event, payload));
  await pass(0);
};
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message.replace(/\s/g, ' '));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass(400);
};
const enrolment = () => useTournamentStore.getState().activeTournament;
const place = () => navigationRef.getCurrentRoute()?.name;

async function showBar(startsInMs: number) {
  await useTournamentStore.getState().setActiveTournament({
    tournamentId: 'cup',
    tournamentName: 'Sexta na Praça',
    startsAt: inTime(startsInMs),
    entryFee: 5,
  });
  // The app has been started anew.
  useTournamentStore.setState({ activeTournament: null });
  showOverScreens(<GlobalTournamentBar />, ROUTES);
  await pass(0);
}

beforeEach(() => {
  jest.useFakeTimers();
  clearActiveGamePollSession();
  useToastStore.setState({ toasts: [] });
  [game, result, bracket] = [null, { status: 'OPEN' }, {}];
  (api.get as jest.Mock).mockImplementation(async (path: string) => {
    if (path === '/game/active') return { data: { game } };
    return { data: path.endsWith('/bracket') ? bracket : result };
  });
  (api.post as jest.Mock).mockReset().mockResolvedValue({ data: {} });
  socket = new FakeSocket();
  socket.connected = true;
  assignSocket(socket.asSocket());
  refreshUser.mockReset().mockResolvedValue(undefined);
  useAuthStore.setState({ user: { id: 'me' }, refreshUser });
  useGameStore.setState({ serverOffsetMs: OFFSET_MS, roundBanner: null });
});

afterEach(async () => {
  await useTournamentStore.getState().clearActiveTournament();
  assignSocket(null);
  jest.useRealTimers();
});

const WAYS = {
  leave: {
    button: 'Sair',
    fee: 'Você receberá o valor da inscrição de volta na sua carteira.',
    yes: 'SAIR E RECEBER REEMBOLSO',
    farewell: 'Inscrição cancelada. O reembolso foi creditado na sua carteira.',
  },
  withdraw: {
    button: 'Desistir',
    fee: 'Você não volta a este torneio. A inscrição não será devolvida.',
    yes: 'DESISTIR',
    farewell: 'Você saiu do torneio.',
  },
};

const round = (gamesInProgress: number, playersWaiting: number) => ({
  status: 'IN_PROGRESS',
  round: { number: 1, gamesInProgress, playersWaiting },
});

test.each([
  ['before the start', 65_000, { status: 'OPEN' }, 'Começa em 01:05', 'leave'],
  ['while a round is played elsewhere', -1, round(2, 1), 'Aguardando próxima rodada', 'withdraw'],
  ['while all play', -1, round(2, 0), 'Em andamento', 'withdraw'],
])('%s it says how things stand, and asks who wants to leave', async (_, startsInMs, reply, line, way) => {
  const { button, fee, yes, farewell } = WAYS[way as keyof typeof WAYS];
  result = reply;
  await showBar(startsInMs);
  screen.getByText('Sexta na Praça');
  screen.getByText(line);
  await press(button);
  screen.getByText(fee);
  expect(api.post).not.toHaveBeenCalled();
  (api.post as jest.Mock).mockRejectedValueOnce({ response: { status: 409 } });
  await press(yes);
  expect(toasts()).toEqual(['Não foi possível sair do torneio.']);
  await press(button);
  await press(yes);
  expect(api.post).toHaveBeenLastCalledWith(`/game/tournaments/cup/${way}`, undefined, expect.anything());
  expect(toasts()).toContain(farewell);
  expect(screen.queryByText('Sexta na Praça')).toBeNull();
});

test('a table that calls is counted down by the clock of the server', async () => {
  game = { id: 'g', status: 'WAITING', tournamentId: 'cup', acceptDeadlineAt: inTime(92_000) };
  await showBar(-1);
  screen.getByText('PARTIDA PRONTA · 01:32');
  act(() => void openRoute('TournamentWaiting'));
  expect(screen.queryByText('Sexta na Praça')).toBeNull();
});

const isAsked = () => screen.queryByText(/^(Sair|Desistir) do torneio\?$/) !== null;

test('a tap beside the call to a table does not ask, and a call ends the question', async () => {
  result = round(2, 0);
  await showBar(-1);
  const call = (isOpen: boolean) => act(() => useMatchReadyUiStore.getState().setBlocksOverlays(isOpen));
  call(true);
  await press('Desistir');
  call(false);
  await pass(400);
  expect(isAsked()).toBe(false);
  await press('Desistir');
  expect(isAsked()).toBe(true);
  call(true);
  call(false);
  await pass(400);
  expect(isAsked()).toBe(false);
});

test('who is promised the fee back when the tournament begins is asked anew', async () => {
  await showBar(6000);
  await press('Sair');
  expect(isAsked()).toBe(true);
  result = round(2, 0);
  await pass(7000);
  expect(isAsked()).toBe(false);
  expect(api.post).not.toHaveBeenCalled();
});

test('the start is put off, and no other tournament counts', async () => {
  await showBar(1000);
  await hear('tournament:cancelled', { tournamentId: 'other', reason: 'Chuva' });
  await hear('tournament:extended', { tournamentId: 'cup', startsAt: inTime(2 * MINUTE_MS) });
  screen.getByText('Começa em 02:00');
  await hear('tournament:cancelled', { tournamentId: 'cup', reason: 'Chuva', refundAmount: 5 });
  expect(toasts()).toEqual(['Torneio cancelado — Chuva. R$ 5,00 reembolsados.']);
  expect(enrolment()).toBeNull();
  // The balance has changed.
  expect(refreshUser).toHaveBeenCalledTimes(1);
});

test('a start that was moved while the app was closed, or its line, is counted down to', async () => {
  const moveTo = (ms: number) => {
    bracket = { tournament: { id: 'cup', effective_starts_at: inTime(ms) } };
  };
  moveTo(10 * MINUTE_MS);
  await showBar(5 * MINUTE_MS);
  screen.getByText('Começa em 10:00');
  moveTo(2 * MINUTE_MS);
  await hear('connect', {});
  await pass(5000);
  screen.getByText(/^Começa em 01:5\d$/);
});

test('the fee of a tournament that was put off while the app was closed comes back', async () => {
  const answer = (api.get as jest.Mock).getMockImplementation()!;
  let isLost = true;
  (api.get as jest.Mock).mockImplementation(async (path: string) => {
    if (isLost && path !== '/game/active') throw new Error('Network Error');
    return answer(path);
  });
  await showBar(-MINUTE_MS);
  await press('Sair');
  expect(isAsked()).toBe(false);

  const startsAt = inTime(2 * MINUTE_MS);
  bracket = { tournament: { id: 'cup', effective_starts_at: startsAt } };
  isLost = false;
  await pass(5000);
  screen.getByText(/^Começa em 01:5\d$/);
  expect(enrolment()?.startsAt).toBe(startsAt);
  await press('Sair');
  screen.getByText(WAYS.leave.fee);
});

test('who advances without a table is not called to one', async () => {
  await showBar(-1);
  await hear('tournament:started', { tournamentId: 'cup' });
  expect(toasts()).toEqual(['Sua partida está pronta. Entre em até 2 minutos.']);
  await hear('tournament:bye', { tournamentId: 'cup', round: 1 });
  expect(toasts()).toEqual([]);
});

test('what the poll finds ends the enrolment too', async () => {
  await showBar(-1);
  result = { unseated: true, reason: 'Sua dupla ficou incompleta', refundAmount: 0 };
  await pass(5000);
  expect(toasts()).toEqual(['Sua dupla ficou incompleta.']);
  expect(enrolment()).toBeNull();
  expect(place()).toBe('Main');
});

test('who has left on another device is rid of the bar', async () => {
  await showBar(65_000);
  result = { status: 'NOT_ENROLLED' };
  await pass(5000);
  expect(enrolment()).toBeNull();
  expect([place(), toasts()]).toEqual(['Main', []]);
});

test('who has given up on another device is shown the place here', async () => {
  await showBar(-1);
  await hear('tournament:withdrew', { tournamentId: 'cup' });
  result = { status: 'IN_PROGRESS', eliminated: true, finalPosition: 5 };
  await pass(5000);
  expect([place(), enrolment()]).toEqual(['TournamentResult', null]);
});

test('the result waits until the player has left the table, which tells its own', async () => {
  await showBar(-1);
  act(() => void openRoute('Game', { gameId: 'g' }));
  result = { eliminated: true, match: { status: 'FINISHED', endReason: 'AFK_TIMEOUT' } };
  await hear('tournament:eliminated', { tournamentId: 'cup', finalPosition: 5, totalPlayers: 8 });
  expect(enrolment()).toBeNull();
  await pass(MINUTE_MS);
  expect(place()).toBe('Game');

  act(() => void openRoute('Main'));
  await pass(0);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'TournamentResult',
    params: {
      tournamentId: 'cup',
      outcome: { won: false, prize: 0, finalPosition: 5, totalPlayers: 8, endReason: 'AFK_TIMEOUT' },
    },
  });
});
