import { act, renderHook } from '@testing-library/react-native';
import { useReconnectWatchdog } from './useReconnectWatchdog';

afterEach(() => jest.useRealTimers());

test('tells of a reconnection that lasts 15 s without a break', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(useReconnectWatchdog, { initialProps: true });
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  pass(14_999);
  rerender(false);
  rerender(true);
  pass(14_999);
  expect(result.current).toBe(false);
  pass(1);
  expect(result.current).toBe(true);
  rerender(false);
  expect(result.current).toBe(false);
  rerender(true);
  expect(result.current).toBe(false);
});
