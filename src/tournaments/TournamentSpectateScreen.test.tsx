import { act, fireEvent, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { openWire } from '../../tests/helpers/openWire';
import { navigationRef } from '../navigation/navigationRef';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { disconnectSocket } from '../services/socket';
import { useGameStore } from '../store/game.store';
import { TournamentSpectateScreen } from './TournamentSpectateScreen';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
jest.mock('../services/api', () => ({
  ...jest.requireActual('../services/api'),
  api: { get: jest.fn() },
}));
const get = jest.mocked(api.get);

const NOW = 1_800_000_000_000;
/** The device's clock is late by so much. */
const OFFSET_MS = 300_000;

const seat = (name: string, team: number, more = {}) => ({
  userId: name,
  name,
  team,
  handCount: 5,
  connected: true,
  out: false,
  ...more,
});
const PLAYING = {
  gameId: 'g1',
  status: 'PLAYING',
  round: 2,
  seats: [seat('Bia', 1), seat('Jorginho', 2, { connected: false })],
  scores: { 1: 5, 2: 4 },
  targetScore: 6,
  handNumber: 7,
  boneyardCount: 14,
  board: [{ tile: [6, 6], side: 'right', flipped: false }],
  currentSeat: 0,
  turnDeadlineAt: NOW + OFFSET_MS + 14_000,
};
const OVER = { ...PLAYING, status: 'FINISHED', winnerTeam: 1, scores: { 1: 6, 2: 4 }, currentSeat: null };
const live = (gameId: string, spectatable = true) => ({
  gameId,
  status: 'PLAYING',
  spectatable,
  players: [seat('Ana', 1), seat('Leo', 2)],
  scores: { 1: 2 },
});

let tables: Record<string, object>;
const asked = (gameId: string) => get.mock.calls.filter(([path]) => path.includes(`/${gameId}/`)).length;

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'], now: NOW });
  useGameStore.setState({ serverOffsetMs: OFFSET_MS });
  tables = { g1: PLAYING, g3: { ...PLAYING, gameId: 'g3', board: [], currentSeat: null } };
  get.mockReset().mockImplementation(async (path) => {
    if (path.endsWith('/live'))
      return { data: { currentRound: 2, tables: [live('g1'), live('g2', false), live('g3')] } } as never;
    const table = tables[path.split('/').at(-2)!];
    if (!table) throw Object.assign(new Error(), { response: { status: 404 } });
    return { data: table } as never;
  });
});
afterEach(disconnectSocket);

const open = (below: Parameters<typeof openScreen>[2] = { below: ['Main', 'TournamentWaiting'] }) =>
  openScreen('TournamentSpectate', TournamentSpectateScreen, {
    params: { tournamentId: 'cup', gameId: 'g1' },
    ...below,
  });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const isShown = (text: string) => screen.queryByText(text) !== null;

test('a running table shows its score, its players and whose turn it is, by the clock of the server', async () => {
  await open();
  for (const text of ['Rodada 2 · Mesa 1', 'AO VIVO', 'Até 6 pts', 'Mão 7', 'Dorme: 14', 'Offline'])
    expect(isShown(text)).toBe(true);
  screen.getByLabelText('Bia, 5 pedras na mão, jogando agora');
  expect(isShown('Jogando\u00a0· 14s')).toBe(true);
  await pass(9000);
  expect(isShown('Jogando\u00a0· 5s')).toBe(true);

  tables.g1 = { ...PLAYING, currentSeat: null };
  await pass(2000);
  expect(isShown('Fim da mão · a próxima já vai começar')).toBe(true);
});

test('a match that is over names its winner, is asked for no more, and leads to another table', async () => {
  await open();
  tables.g1 = OVER;
  await pass(2000);
  for (const text of ['PARTIDA ENCERRADA', 'ENCERRADA', 'Bia venceu', '6 × 4'])
    expect(isShown(text)).toBe(true);
  const questions = asked('g1');
  await pass(10_000);
  expect(asked('g1')).toBe(questions);

  // The second table cannot be watched.
  await press('Assistir outra mesa');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ tournamentId: 'cup', gameId: 'g3' });
  for (const text of ['Rodada 2 · Mesa 3', 'AO VIVO', 'Aguardando a primeira pedra…'])
    expect(isShown(text)).toBe(true);
  expect(isShown('PARTIDA ENCERRADA')).toBe(false);
});

test('a table that is gone says so, and is shown again when it comes back', async () => {
  await open();
  delete tables.g1;
  await pass(2000);
  expect(isShown('Esta mesa não está mais disponível.')).toBe(true);
  expect(isShown('Até 6 pts')).toBe(false);
  tables.g1 = PLAYING;
  await pass(2000);
  expect(isShown('Até 6 pts')).toBe(true);
});

test.each<[string, object, boolean]>([
  ['tournament:match_ready', { tournamentId: 'cup' }, true],
  ['tournament:next_game', {}, true],
  ['tournament:started', { tournamentId: 'other cup' }, false],
])('%s with %j leads back to the screen below: %s', async (event, payload, leaves) => {
  const wire = openWire();
  assignSocket(wire.socket);
  await open();
  await act(async () => wire.say(event, payload));
  expect(openRoutes()).toEqual(['Main', 'TournamentWaiting', ...(leaves ? [] : ['TournamentSpectate'])]);
});

test('the phone’s key leads back, without a screen below to the tournaments of the lobby', async () => {
  await open({});
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Main', params: { tab: 'torneios' } });
});
