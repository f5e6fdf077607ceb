import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { useChallengesStore } from './challenges.store';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), put: jest.fn() } }));

const state = useChallengesStore.getState;
const ids = () => state().incoming.map(({ id }) => id);
const signIn = (id: string) => useAuthStore.setState({ user: { id } as UserRecord });

/** The server takes its time, and the test says when it answers. */
function holdAnswers(method: 'get' | 'put') {
  const answers: ((data: object) => Promise<void>)[] = [];
  jest.mocked(api[method]).mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push(async (data) => {
          resolve({ data } as never);
          await new Promise(setImmediate);
        });
      }),
  );
  return answers;
}

beforeEach(() => {
  signIn('nobody');
  signIn('ana');
});

test('only the newest answer counts, whichever comes last', async () => {
  const answers = holdAnswers('get');
  void state().refresh();
  void state().refresh();
  await answers[1]({ incoming: [{ id: 'new' }] });
  await answers[0]({ incoming: [{ id: 'old' }] });
  expect(ids()).toEqual(['new']);
});

test('the next player gets nothing that was asked for the one before', async () => {
  const answers = holdAnswers('get');
  const [saved] = [holdAnswers('put')];
  void state().refresh();
  void state().loadConfig();
  await answers[1]({ enabled: true });
  void state().loadConfig();
  void state().setReceiving(false);
  signIn('bia');
  await answers[0]({ incoming: [{ id: 'for-ana' }] });
  await answers[2]({ enabled: true });
  await saved[0]({ receiving: false });
  expect([state().config, ids()]).toEqual([null, []]);
});

test('who receives no challenges any more has none, once the server agrees', async () => {
  const answers = holdAnswers('get');
  void state().refresh();
  void state().loadConfig();
  await answers[0]({ incoming: [{ id: 'a' }] });
  await answers[1]({ enabled: true });
  jest.mocked(api.put).mockRejectedValueOnce(new Error('Lost'));
  await expect(state().setReceiving(false)).rejects.toThrow('Lost');
  expect([state().config?.receiving, ids()]).toEqual([true, ['a']]);
  jest.mocked(api.put).mockResolvedValueOnce({ data: { receiving: false } } as never);
  await state().setReceiving(false);
  expect([state().config?.receiving, ids()]).toEqual([false, []]);
});
