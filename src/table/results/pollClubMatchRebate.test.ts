import { api } from '../../services/api';
import { pollClubMatchRebate } from './pollClubMatchRebate';

jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
const get = jest.mocked(api.get);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Answer = object | number;

/** Answers in order, the last one again and again; a number is the status of a refusal. Seconds of the requests. */
async function poll(answers: readonly Answer[], answerMs = 0, wantedMs = Infinity) {
  const startedAt = Date.now();
  const askedAt: number[] = [];
  get.mockImplementation(async () => {
    const answer = answers[Math.min(askedAt.length, answers.length - 1)];
    askedAt.push((Date.now() - startedAt) / 1000);
    if (answerMs) await new Promise((resolve) => setTimeout(resolve, answerMs));
    if (typeof answer === 'number') throw Object.assign(new Error(), { response: { status: answer } });
    return { data: answer } as never;
  });
  const result = pollClubMatchRebate('g1', () => Date.now() - startedAt < wantedMs);
  await jest.advanceTimersByTimeAsync(60_000);
  return { askedAt, rebate: await result };
}

const found = { amountBRL: 12.5, tierName: 'Mestre' };

test.each<[string, Answer[], number[], object | null]>([
  ['a rebate that is late', [404, 503, { amountBRL: '12.5', tierName: ' Mestre ' }], [0, 2, 4], found],
  ['none', [404], [0, 2, 4, 6, 8, 10], null],
  [
    'nothing',
    [{ amountBRL: 0, tierName: 'Mestre' }, { amountBRL: 1, tierName: ' ' }, found],
    [0, 2, 4],
    found,
  ],
  ['a refusal', [401], [0], null],
])('asks for %s', async (_, answers, askedAt, rebate) => {
  expect(await poll(answers)).toEqual({ askedAt, rebate });
});

test('starts nothing late, or when nobody waits for it', async () => {
  expect(await poll([404], 3000)).toEqual({ askedAt: [0, 5, 10], rebate: null });
  expect(await poll([404], 0, 3000)).toEqual({ askedAt: [0, 2], rebate: null });
});
