import { api } from '../../services/api';
import { sendChallenge } from './chatChallengesApi';

jest.mock('../../lobby/searchControl', () => ({ endSearch: jest.fn() }));
jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));

const TO_BIA = { toId: 'bia', mode: 'INDIVIDUAL_1V1', betAmount: 5 } as const;
const answered = (status: number) => ({ response: { status, data: {} } });

test.each([
  ['got lost on the way back', { request: {} }, { id: 'c1', to: { id: 'bia' } }, true],
  ['got lost on the way there', { request: {} }, { id: 'c0', to: { id: 'caio' } }, false],
  ['was refused', answered(409), { id: 'c1', to: { id: 'bia' } }, false],
])('a challenge that %s', async (_, failure, outgoing, isSent) => {
  jest.mocked(api.post).mockRejectedValue(failure);
  jest.mocked(api.get).mockResolvedValue({ data: { incoming: [], outgoing } } as never);
  const outcome = await sendChallenge(TO_BIA, false).then(
    () => true,
    () => false,
  );
  expect(outcome).toBe(isSent);
});
