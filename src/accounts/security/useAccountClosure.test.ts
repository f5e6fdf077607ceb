import { act, renderHook } from '@testing-library/react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { resetStackTo } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { useAccountClosure } from './useAccountClosure';

jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../../navigation/navigationRef', () => ({ resetStackTo: jest.fn() }));
jest.mock('../../theme/dialogs/confirmAsync', () => ({ confirmAsync: jest.fn() }));
const mockPost = api.post as jest.Mock;
const mockConfirm = confirmAsync as jest.Mock;
const loadStatus = jest.fn(async () => undefined);
const logout = jest.fn();

const open = (hasPin = true) =>
  renderHook(() => useAccountClosure({ requests: useSingleRequest(), hasPin, loadStatus })).result;

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset().mockResolvedValue({ data: {} });
  useAuthStore.setState({ logout: logout.mockResolvedValue(undefined) });
});

const refusal = (status: number) => ({ response: { status, data: {} } });

test.each<[string, string, boolean, unknown]>([
  ['no reply', '482913', true, new Error('Network Error')],
  ['a server in trouble', '482913', true, refusal(502)],
  ['a server in trouble', '593817', false, refusal(502)],
  ['a refusal', '482913', false, refusal(409)],
  ['a success', '482913', false, null],
])('after %s, the next withdrawal by the PIN %s is the same one: %s', async (_, nextPin, isSame, failure) => {
  const panel = open();
  if (failure) mockPost.mockRejectedValueOnce(failure);
  for (const pin of ['482913', nextPin]) {
    act(() => panel.current.field('pin').onChangeText(pin));
    await act(async () => panel.current.finalWithdraw());
  }
  const [first, second] = mockPost.mock.calls.map(([, body]) => body.idempotencyKey);
  expect(first).toMatch(/^close-wd-\d+-[0-9a-z]{1,8}$/);
  expect(second === first).toBe(isSame);
});

test('a withdrawal takes a whole PIN, even from a player who has none', async () => {
  const panel = open(false);
  act(() => panel.current.field('pin').onChangeText('48291'));
  await act(async () => panel.current.finalWithdraw());
  expect(mockPost).not.toHaveBeenCalled();
});

test.each([
  [true, { pin: '' }, { otp: '123456', pin: '' }],
  [false, {}, { otp: '123456' }],
])('with a PIN set (%s) it asks by %j and confirms by %j', async (hasPin, question, answer) => {
  mockConfirm.mockResolvedValue(true);
  const panel = open(hasPin);
  await act(async () => panel.current.requestCloseOtp());
  act(() => panel.current.field('code').onChangeText('123456'));
  await act(async () => panel.current.submit());
  expect(mockPost.mock.calls.map(([, body]) => body)).toEqual([question, answer]);
  expect(loadStatus).toHaveBeenCalledTimes(1);
  expect(logout).not.toHaveBeenCalled();
});

test('a player who is not sure gets no code', async () => {
  mockConfirm.mockResolvedValue(false);
  const panel = open();
  await act(async () => panel.current.requestCloseOtp());
  expect(mockPost).not.toHaveBeenCalled();
});

test('a closed account is left, even when the device cannot forget its session', async () => {
  logout.mockRejectedValue(new Error('storage'));
  mockPost.mockResolvedValue({ data: { closed: true } });
  const panel = open();
  await act(async () => panel.current.submit());
  expect(resetStackTo).toHaveBeenCalledWith('Login');
});
