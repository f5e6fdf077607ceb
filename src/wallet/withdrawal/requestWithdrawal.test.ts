import { getItem, setItem } from '../../platform/storage';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { readTransactions } from '../history/walletHistory';
import { requestWithdrawal } from './requestWithdrawal';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../../platform/storage', () => {
  const stored = new Map<string, string>();
  return {
    getItem: jest.fn(async (key: string) => stored.get(key) ?? null),
    setItem: jest.fn(async (key: string, text: string) => void stored.set(key, text)),
    removeItem: jest.fn(async (key: string) => void stored.delete(key)),
  };
});
const post = api.post as jest.Mock;
const get = api.get as jest.Mock;

let players = 0;
beforeEach(() => {
  players += 1;
  useAuthStore.setState({ user: { id: `ana-${players}` } });
  get.mockResolvedValue({ data: {} });
});

const ask = (amount = 20, known: object = {}) =>
  requestWithdrawal(
    { amount, pixKey: '52998224725', pin: '280495' },
    readTransactions(known),
    () => undefined,
  ).catch(() => 'thrown');
const keys = () => post.mock.calls.map(([, , options]) => String(options?.headers?.['Idempotency-Key']));

const LOST = new Error('Network Error');
const refusal = (status: number, code?: string) => ({ response: { status, data: { code } } });
const history = (change: object) => ({
  transactions: [
    {
      type: 'WITHDRAWAL',
      status: 'PROCESSING',
      amount: '-20.00',
      created_at: new Date().toISOString(),
      ...change,
    },
  ],
});
const AN_HOUR_AGO = new Date(Date.now() - 3_600_000).toISOString();

test.each<[string, unknown, object | null, string, boolean]>([
  ['no answer, and no history', LOST, null, 'open', true],
  ['no answer, and nothing in the history', LOST, {}, 'open', true],
  ['no answer, and an older withdrawal', LOST, history({ created_at: AN_HOUR_AGO }), 'open', true],
  ['no answer, and another sum', LOST, history({ amount: -25 }), 'open', true],
  ['no answer, but the withdrawal', LOST, history({}), 'made', false],
  ['no answer, but the refusal of the bank', LOST, history({ status: 'FAILED' }), 'refused', false],
  ['a service in trouble', refusal(502), {}, 'open', true],
  ['a bank that has yet to decide', refusal(409, 'WITHDRAWAL_PENDING_RECONCILE'), {}, 'open', true],
  ['a wrong PIN', refusal(403, 'PIN_WRONG'), {}, 'thrown', false],
])(
  'after %s the next withdrawal of the same sum is the same one',
  async (_, failure, found, told, isSame) => {
    post.mockRejectedValueOnce(failure).mockResolvedValue({ data: {} });
    if (found) get.mockResolvedValue({ data: found });
    else get.mockRejectedValue(LOST);
    expect(await ask()).toBe(told);
    expect(await ask()).toBe('accepted');
    const [first, second] = keys();
    expect(first === second).toBe(isSame);
  },
);

test('a withdrawal of the same sum that was known a moment before is another one', async () => {
  const before = history({});
  post.mockRejectedValue(LOST);
  get.mockResolvedValue({ data: before });
  expect(await ask(20, before)).toBe('open');
});

test('other sums, an ended session and a full device in between change nothing about one without an answer', async () => {
  jest.mocked(setItem).mockRejectedValueOnce(new Error('No room left'));
  post
    .mockRejectedValueOnce(LOST)
    .mockRejectedValueOnce(refusal(401))
    .mockRejectedValueOnce({ wasNeverSent: true })
    .mockResolvedValue({ data: {} });
  for (const amount of [20, 20, 20, 50, 20, 20]) await ask(amount);
  const [first, second, third, other, repeated, next] = keys();
  expect([second, third, repeated]).toEqual([first, first, first]);
  expect(new Set([first, other, next]).size).toBe(3);
  expect(await getItem(`@pedravox_withdrawals_ana-${players}`)).toBeNull();
});
