import { act, renderHook } from '@testing-library/react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { usePhoneChange } from './usePhoneChange';

jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));
const mockPost = api.post as jest.Mock;
const openPanel = jest.fn();
const refreshUser = jest.fn(async () => true);

const open = () => renderHook(() => usePhoneChange({ requests: useSingleRequest(), openPanel })).result;
type Panel = ReturnType<typeof open>;
type Typed = Partial<Panel['current']['change']['values']>;

const typeAll = (panel: Panel, typed: Typed) => act(() => panel.current.change.fill(() => typed));

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset().mockResolvedValue({ data: {} });
  useAuthStore.setState({ refreshUser });
});

test.each<[Typed, object]>([
  [{ newPhone: '+55 (11) 98888-7777' }, { newPhone: '+5511988887777' }],
  [
    { newPhone: '11988887777', pin: '12345', currentPhoneCode: '12345', emailCode: '12345' },
    { newPhone: '+5511988887777' },
  ],
  [
    { newPhone: '11988887777', pin: '123456', currentPhoneCode: '12 456', emailCode: '654321' },
    { newPhone: '+5511988887777', pin: '123456', currentOtp: '12456', emailOtp: '654321' },
  ],
])('of %j it sends %j', async (typed, body) => {
  const panel = open();
  typeAll(panel, typed);
  await act(async () => panel.current.change.submit());
  expect(mockPost.mock.calls).toEqual([['/auth/phone/change/start', body]]);
});

test('a code that is refused changes nothing; the right one ends the change and forgets what was typed', async () => {
  const panel = open();
  typeAll(panel, { newPhone: '11988887777', pin: '123456' });
  await act(async () => panel.current.change.submit());
  act(() => panel.current.confirmation.field('newPhoneCode').onChangeText('111111'));
  mockPost.mockRejectedValueOnce(new Error('Código incorreto.'));
  await act(async () => panel.current.confirmation.submit());
  expect(panel.current).toMatchObject({
    awaitsNewPhoneCode: true,
    confirmation: { values: { newPhoneCode: '111111' } },
  });
  expect(openPanel).not.toHaveBeenCalled();

  await act(async () => panel.current.confirmation.submit());
  expect(panel.current.awaitsNewPhoneCode).toBe(false);
  const { change, confirmation } = panel.current;
  expect(Object.values({ ...change.values, ...confirmation.values }).join('')).toBe('');
  expect(refreshUser).toHaveBeenCalled();
  expect(openPanel).toHaveBeenCalledWith('hub');
});

test('one code by e-mail for two taps, and the next one after half a minute', async () => {
  const panel = open();
  const { requestPhoneEmailOtp } = panel.current;
  await act(async () => void (await Promise.all([requestPhoneEmailOtp(), requestPhoneEmailOtp()])));
  jest.advanceTimersByTime(29_999);
  await act(async () => panel.current.requestPhoneEmailOtp());
  expect(mockPost).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1);
  await act(async () => panel.current.requestPhoneEmailOtp());
  expect(mockPost).toHaveBeenCalledTimes(2);
});
