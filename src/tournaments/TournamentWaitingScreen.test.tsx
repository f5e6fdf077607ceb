import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { openWire } from '../../tests/helpers/openWire';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { disconnectSocket } from '../services/socket';
import { useAuthStore } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { useToastStore } from '../store/toast.store';
import { useTournamentStore } from '../store/tournament.store';
import type { UserRecord } from '../store/userRecord';
import { TournamentWaitingScreen } from './TournamentWaitingScreen';

jest.mock('../services/api', () => ({
  ...jest.requireActual<object>('../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
jest.mock('../social/SocialChat', () => ({ SocialChat: () => null }));

const NOW = Date.parse('2027-01-02T20:00:00Z');
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
const PLAYERS = ['ana', 'bia'].map((userId) => ({ userId, user: { name: userId } }));

/** What the server says at a path below the tournament's; a number refuses with this status. */
let replies: Record<string, object | number>;
let requests: string[];
let wire: ReturnType<typeof openWire>;

const bracket = (record: object = {}, players = PLAYERS) => ({
  tournament: {
    id: 'cup',
    name: 'Copa',
    status: 'OPEN',
    entry_fee: 5,
    effective_starts_at: inMinutes(10),
    ...record,
  },
  players,
});
const inRound = (number: number, more: object = {}) => ({
  status: 'IN_PROGRESS',
  round: { number, gamesFinished: 1, gamesInProgress: 1, playersRemaining: 3 },
  ...more,
});

async function answer(path: string) {
  const asked = path.replace('/game/tournaments/cup/', '').replace('/game/', '');
  requests.push(asked);
  const reply = replies[asked] ?? {};
  if (typeof reply === 'number') throw { response: { status: reply } };
  return { data: reply } as never;
}

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const say = async (event: string, payload: object = {}) => {
  void act(() => wire.say(`tournament:${event}`, { tournamentId: 'cup', ...payload }));
  await pass();
};
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass(400);
};
const sees = (text: string) => screen.queryAllByText(text).length > 0;
const enrolment = () => useTournamentStore.getState().activeTournament;
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

async function open(startsAt?: string) {
  const params = { tournamentId: 'cup', startsAt };
  await openScreen('TournamentWaiting', TournamentWaitingScreen, { params, below: ['Main'] });
  await pass();
}

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  requests = [];
  replies = { bracket: bracket(), 'my-result': { status: 'OPEN' } };
  wire = openWire();
  assignSocket(wire.socket);
  jest.mocked(api.get).mockImplementation(answer);
  jest.mocked(api.post).mockImplementation(answer);
  useAuthStore.setState({ user: { id: 'ana' } as UserRecord });
  useGameStore.setState({ serverOffsetMs: 0 });
  useTournamentStore.setState({ activeTournament: null });
  useToastStore.setState({ toasts: [] });
});
afterEach(() => {
  disconnectSocket();
  jest.useRealTimers();
});

test('the room leads from the countdown to the round, and the device remembers the enrolment', async () => {
  await open();
  expect(sees('10:00')).toBe(true);
  expect(enrolment()).toMatchObject({ tournamentId: 'cup', tournamentName: 'Copa', startsAt: inMinutes(10) });
  expect(requests).not.toContain('live');

  await pass(10 * 60_000 + 1000);
  expect(sees('Montando chave…')).toBe(true);
  replies['my-result'] = inRound(1);
  await pass(12_000);
  expect(sees('AGUARDANDO AS MESAS')).toBe(true);
  replies['my-result'] = inRound(1, { advanced: true });
  await pass(12_000);
  expect(sees('VOCÊ AVANÇOU')).toBe(true);
});

test("the countdown follows the server's time on a clock that is wrong", async () => {
  useGameStore.setState({ serverOffsetMs: 4 * 60_000 });
  await open();
  expect(sees('06:00')).toBe(true);
});

test('a start that is put off counts until the bracket tells another', async () => {
  await open();
  await say('extended', { startsAt: 'soon', missing: 2 });
  expect(lastToast()).toBe('Faltam 2 jogadores para o mínimo de 4. Mais 2 minutos.');
  expect(sees('10:00')).toBe(true);
  await say('extended', { startsAt: inMinutes(12), missing: 2 });
  expect(sees('12:00')).toBe(true);
  replies.bracket = bracket({ effective_starts_at: inMinutes(14) });
  await pass(28_000);
  expect(sees('13:32')).toBe(true);
  expect(enrolment()?.startsAt).toBe(inMinutes(14));
  await say('extended', { startsAt: inMinutes(3) });
  expect(sees('02:32')).toBe(true);
});

test('who is not told that the start was put off does not read that the fee is lost', async () => {
  await open();
  await pass(10 * 60_000);
  await press('Sair do torneio');
  expect(sees('Desistir do torneio?')).toBe(false);
  replies.bracket = bracket({ effective_starts_at: inMinutes(12) });
  await pass(5000);
  expect(sees('01:55')).toBe(true);
  expect(sees('Sair do torneio e receber reembolso')).toBe(true);
});

test('a bye stands until the next match, also when its event was missed', async () => {
  replies['my-result'] = inRound(1);
  await open(inMinutes(-1));
  replies.bracket = bracket({ status: 'IN_PROGRESS' });
  await pass(28_000);
  await say('bye', { round: 1 });
  expect(sees('Você recebeu um BYE na rodada 1.')).toBe(true);
  await say('next_game');
  expect(sees('AGUARDANDO AS MESAS')).toBe(true);
  await say('bye', { round: 1 });
  replies['my-result'] = inRound(2);
  await pass(12_000);
  expect(sees('AGUARDANDO AS MESAS')).toBe(true);
});

test.each([
  ['cancelled', 'Torneio cancelado — Chuva. R$\u00a05,00 reembolsados.'],
  ['unseated', 'Chuva. R$\u00a05,00 reembolsados.'],
])('"%s" is the end of the room, not of the screen', async (event, text) => {
  await open();
  await say(event, { tournamentId: 'league', reason: 'Chuva' });
  expect(sees('Ir para o início')).toBe(false);
  await say(event, { reason: 'Chuva', refundAmount: 5 });
  expect(sees(text)).toBe(true);
  expect(sees('COMO FUNCIONA')).toBe(false);
  expect(enrolment()).toBeNull();
  requests = [];
  await pass(60_000);
  expect(new Set(requests)).toEqual(new Set(['bracket']));
  expect(enrolment()).toBeNull();
  await press('Ir para o início');
  expect(openRoutes()).toEqual(['Main']);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ tab: 'inicio' });
});

test.each<[string, () => Promise<void>]>([
  [
    'an event, while the player watches a table',
    async () => {
      await open();
      await act(async () => void openRoute('TournamentSpectate', { tournamentId: 'cup', gameId: 'g' }));
      await say('eliminated', { finalPosition: 3, totalPlayers: 8 });
    },
  ],
  [
    'the standing, when the room opens',
    async () => {
      replies['my-result'] = { status: 'IN_PROGRESS', eliminated: true, finalPosition: 3, totalPlayers: 8 };
      await open();
    },
  ],
])('who is out comes to the result by %s', async (_, lose) => {
  await lose();
  expect(openRoutes()).toEqual(['Main', 'TournamentResult']);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    outcome: { won: false, finalPosition: 3, totalPlayers: 8 },
  });
  expect(enrolment()).toBeNull();
});

test('a table takes the place of the room and of what lies on it', async () => {
  await open();
  await act(async () => void openRoute('TournamentSpectate', { tournamentId: 'cup', gameId: 'g' }));
  await act(async () => void openRoute('Game', { gameId: 'own' }));
  await pass();
  expect(openRoutes()).toEqual(['Main', 'Game']);
});

test('a covered room asks nothing', async () => {
  await open(inMinutes(-1));
  await act(async () => void openRoute('TournamentSpectate', { tournamentId: 'cup', gameId: 'g' }));
  requests = [];
  await pass(60_000);
  expect(requests).toEqual([]);
});

test('before the start the player is asked, and gets the fee back', async () => {
  await open();
  await press('Sair do torneio e receber reembolso');
  await press('CANCELAR');
  expect(requests).not.toContain('leave');
  await press('Sair do torneio e receber reembolso');
  replies.leave = 500;
  await press('SAIR E RECEBER REEMBOLSO');
  expect(lastToast()).toBe('Não foi possível sair do torneio.');
  expect(openRoutes()).toEqual(['Main', 'TournamentWaiting']);
  delete replies.leave;
  await press('Sair do torneio e receber reembolso');
  await press('SAIR E RECEBER REEMBOLSO');
  expect(lastToast()).toBe('Inscrição cancelada. O reembolso foi creditado na sua carteira.');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Main', params: { tab: 'torneios' } });
  expect(enrolment()).toBeNull();
});

test('who leaves a free tournament is promised no money', async () => {
  replies.bracket = bracket({ entry_fee: 0 });
  await open();
  await press('Sair do torneio');
  await press('SAIR');
  expect(requests).toContain('leave');
  expect(lastToast()).toBe('Você saiu do torneio.');
});

test.each([
  ['has left', false, 'Inscrição cancelada. O reembolso foi creditado na sua carteira.'],
  ['is still in', true, 'Não foi possível sair do torneio.'],
  ['may have left', null, 'Não sabemos se você saiu do torneio. Tente de novo.'],
])('who leaves without an answer and %s reads so', async (_, am_enrolled, text) => {
  await open();
  replies.leave = 502;
  replies.tournaments = am_enrolled === null ? 502 : { tournaments: [{ id: 'cup', am_enrolled }] };
  await press('Sair do torneio e receber reembolso');
  await press('SAIR E RECEBER REEMBOLSO');
  expect(lastToast()).toBe(text);
});

test('from the start on the player is asked whether to lose the fee', async () => {
  await open();
  await press('Sair do torneio e receber reembolso');
  replies.bracket = bracket({ status: 'IN_PROGRESS' });
  await pass(28_000);
  expect(sees('SAIR E RECEBER REEMBOLSO')).toBe(false);
  await press('Sair do torneio');
  expect(sees('Você não volta a este torneio. A inscrição não será devolvida.')).toBe(true);
  expect(requests).not.toContain('withdraw');
  await press('DESISTIR');
  expect(requests).toContain('withdraw');
  expect(requests).not.toContain('leave');
  expect(lastToast()).toBe('Você saiu do torneio.');
});

test.each([
  [404, true],
  [429, false],
])('without a bracket, for a %d, the list is asked: %s', async (status, isAsked) => {
  replies.bracket = status;
  replies.tournaments = { tournaments: [{ id: 'cup', name: 'Copa', max_players: 16, current_players: 3 }] };
  await open(inMinutes(10));
  expect(requests.includes('tournaments')).toBe(isAsked);
  expect(sees('3/16')).toBe(isAsked);
  expect(enrolment()).toBeNull();
});

test('an address that names no tournament opens no room', async () => {
  replies.bracket = 404;
  await open();
  expect(sees('Torneio não encontrado.')).toBe(true);
  await press('Ver torneios');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Main', params: { tab: 'torneios' } });
});

test.each([
  ['that the service no longer knows', 404, 'Torneio não encontrado.', 'Ver torneios', 'Main'],
  [
    'that others have played',
    bracket({ status: 'FINISHED' }, PLAYERS.slice(1)),
    'Este torneio já terminou.',
    'VER CHAVE',
    'TournamentBracket',
  ],
])('a tournament %s is not awaited', async (_, reply, text, way, place) => {
  replies.bracket = reply;
  replies.tournaments = { tournaments: [] };
  await open(inMinutes(-5));
  expect(sees(text)).toBe(true);
  await press(way);
  expect(navigationRef.getCurrentRoute()?.name).toBe(place);
});

test('a player who is not in it keeps the enrolment in another tournament', async () => {
  const other = { tournamentId: 'league', tournamentName: 'Liga', startsAt: inMinutes(60), entryFee: 5 };
  useTournamentStore.setState({ activeTournament: other });
  replies.bracket = bracket({}, PLAYERS.slice(1));
  await open();
  expect(sees('Você não está inscrito')).toBe(true);
  expect(sees('Sair do torneio e receber reembolso')).toBe(false);
  expect(enrolment()).toMatchObject(other);
});
