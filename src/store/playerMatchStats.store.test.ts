import { useAuthStore } from './auth.store';
import { bumpPlayerMatchStatsAfterGame, usePlayerMatchStatsStore } from './playerMatchStats.store';

const mockGet = jest.fn();
jest.mock('../services/api', () => ({ api: { get: (...args: unknown[]) => mockGet(...args) } }));

/** A question that is answered when the test says so. */
function nextQuestion() {
  let answer: (data: unknown) => void = () => {};
  let fail: () => void = () => {};
  mockGet.mockReturnValueOnce(
    new Promise((resolve, reject) => {
      answer = (data) => resolve({ data });
      fail = () => reject(new Error('no line'));
    }),
  );
  return { answer: (data: unknown) => answer(data), fail: () => fail() };
}

const { refresh } = usePlayerMatchStatsStore.getState();
const held = () => usePlayerMatchStatsStore.getState();
const signIn = (id: string) => useAuthStore.setState({ user: { id } });

beforeEach(() => {
  mockGet.mockReset();
  useAuthStore.setState({ user: null });
  signIn('ana');
});

test('screens share one question, and its numbers are read with care', async () => {
  const question = nextQuestion();
  const both = Promise.all([refresh('ana'), refresh('ana', true)]);
  question.answer({ games: '10', wins: 4, winRate: 47.5, streak: { hostile: true } });
  const read = { games: 10, wins: 4, streak: 0, winRate: 47.5 };
  expect(await both).toEqual([read, read]);
  expect(await refresh('ana')).toEqual(read);
  expect(mockGet).toHaveBeenCalledTimes(1);
  expect(held()).toMatchObject({ userId: 'ana', stats: read });
});

test('after a match the numbers are those asked for after it', async () => {
  const before = nextQuestion();
  const early = refresh('ana');
  const after = nextQuestion();
  const late = bumpPlayerMatchStatsAfterGame('ana');
  expect(mockGet).toHaveBeenCalledTimes(2);
  before.answer({ games: 1 });
  await early;
  expect(held()).toMatchObject({ stats: null });
  after.answer({ games: 2 });
  await late;
  expect(held()).toMatchObject({ stats: { games: 2 } });
});

test('a lost answer keeps what is known; zeros only stand in until the next question', async () => {
  nextQuestion().fail();
  expect(await refresh('ana')).toMatchObject({ games: 0 });
  nextQuestion().answer({ games: 7 });
  expect(await refresh('ana')).toMatchObject({ games: 7 });
  nextQuestion().fail();
  expect(await refresh('ana', true)).toMatchObject({ games: 7 });
  expect(await refresh('ana')).toMatchObject({ games: 7 });
  expect(mockGet).toHaveBeenCalledTimes(3);
});

test('nobody sees the numbers of the player before', async () => {
  const former = nextQuestion();
  const left = refresh('ana');
  signIn('bia');
  former.answer({ games: 900 });
  await left;
  expect(held()).toMatchObject({ stats: null });
  expect(await bumpPlayerMatchStatsAfterGame()).toBeNull();
  expect(mockGet).toHaveBeenCalledTimes(1);
});
