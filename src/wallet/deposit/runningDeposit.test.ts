import { AppState } from 'react-native';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { notifyUser } from '../parts/notifyUser';
import { findDeposit, followDeposit, resumeDeposit, useRunningDeposit, watchDeposit } from './runningDeposit';

jest.mock('../../services/api', () => ({
  api: { get: jest.fn() },
  apiPathSegment: (id: string) => id,
}));
jest.mock('../parts/notifyUser', () => ({ notifyUser: jest.fn() }));
const get = api.get as jest.Mock;

const LATER = new Date(Date.now() + 600_000).toISOString();
const CHARGE = { id: 'one', code: 'pix', amount: 20, expiresAt: Date.parse(LATER) };
const OPEN = { status: 'PENDING', amount: 20, qrCode: 'pix', expiresAt: LATER };
const SENT_BACK = { status: 'REFUND_PENDING', amount: 20, thirdPartyRefundUserMessage: 'Volta já.' };
const PAID = 'Depósito de R$\u00a020,00 confirmado.';

const answer = (reply: object) => get.mockResolvedValue({ data: reply });
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const signIn = (id: string | null) => useAuthStore.setState({ user: id ? { id } : null });

let players = 0;
beforeEach(async () => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  players += 1;
  useToastStore.setState({ toasts: [] });
  signIn(`ana-${players}`);
  useAuthStore.setState({ refreshUser: async () => true });
  answer(OPEN);
});

test.each([
  ['is paid', { ...OPEN, status: 'COMPLETED' }, [PAID]],
  [
    'is paid with a coupon',
    { ...OPEN, status: 'COMPLETED', couponBonusStatus: 'granted', couponBonusAmount: 10 },
    [`${PAID} Bônus de R$\u00a010,00 creditado na sua carteira.`],
  ],
  ['is paid by somebody else', SENT_BACK, ['Volta já.']],
  ['expires', { status: 'CANCELLED', pixExpired: true }, []],
])(
  'a charge that %s is told once, wherever its player is, and nobody asks for it any more',
  async (_, reply, told) => {
    followDeposit(CHARGE);
    await pass(15_000);
    expect([get.mock.calls.length, toasts()]).toEqual([1, []]);
    answer(reply);
    await pass(15_000);
    expect([get.mock.calls.length, toasts()]).toEqual([2, told]);
    expect(notifyUser).not.toHaveBeenCalled();
    await pass(60_000);
    await resumeDeposit();
    expect(get).toHaveBeenCalledTimes(2);
  },
);

test('its dialog asks more often, and says itself how it ends', async () => {
  followDeposit(CHARGE);
  const leave = watchDeposit();
  answer(SENT_BACK);
  await pass(3000);
  expect(useRunningDeposit.getState()?.state.status).toBe('REFUND_PENDING');
  expect([toasts(), jest.mocked(notifyUser).mock.calls.length]).toEqual([[], 1]);
  leave();
  expect(useRunningDeposit.getState()).toBeNull();
});

test('it outlasts the page, a lost line, and a visit of another player', async () => {
  followDeposit(CHARGE);
  const [ana, bia] = [`ana-${players}`, `bia-${players}`];
  signIn(bia);
  await resumeDeposit();
  await pass(60_000);
  expect([useRunningDeposit.getState(), get.mock.calls.length]).toEqual([null, 0]);

  signIn(ana);
  get.mockRejectedValue(new Error('Network Error'));
  await resumeDeposit();
  expect(useRunningDeposit.getState()).toMatchObject({ ...CHARGE, isUnsure: true });
  answer({ ...OPEN, status: 'COMPLETED' });
  await pass(15_000);
  expect(toasts()).toEqual([PAID]);
});

test('what the server no longer knows is dropped', async () => {
  followDeposit(CHARGE);
  get.mockRejectedValue({ response: { status: 404 } });
  await pass(60_000);
  expect([useRunningDeposit.getState(), get.mock.calls.length, toasts()]).toEqual([null, 1, []]);
});

test('the history leads to a charge of another device, but neither to one that is over nor past a newer one', async () => {
  answer({ ...OPEN, status: 'COMPLETED' });
  expect(await findDeposit('old')).toBe(false);
  expect(toasts()).toEqual([]);

  answer(OPEN);
  expect(await findDeposit('other')).toBe(true);
  expect(useRunningDeposit.getState()).toMatchObject({ id: 'other', code: 'pix', amount: 20 });

  const late = findDeposit('late');
  followDeposit(CHARGE);
  expect(await late).toBe(false);
  expect(useRunningDeposit.getState()?.id).toBe('one');
});
