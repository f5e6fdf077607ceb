import { api } from '../../services/api';
import { useChallengesStore } from './challenges.store';
import { sendChallenge } from './chatChallengesApi';

jest.mock('../../lobby/searchControl', () => ({ endSearch: jest.fn() }));
jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));

const TO_BIA = { toId: 'bia', mode: 'INDIVIDUAL_1V1', betAmount: 5 } as const;
const answered = (status: number) => ({ response: { status, data: {} } });

const isSentTo = (toId: string) =>
  sendChallenge({ ...TO_BIA, toId }, false).then(
    () => true,
    () => false,
  );

test.each([
  ['got lost on the way back', { request: {} }, { id: 'c1', to: { id: 'bia' } }, true],
  ['got lost on the way there', { request: {} }, { id: 'c0', to: { id: 'caio' } }, false],
  ['was refused', answered(409), { id: 'c1', to: { id: 'bia' } }, false],
])('a challenge that %s', async (_, failure, outgoing, isSent) => {
  jest.mocked(api.post).mockRejectedValue(failure);
  jest.mocked(api.get).mockResolvedValue({ data: { incoming: [], outgoing } } as never);
  expect(await isSentTo('bia')).toBe(isSent);
});

const LOST = new Error('Network Error');

test.each([
  ['tells of it', 'dora', 'dora', true],
  ['gets lost', 'edu', LOST, true],
  ['knows nothing of it', 'fabi', 'caio', false],
])(
  'a challenge without an answer, when other news are asked for meanwhile, and that %s',
  async (_, toId, last, isSent) => {
    jest.mocked(api.post).mockRejectedValue({ request: {} });
    const answers: ((outgoingTo: string | Error) => void)[] = [];
    jest.mocked(api.get).mockImplementation(
      () =>
        new Promise((resolve, reject) => {
          answers.push((to) =>
            to instanceof Error
              ? reject(to)
              : resolve({ data: { outgoing: { id: `to-${to}`, to: { id: to } } } } as never),
          );
        }),
    );
    const outcome = isSentTo(toId);
    await new Promise(setImmediate);
    void useChallengesStore.getState().refresh();
    answers[0](isSent ? toId : 'caio');
    await new Promise(setImmediate);
    answers[1](last);
    expect(await outcome).toBe(isSent);
  },
);
