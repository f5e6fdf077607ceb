import { currentAppState, subscribeAppState, type AppStateStatus } from '../platform/appState';
import { useAuthStore } from '../store/auth.store';
import {
  clearActiveGamePollSession,
  fetchActiveGame,
  subscribeActiveGamePoll,
  type ActiveGameResult,
} from './activeGamePoll';
import { api } from './api';
import { isApiRateLimited } from './rateLimit';
import { getSocket } from './socket';

jest.mock('./api', () => ({ api: { get: jest.fn() } }));
jest.mock('./socket', () => ({ getSocket: jest.fn() }));
jest.mock('./rateLimit', () => ({ isApiRateLimited: jest.fn(() => false) }));
jest.mock('../platform/appState', () => ({ currentAppState: jest.fn(), subscribeAppState: jest.fn() }));

const get = jest.mocked(api.get);
const PLAYING = { id: 'game-1', status: 'PLAYING' };

let stops: (() => void)[] = [];
let changeAppState: (state: AppStateStatus) => void;

function listen() {
  const heard = jest.fn<void, [ActiveGameResult]>();
  stops.push(subscribeActiveGamePoll(heard));
  return heard;
}

const answerWith = (game: unknown) => get.mockImplementation(async () => ({ data: { game } }) as never);

/** The request stays open until the returned function answers it. */
function answerLater(): (game: unknown) => void {
  let answer: (game: unknown) => void = () => undefined;
  get.mockImplementationOnce(
    () => new Promise((resolve) => (answer = (game) => resolve({ data: { game } } as never))) as never,
  );
  return (game) => answer(game);
}

const signIn = (id: string) => useAuthStore.setState({ user: { id } });
const setConnected = (connected: boolean) => jest.mocked(getSocket).mockReturnValue({ connected } as never);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(subscribeAppState).mockImplementation((listener) => {
    changeAppState = (state) => {
      jest.mocked(currentAppState).mockReturnValue(state);
      listener(state);
    };
    return () => undefined;
  });
  jest.mocked(currentAppState).mockReturnValue('active');
  jest.mocked(isApiRateLimited).mockReturnValue(false);
  setConnected(true);
  signIn('player-1');
  answerWith(PLAYING);
});

afterEach(() => {
  stops.forEach((stop) => stop());
  stops = [];
  clearActiveGamePollSession();
  jest.useRealTimers();
});

test('asks once for all listeners, and shows a late one what is known', async () => {
  const heard = [listen(), listen(), listen()];
  await pass(0);
  heard.push(listen());
  expect(get).toHaveBeenCalledTimes(1);
  heard.forEach((listener) => expect(listener.mock.calls).toEqual([[{ game: PLAYING }]]));

  await pass(10_000);
  expect(get).toHaveBeenCalledTimes(2);
  heard.forEach((listener) => expect(listener).toHaveBeenCalledTimes(2));
});

test('a listener that throws does not keep the others from the game', async () => {
  stops.push(
    subscribeActiveGamePoll(() => {
      throw new Error('screen is gone');
    }),
  );
  const heard = listen();
  await pass(0);
  expect(heard).toHaveBeenCalledTimes(1);
});

test('asks every 10 s with a socket and every 2.5 s without; a wait that has begun is not shortened', async () => {
  listen();
  await pass(5000);
  setConnected(false);
  await pass(4999);
  expect(get).toHaveBeenCalledTimes(1);
  await pass(1);
  expect(get).toHaveBeenCalledTimes(2);
  await pass(5000);
  expect(get).toHaveBeenCalledTimes(4);
});

test('a slow answer is waited for, and handed out once', async () => {
  setConnected(false);
  const answer = answerLater();
  const heard = listen();
  await pass(6000);
  answer(PLAYING);
  await pass(0);
  expect(get).toHaveBeenCalledTimes(1);
  expect(heard).toHaveBeenCalledTimes(1);
});

test('a request without an answer is given up after 8 s, and the next turn asks again', async () => {
  setConnected(false);
  answerLater();
  const heard = listen();
  await pass(9999);
  expect(get).toHaveBeenCalledTimes(1);
  expect(heard).not.toHaveBeenCalled();
  await pass(1);
  expect(heard).toHaveBeenCalledTimes(1);
});

test('rests in the background and asks at once on return', async () => {
  listen();
  await pass(0);
  changeAppState('background');
  await pass(60_000);
  expect(get).toHaveBeenCalledTimes(1);
  changeAppState('active');
  expect(get).toHaveBeenCalledTimes(2);
  changeAppState('inactive');
  changeAppState('active');
  expect(get).toHaveBeenCalledTimes(2);
  await pass(10_000);
  expect(get).toHaveBeenCalledTimes(3);
});

test('stops with the last listener', async () => {
  listen();
  await pass(0);
  stops.forEach((stop) => stop());
  expect(jest.getTimerCount()).toBe(0);
});

test('an answer for the former player reaches nobody, and the next player is asked for at once', async () => {
  const answerFormer = answerLater();
  const heard = listen();
  const former = fetchActiveGame();
  signIn('player-2');
  answerWith(null);
  const next = fetchActiveGame();
  expect(get.mock.calls[0][1]?.signal?.aborted).toBe(true);
  answerFormer(PLAYING);
  await expect(former).rejects.toThrow();
  await expect(next).resolves.toEqual({ game: null });
  expect(heard).not.toHaveBeenCalled();
});

test('an answer that comes after the player has left is refused', async () => {
  const answer = answerLater();
  const asked = fetchActiveGame();
  useAuthStore.setState({ user: null });
  answer(PLAYING);
  await expect(asked).rejects.toThrow('Active game session changed');
});

test('during a rate-limit cooldown only the own last answer is repeated', async () => {
  const heard = listen();
  await pass(0);
  jest.mocked(isApiRateLimited).mockReturnValue(true);
  get.mockRejectedValue(new Error('RATE_LIMIT_COOLDOWN'));
  await pass(10_000);
  expect(heard).toHaveBeenCalledTimes(2);
  expect(get).toHaveBeenCalledTimes(1);

  signIn('player-2');
  await pass(10_000);
  expect(heard).toHaveBeenCalledTimes(2);
});

test.each([
  [{ status: 'PLAYING' }],
  [{ id: '', status: 'PLAYING' }],
  [{ id: { $ne: 1 }, status: 'PLAYING' }],
  [undefined],
])('takes %j for no game', async (game) => {
  answerWith(game);
  await expect(fetchActiveGame()).resolves.toEqual({ game: null });
});
