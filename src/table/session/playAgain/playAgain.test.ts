import { openWire } from '../../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { storeConsent } from '../../../lobby/consent';
import { fetchActiveGame, type ActiveGame } from '../../../services/activeGamePoll';
import { lobby } from '../../../lobby/lobby.store';
import { removeItem } from '../../../platform/storage';
import { readProtection } from '../../../protection/paidPlayProtection';
import { refreshProtection } from '../../../protection/protection.store';
import { assignSocket } from '../../../services/realtime/socketState';
import { disconnectSocket } from '../../../services/socket';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import type { GameTable } from '../gameTable';
import { closePauseSuggestion, closePlayAgain, playAgain, playAgainWithEmail } from './playAgain';
import { endSearch } from './playAgainSearch';

const mockOpenRoute = jest.fn();

jest.mock('../../../platform/audio', () => ({}));
jest.mock('../../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
jest.mock('../../../protection/protection.store', () => ({
  ...jest.requireActual<object>('../../../protection/protection.store'),
  refreshProtection: jest.fn(),
}));
jest.mock('../../../services/activeGamePoll', () => ({ fetchActiveGame: jest.fn() }));
jest.mock('../../../navigation/navigationRef', () => ({
  navigationRef: { isReady: () => true, getCurrentRoute: () => ({ params: { gameId: 'g1' } }) },
  currentRouteName: () => 'Game',
  openRoute: (...route: unknown[]) => mockOpenRoute(...route),
}));

const VERIFIED = { id: 'me', phone_verified: true, cpf_verified: true, kyc_document_status: 'APPROVED' };
const JOIN = {
  name: 'queue:join',
  payload: { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: false },
};

let wire: ReturnType<typeof openWire>;
let table: GameTable;
/** Lets the user's record arrive, for which every press waits. */
let knowUser: () => void;

beforeEach(async () => {
  await storeConsent();
  // The client's own waiting for a connection would outlast the test.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.mocked(fetchActiveGame).mockResolvedValue({ game: null });
  jest.mocked(refreshProtection).mockResolvedValue(null);
  wire = openWire();
  assignSocket(wire.socket);
  table = tableOnTurn([], { rules: { mode: 'INDIVIDUAL_1V1', canDraw: false } });
  table.isOpen = true;
  knowUser = () => undefined;
  useAuthStore.setState({ user: VERIFIED, refreshUser: async () => true });
  useGameStore.setState({
    gameResult: {
      gameId: 'g1',
      mode: 'INDIVIDUAL_1V1',
      betAmount: 5,
      players: [{ userId: 'me' }, { userId: 'other' }],
    },
    lastQueue: null,
    queueStatus: 'idle',
  });
});

const answerPings = () =>
  wire.sent.forEach(({ name, answer }) => {
    if (name === 'conn:ping') answer();
  });

afterEach(() => {
  closePlayAgain(table);
  answerPings();
  disconnectSocket();
});

const settle = () => new Promise((resolve) => setImmediate(resolve));
/** What the server has heard of the queue. */
const heard = () =>
  wire.sent.flatMap(({ name, payload }) => (name.startsWith('queue:') ? [{ name, payload }] : []));
const names = () => heard().map(({ name }) => name);
const shown = () => {
  const { isSearching, error } = table.state.getState();
  return [isSearching, error?.text ?? null];
};
const openedGames = () => mockOpenRoute.mock.calls.map(([, params]) => params?.gameId);
const activeGame = (id: string): { game: ActiveGame } => ({ game: { id, status: 'WAITING' } });

function holdUser(): void {
  const refresh = new Promise<boolean>((resolve) => (knowUser = () => resolve(true)));
  useAuthStore.setState({ refreshUser: () => refresh });
}

test('two taps queue once, and the game that is found opens once', async () => {
  await Promise.all([playAgain(table), playAgain(table)]);
  expect(heard()).toEqual([JOIN]);
  expect(shown()).toEqual([true, null]);
  wire.say('queue:joined', {});
  expect(useGameStore.getState()).toMatchObject({ queueStatus: 'queuing', lastQueue: JOIN.payload });
  wire.say('game:found', { gameId: 'g1' });
  expect(openedGames()).toEqual([]);
  wire.say('game:found', { gameId: 'g2' });
  wire.say('game:found', { gameId: 'g2' });
  closePlayAgain(table);
  expect(openedGames()).toEqual(['g2']);
  expect(names()).toEqual(['queue:join']);
});

test.each([
  ['cancelled', () => endSearch(table)],
  ['left', () => closePlayAgain(table)],
])('a search that is %s before it begins never queues', async (_how, end) => {
  holdUser();
  const pressed = playAgain(table);
  await settle();
  end();
  useAuthStore.setState({ user: { id: 'me' } });
  knowUser();
  await pressed;
  expect(heard()).toEqual([]);
  expect(shown()).toEqual([false, null]);
});

test('a press after a cancel is a search of its own', async () => {
  holdUser();
  const first = playAgain(table);
  await settle();
  endSearch(table);
  const second = playAgain(table);
  knowUser();
  await Promise.all([first, second]);
  expect(heard()).toEqual([JOIN]);
  expect(shown()).toEqual([true, null]);
});

test('a search without a connection begins with the next one, and goes on over every other', async () => {
  wire.drop();
  await playAgain(table);
  expect(heard()).toEqual([]);
  wire.connect();
  await settle();
  expect(heard()).toEqual([JOIN]);
  // The answer, or the request itself, may have been lost.
  wire.drop();
  wire.connect();
  await settle();
  expect(heard()).toEqual([JOIN, JOIN]);

  wire = openWire();
  assignSocket(wire.socket);
  wire.drop();
  wire.connect();
  await settle();
  expect(heard()).toEqual([JOIN]);
});

test('a game that was found while the line was down is not missed', async () => {
  await playAgain(table);
  wire.drop();
  jest.mocked(fetchActiveGame).mockResolvedValue(activeGame('g2'));
  wire.connect();
  await settle();
  expect(openedGames()).toEqual(['g2']);
  expect(names()).toEqual(['queue:join']);
});

test('a cancel is told until the server has heard it, also when the table is left', async () => {
  await playAgain(table);
  wire.drop();
  endSearch(table);
  closePlayAgain(table);
  wire.connect();
  wire.drop();
  expect(names()).toEqual(['queue:join', 'queue:leave']);
  wire = openWire();
  assignSocket(wire.socket);
  expect(names()).toEqual(['queue:leave']);
  answerPings();
  wire.drop();
  wire.connect();
  await settle();
  expect(names()).toEqual(['queue:leave']);
});

test('a cancel that comes too late leads to the table, where the entry is paid', async () => {
  await playAgain(table);
  endSearch(table);
  wire.say('game:found', { gameId: 'g2' });
  expect(openedGames()).toEqual(['g2']);
});

test.each([
  ['queue:error', { message: 'Saldo insuficiente.', code: 'OTHER' }, 'Saldo insuficiente.'],
  ['queue:error', { message: 'As mesas estão fechadas.', code: 'ROOMS_LOCKED' }, 'As mesas estão fechadas.'],
  ['queue:expired', { message: 'Ninguém apareceu.' }, 'Ninguém apareceu.'],
  ['queue:expired', undefined, 'Falha ao procurar nova partida'],
])('%s %j ends the search with a word', async (event, payload, text) => {
  await playAgain(table);
  wire.say(event, payload);
  expect(shown()).toEqual([false, text]);
  expect(names()).toEqual(['queue:join', 'queue:leave']);
});

test('a missing e-mail opens its gate, which leads on once it is confirmed', async () => {
  await playAgain(table);
  wire.say('queue:error', { code: 'EMAIL_VERIFICATION_REQUIRED', message: 'Confirme.' });
  expect(table.state.getState()).toMatchObject({ emailGateOpen: true, error: null });
  useAuthStore.setState({ user: { id: 'me', email_verified: false } });
  expect(await playAgainWithEmail(table)).toBe(false);
  useAuthStore.setState({ user: { ...VERIFIED, email_verified: true } });
  expect(await playAgainWithEmail(table)).toBe(true);
  await settle();
  expect(table.state.getState().emailGateOpen).toBe(false);
  expect(names().filter((name) => name === 'queue:join')).toHaveLength(2);
});

test('a new nickname is chosen on its screen, which the result does not cover', async () => {
  await playAgain(table);
  wire.say('queue:error', { code: 'NICKNAME_CHANGE_REQUIRED', message: 'Escolha.' });
  expect(mockOpenRoute).toHaveBeenCalledWith('NicknameChange');
  expect(table.state.getState().viewingBoard).toBe(true);
});

const NOT_VERIFIED = 'Para jogar valendo dinheiro, conclua sua verificação de identidade.';

test.each([
  [{ phone_verified: false }, null],
  [{ kyc_document_status: 'PENDING' }, 'Seus documentos estão em análise, até 48 horas. Avisamos você.'],
  [{ kyc_document_status: 'NONE' }, NOT_VERIFIED],
  [{ cpf_verified: false }, NOT_VERIFIED],
])('who is not verified is led to the check of their identity: %j', async (gap, text) => {
  useAuthStore.setState({ user: { ...VERIFIED, ...gap } });
  await playAgain(table);
  expect(shown()).toEqual([false, text]);
  expect(heard()).toEqual([]);
  expect(mockOpenRoute).toHaveBeenCalledWith('KYC', { reason: 'play' });
  expect(table.state.getState().viewingBoard).toBe(true);
});

test('who has not agreed to the terms does not queue, and is asked', async () => {
  await removeItem('@pedravox_consent_v1');
  const { consentRequests } = lobby();
  await playAgain(table);
  expect(shown()).toEqual([false, 'Aceite os Termos de Uso para jogar.']);
  expect(heard()).toEqual([]);
  expect(lobby().consentRequests).toBe(consentRequests + 1);
});

test('without any way to the server the search says so', async () => {
  disconnectSocket();
  await playAgain(table);
  expect(shown()).toEqual([false, expect.any(String)]);
});

test.each([
  ['says no', false, [JOIN]],
  ['pauses', true, []],
])(
  'after losses a pause is suggested before the next stake, and who %s is taken at their word',
  async (...given) => {
    const [, hasPaused, sent] = given;
    const pauseSuggestion = { show: true, message: 'Que tal uma pausa?' };
    jest.mocked(refreshProtection).mockResolvedValue(readProtection({ pauseSuggestion }));
    await playAgain(table);
    expect([heard(), shown()]).toEqual([[], [false, null]]);
    expect(table.state.getState().pauseSuggestion).toBe('Que tal uma pausa?');
    closePauseSuggestion(table, hasPaused);
    await settle();
    expect(heard()).toEqual(sent);
    expect(table.state.getState().pauseSuggestion).toBeNull();
  },
);

test('whether a pause is to be suggested is not waited for long', async () => {
  jest.mocked(refreshProtection).mockReturnValue(new Promise(() => undefined));
  const pressed = playAgain(table);
  await jest.advanceTimersByTimeAsync(3000);
  await pressed;
  expect(heard()).toEqual([JOIN]);
});
