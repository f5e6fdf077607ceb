import { getItem, setItem } from '../platform/storage';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { useClubCoinsStore } from '../store/clubCoins.store';
import { useCelebrationStore } from './celebration.store';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));

const get = api.get as jest.Mock;
const post = api.post as jest.Mock;
const store = () => useCelebrationStore.getState();
const coins = () => useClubCoinsStore.getState();
const pendingKeys = () => store().pending.map(({ key }) => key);
const unlocked = (...keys: string[]) => keys.map((key) => ({ key, title: key.toUpperCase(), coins: 5 }));
const serverLists = (...keys: string[]) =>
  get.mockResolvedValue({ data: { pendingCelebrations: unlocked(...keys), balance: 100 } });
const sentKeys = () => post.mock.calls.map(([, body]: [string, { keys: string[] }]) => body.keys);
const signIn = (id: string | null) => useAuthStore.setState({ user: id ? ({ id } as UserRecord) : null });
const noAnswer = new Error('Network Error');

/** Answers by hand. */
function holdAnswer(request: jest.Mock) {
  let answer: (data: object) => void = () => undefined;
  request.mockReturnValueOnce(new Promise((resolve) => (answer = (data) => resolve({ data }))));
  return (data: object) => answer(data);
}

let players = 0;
beforeEach(() => {
  signIn(null);
  signIn(`player-${++players}`);
  post.mockReset().mockResolvedValue({ data: {} });
  get.mockReset();
});

test('what was celebrated is told to the server once, and never shown again on this device', async () => {
  serverLists('a', 'b');
  await store().refresh();
  post.mockResolvedValue({ data: { balance: 130 } });
  await store().markSeen([' a ', 'a', '', 'b']);
  expect(sentKeys()).toEqual([['a', 'b']]);
  expect([pendingKeys(), coins().balance]).toEqual([[], 130]);
  expect(await getItem(`achievement_celebrations_seen:player-${players}`)).toBe('["a","b"]');

  serverLists('a', 'c');
  await store().refresh();
  expect(pendingKeys()).toEqual(['c']);
});

test('many keys go in parts, and those after a lost one stay', async () => {
  const keys = Array.from({ length: 85 }, (_, index) => `k${index}`);
  serverLists(...keys);
  await store().refresh();
  coins().setBalance(7);
  post.mockResolvedValueOnce({ data: {} }).mockRejectedValueOnce(noAnswer);
  await store().markSeen(keys);
  expect(sentKeys().map(({ length }) => length)).toEqual([40, 40]);
  expect(pendingKeys()).toEqual(keys.slice(40));
  expect(coins().balance).toBe(7);
});

test('a second press closes the celebration without a server, which is told later', async () => {
  serverLists('a');
  await store().refresh();
  post.mockRejectedValue(noAnswer);
  await store().markSeen(['a']);
  expect(pendingKeys()).toEqual(['a']);
  await store().markSeen(['a']);
  expect(pendingKeys()).toEqual([]);

  await store().refresh();
  store().setPending(unlocked('a', 'b'), Date.now() + 1);
  expect(pendingKeys()).toEqual(['b']);
  expect(await getItem(`achievement_celebrations_seen:player-${players}`)).toBeNull();

  post.mockReset().mockResolvedValue({ data: {} });
  await store().refresh();
  await store().refresh();
  expect(sentKeys()).toEqual([['a']]);
  expect(await getItem(`achievement_celebrations_seen:player-${players}`)).toBe('["a"]');
});

test('a list from before the press brings nothing back; a later one may', async () => {
  const answerPost = holdAnswer(post);
  const askedAt = Date.now();
  const marking = store().markSeen(['a']);
  store().setPending(unlocked('a', 'b'), askedAt);
  expect(pendingKeys()).toEqual(['b']);
  answerPost({});
  await marking;
  store().setPending(unlocked('a', 'b'), askedAt);
  expect(pendingKeys()).toEqual(['b']);
  store().setPending(unlocked('a'), Date.now() + 1);
  expect(pendingKeys()).toEqual(['a']);
});

test('the next player sees nothing of the former one', async () => {
  serverLists('a');
  await store().refresh();
  const answerGet = holdAnswer(get);
  const late = store().refresh();
  const answerPost = holdAnswer(post);
  const marking = store().markSeen(Array.from({ length: 41 }, (_, index) => `k${index}`));
  signIn('next');
  expect([pendingKeys(), coins().balance]).toEqual([[], null]);
  answerGet({ pendingCelebrations: unlocked('b'), balance: 9 });
  answerPost({ balance: 9 });
  await Promise.all([late, marking]);
  expect([pendingKeys(), coins().balance]).toEqual([[], null]);
  expect(post).toHaveBeenCalledTimes(1);
  expect(await getItem('achievement_celebrations_seen:next')).toBeNull();
});

test('the profile that comes after the first answer keeps it, and a broken memory counts as empty', async () => {
  signIn(null);
  await setItem('achievement_celebrations_seen', '{"a":1}');
  serverLists('a');
  await store().refresh();
  signIn('late');
  expect([store().pending, coins().balance]).toEqual([unlocked('a'), 100]);
});

test('without an answer everything stays', async () => {
  serverLists('a');
  await store().refresh();
  get.mockRejectedValue(noAnswer);
  await expect(store().refresh()).rejects.toThrow();
  expect([store().pending, coins().balance]).toEqual([unlocked('a'), 100]);
});
