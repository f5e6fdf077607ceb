import { api } from '../services/api';
import { useClubChallengesStore } from './clubChallenges.store';

const { acknowledge, refresh, reset } = useClubChallengesStore.getState();
const celebrations = (...ids: number[]) => ids.map((id) => ({ id, reward: { kind: 'COINS', coins: 10 } }));
const shown = () => useClubChallengesStore.getState().view?.celebrations.map(({ id }) => id);

const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');
const answer = (data: unknown) => get.mockResolvedValueOnce({ data } as never);

beforeEach(() => {
  jest.useFakeTimers();
  reset();
  get.mockReset();
  post.mockReset().mockResolvedValue({} as never);
});
afterEach(() => jest.useRealTimers());

test('screens that come up one after another share an answer; who must know asks anew', async () => {
  answer({ enabled: true });
  await Promise.all([refresh(), refresh({ force: true })]);
  jest.advanceTimersByTime(10_000);
  await refresh();
  expect(get).toHaveBeenCalledTimes(1);
  answer({ enabled: true });
  await refresh({ force: true });
  jest.advanceTimersByTime(16_000);
  get.mockRejectedValueOnce(new Error('no line'));
  await refresh();
  expect(get).toHaveBeenCalledTimes(3);
  expect(useClubChallengesStore.getState()).toMatchObject({ status: 'ready', view: { enabled: true } });
});

test('a celebration that was seen does not come back, whatever the server still lists', async () => {
  answer({ celebrations: celebrations(1, 2) });
  await refresh();
  acknowledge([1]);
  expect(shown()).toEqual([2]);
  expect(post).toHaveBeenCalledWith('/game/me/club-challenges/ack', { ids: [1] });
  answer({ celebrations: celebrations(1, 2, 3) });
  await refresh({ force: true });
  expect(shown()).toEqual([2, 3]);
});

test('an answer for the former player is dropped, and the next one is asked for at once', async () => {
  let late = (_: unknown): void => undefined;
  get.mockReturnValueOnce(new Promise((resolve) => (late = resolve)) as never);
  const former = refresh();
  reset();
  answer({ todayKey: 'next' });
  const next = refresh({ force: true });
  late({ data: { todayKey: 'former' } });
  await Promise.all([former, next]);
  expect(useClubChallengesStore.getState().view?.todayKey).toBe('next');
});
