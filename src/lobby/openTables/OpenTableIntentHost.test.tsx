import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { openNicknameChangeScreen } from '../../navigation/openNicknameChangeScreen';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { toast } from '../../store/toast.store';
import { setLobby } from '../lobby.store';
import { publishOpenTableIntent, subscribeOpenTableIntent } from '../openTableIntents';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { syncSearch } from '../queue/syncSearch';
import { OpenTableIntentHost } from './OpenTableIntentHost';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn() },
}));
jest.mock('../../navigation/openNicknameChangeScreen', () => ({ openNicknameChangeScreen: jest.fn() }));
jest.mock('../play/handleSelectRoom', () => ({ handleSelectRoom: jest.fn() }));
jest.mock('../queue/syncSearch', () => ({ syncSearch: jest.fn() }));

const INTENT = { openTableId: 'table/1', betAmount: 5 };
const OPEN = { ok: true, openTable: { betAmount: 2.5, remainingMs: 61_500 } };
const CLOSED = { ok: false };

let line: FakeSocket;
/** By event, what the server says; undefined for nothing at all. */
let answers: Record<string, object | undefined>;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(toast, 'warning');
  answers = {};
  line = new FakeSocket();
  const ask = (waitMs: number) => (event: string, payload: unknown) => {
    expect(payload).toEqual({ openTableId: INTENT.openTableId });
    const answer = answers[event];
    if (answer) return Promise.resolve(answer);
    return new Promise((_, reject) => setTimeout(() => reject(new Error('No answer')), waitMs));
  };
  Object.assign(line, { timeout: (waitMs: number) => ({ emitWithAck: ask(waitMs) }) });
  assignSocket(line.asSocket());
  line.open();
  setLobby({ rooms: [{ id: 'five', mode: 'INDIVIDUAL_1V1', stake: 5, isClosed: false }] });
});
afterEach(() => act(disconnectSocket));

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

async function tapNotification(table?: object) {
  answers['open-table:get'] = table;
  const lobby = render(<OpenTableIntentHost isFocused />);
  act(() => publishOpenTableIntent(INTENT));
  await pass();
  return lobby;
}

async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await pass();
}

test('an open table shows how long it waits, and closes when the time is over', async () => {
  await tapNotification(OPEN);
  expect(screen.getByText('Há alguém querendo jogar R$ 2,50')).toBeTruthy();
  expect(screen.getByText('Mesa aberta por mais 01:02')).toBeTruthy();
  await pass(61_500);
  expect(screen.getByText('Essa mesa já fechou')).toBeTruthy();
});

test('a call does not follow the player out of the lobby, nor wait there', async () => {
  const { rerender } = await tapNotification(OPEN);
  for (const isFocused of [false, true]) {
    rerender(<OpenTableIntentHost isFocused={isFocused} />);
    await pass(1000);
    expect(screen.queryByText('ENTRAR NA MESA')).toBeNull();
  }
});

test.each([
  ['has closed', CLOSED, 0],
  ['is not known to be open within 12 s', undefined, 12_000],
  ['has no time left', { ok: true, openTable: { betAmount: 5 } }, 0],
])('a table that %s leads to another at the same stake', async (_, table, waitMs) => {
  await tapNotification(table);
  await pass(waitMs);
  await press('JOGAR R$5 AGORA');
  expect(handleSelectRoom).toHaveBeenCalledWith(expect.objectContaining({ id: 'five' }), '1v1');
  await pass(1000);
  expect(screen.queryByText('Essa mesa já fechou')).toBeNull();
});

test('without a socket the table is asked for by its address', async () => {
  line.drop('transport close');
  jest.mocked(api.get).mockResolvedValue({ data: OPEN } as never);
  await tapNotification();
  expect(api.get).toHaveBeenCalledWith('/notifications/open-tables/table%2F1');
  expect(screen.getByText('Mesa aberta por mais 01:02')).toBeTruthy();
});

test.each<[string, object | undefined, () => void]>([
  ['is taken into the queue', { ok: true, betAmount: 2.5 }, () => expect(syncSearch).toHaveBeenCalled()],
  [
    'needs another nickname',
    { ok: false, code: 'NICKNAME_CHANGE_REQUIRED' },
    () => expect(openNicknameChangeScreen).toHaveBeenCalled(),
  ],
])('the dialog ends when the player %s', async (_, answer, expectNext) => {
  await tapNotification(OPEN);
  answers['open-table:join'] = answer;
  await press('ENTRAR NA MESA');
  expectNext();
  await pass(1000);
  expect(screen.queryByText('ENTRAR NA MESA')).toBeNull();
});

test.each([
  [{ ok: false, error: 'Saldo insuficiente.' }, 'Saldo insuficiente.'],
  [{}, 'Não foi possível entrar na mesa.'],
  [undefined, 'Não foi possível conectar. Tente novamente em instantes.'],
])('after the refusal %j the player may try again', async (answer, text) => {
  await tapNotification(OPEN);
  answers['open-table:join'] = answer;
  await press('ENTRAR NA MESA');
  await pass(12_000);
  expect(toast.warning).toHaveBeenCalledWith(text);
  expect(screen.getByText('ENTRAR NA MESA')).toBeTruthy();
});

test('a table that closed meanwhile is said to have closed, without a toast', async () => {
  await tapNotification(OPEN);
  answers['open-table:join'] = { ok: false, code: 'OPEN_TABLE_EXPIRED', error: 'x' };
  await press('ENTRAR NA MESA');
  expect(screen.getByText('Essa mesa já fechou')).toBeTruthy();
  expect(toast.warning).not.toHaveBeenCalled();
});

test('a call waits a minute for a lobby, and only the newest one', () => {
  const taken = jest.fn();
  const openLobby = () => subscribeOpenTableIntent(taken)();
  publishOpenTableIntent(INTENT);
  publishOpenTableIntent({ ...INTENT, betAmount: 2 });
  openLobby();
  openLobby();
  expect(taken.mock.calls).toEqual([[{ ...INTENT, betAmount: 2 }]]);
  publishOpenTableIntent(INTENT);
  jest.setSystemTime(Date.now() + 60_000);
  openLobby();
  expect(taken).toHaveBeenCalledTimes(1);
});
