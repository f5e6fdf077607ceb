import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { openWire } from '../../tests/helpers/openWire';
import { beginSearch, currentSearch } from '../lobby/searchControl';
import { openRoute } from '../navigation/navigationRef';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { disconnectSocket } from '../services/socket';
import { useAuthStore } from '../store/auth.store';
import { useGameStore, type MatchProposal } from '../store/game.store';
import { useToastStore } from '../store/toast.store';
import type { UserRecord } from '../store/userRecord';
import { useIsOpenDialog } from '../theme/dialogs/openDialogs';
import { SocialChallengeHost } from './SocialChallengeHost';

jest.mock('../services/api', () => ({
  ...jest.requireActual<object>('../services/api'),
  api: { get: jest.fn(), post: jest.fn(), put: jest.fn() },
}));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

/** What the server lists. */
let incoming: { id: string; from: object; remainingMs: number }[];
/** What it says to a request, by its path, in place of yes. */
let refusals: Partial<Record<string, object>>;
let requests: string[];
let wire: ReturnType<typeof openWire>;

const challengeOf = (name: string, remainingMs = 120_000) => ({
  id: name.toLowerCase(),
  from: { id: `player-${name}`, name },
  remainingMs,
});

const pass = (ms = 600) => act(() => jest.advanceTimersByTimeAsync(ms));
const news = async () => {
  wire.say('social:challenge:changed');
  await pass(250);
};
const shownTitle = () => screen.queryByText(/ te desafiou$/)?.props.children ?? null;

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass();
}

const ask = (method: string) => async (path: string, body?: unknown) => {
  requests.push(
    [method, path.replace('/social/', ''), body && JSON.stringify(body)].filter(Boolean).join(' '),
  );
  const refusal = refusals[path.split('/').at(-1) ?? ''];
  if (refusal) throw { response: refusal };
  if (path.endsWith('/decline')) incoming = incoming.filter(({ id }) => !path.includes(`/${id}/`));
  return { data: {} } as never;
};

beforeEach(() => {
  jest.useFakeTimers();
  incoming = [];
  refusals = {};
  requests = [];
  wire = openWire();
  assignSocket(wire.socket);
  jest.mocked(api.get).mockImplementation(async () => ({ data: { incoming } }) as never);
  jest.mocked(api.post).mockImplementation(ask('POST'));
  jest.mocked(api.put).mockImplementation(ask('PUT'));
  useAuthStore.setState({ user: { id: `${Math.random()}` } as UserRecord });
});
afterEach(() => {
  disconnectSocket();
  jest.mocked(api.get).mockClear();
  jest.useRealTimers();
});

const open = async () => {
  await openScreen('Main', SocialChallengeHost);
  await pass();
};

test('one challenge is shown at a time, the next one when the first has run out, without a question', async () => {
  incoming = [challengeOf('Bia', 5000), challengeOf('Caio')];
  await open();
  expect(shownTitle()).toBe('Bia te desafiou');
  jest.mocked(api.get).mockClear();
  await pass(5000);
  expect(shownTitle()).toBe('Caio te desafiou');
  expect(api.get).not.toHaveBeenCalled();
});

test('a challenge waits until the player has closed what they are paying with', async () => {
  const payment = renderHook(() => useIsOpenDialog('payment', true));
  incoming = [challengeOf('Bia')];
  await open();
  expect(shownTitle()).toBeNull();
  payment.unmount();
  await pass();
  expect(shownTitle()).toBe('Bia te desafiou');
});

test('news that come in a bunch are asked for once', async () => {
  await open();
  jest.mocked(api.get).mockClear();
  incoming = [challengeOf('Bia')];
  for (let times = 0; times < 3; times += 1) {
    wire.say('social:challenge:changed');
    await pass(100);
  }
  await pass();
  expect(api.get).toHaveBeenCalledTimes(1);
  expect(shownTitle()).toBe('Bia te desafiou');
});

test('a match that asks for its player comes first, and so does a sign-up', async () => {
  incoming = [challengeOf('Bia')];
  await open();
  act(() => useGameStore.setState({ matchProposal: {} as MatchProposal }));
  await pass();
  expect(shownTitle()).toBeNull();
  act(() => useGameStore.setState({ matchProposal: null }));
  await pass();
  expect(shownTitle()).toBe('Bia te desafiou');
  act(() => void openRoute('Register'));
  await pass();
  expect(shownTitle()).toBeNull();
});

test('whoever searches for a match leaves the queue for the challenge, and the search is over', async () => {
  incoming = [challengeOf('Bia')];
  refusals.accept = { status: 409, data: { code: 'QUEUE_ACTIVE', error: 'Saia da fila primeiro.' } };
  await open();
  act(() =>
    beginSearch({ params: { mode: 'INDIVIDUAL_1V1', betAmount: 0 }, startedAt: 0, isAdmitted: true }),
  );
  await press('Aceitar');
  expect(screen.getByText('Você está procurando partida. Para aceitar, você sai da fila.')).toBeTruthy();
  expect(currentSearch()).not.toBeNull();
  refusals = {};
  await press('Sair da fila e aceitar');
  expect(requests.at(-1)).toBe('POST challenges/bia/accept {"leaveQueue":true}');
  expect([currentSearch(), useGameStore.getState().queueStatus]).toEqual([null, 'idle']);
});

test('a challenge is declined once, however often the block after it fails', async () => {
  incoming = [challengeOf('Bia')];
  refusals['player-Bia'] = { status: 500, data: {} };
  await open();
  await press('Mais opções');
  await press('Recusar e bloquear Bia');
  await news();
  expect(screen.getByText('Não foi possível bloquear o jogador.')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Aceitar' })).toBeNull();
  await press('Recusar e bloquear Bia');
  const [decline, block] = ['POST challenges/bia/decline', 'PUT blocks/player-Bia'];
  expect(requests).toEqual([decline, block, block]);
  await press('Recusar');
  expect(requests).toHaveLength(3);
  expect(shownTitle()).toBeNull();
});

test.each([
  [404, 'CHALLENGE_GONE', 'Este desafio não está mais de pé.'],
  [409, 'CHALLENGER_BUSY', 'Quem desafiou você não pode jogar agora.'],
])('who accepts too late reads why, though the dialog is gone: %s %s', async (status, code, error) => {
  incoming = [challengeOf('Bia')];
  refusals.accept = { status, data: { code, error } };
  await open();
  incoming = [];
  await press('Aceitar');
  expect(shownTitle()).toBeNull();
  expect(useToastStore.getState().toasts.map(({ message }) => message)).toContain(error);
});

test('what cannot be paid is said in the dialog, and one that is gone can still lead to a block', async () => {
  incoming = [challengeOf('Bia')];
  const error = 'Em desafios vale só o saldo real, sem o bônus.';
  refusals.accept = { status: 409, data: { code: 'INSUFFICIENT_BALANCE', error } };
  refusals.decline = { status: 404, data: { error: 'Este desafio não está mais de pé.' } };
  await open();
  await press('Aceitar');
  expect(screen.getByText(error)).toBeTruthy();
  await press('Mais opções');
  await press('Recusar e bloquear Bia');
  expect(requests.at(-1)).toBe('PUT blocks/player-Bia');
});
