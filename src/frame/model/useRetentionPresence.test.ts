import { act, renderHook } from '@testing-library/react-native';
import { useRetentionPresence } from './useRetentionPresence';

const mockPost = jest.fn();
jest.mock('../../services/api', () => ({ api: { post: (...args: unknown[]) => mockPost(...args) } }));

let mockAppState = 'active';
let mockChangeAppState = () => {};
jest.mock('../../platform/appState', () => ({
  currentAppState: () => mockAppState,
  subscribeAppState: (listener: () => void) => {
    mockChangeAppState = listener;
    return () => {
      mockChangeAppState = () => {};
    };
  },
}));

const goTo = async (state: string) => {
  mockAppState = state;
  mockChangeAppState();
  await act(async () => {});
};
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const pings = () => mockPost.mock.calls.length;

beforeEach(() => {
  jest.useFakeTimers();
  mockAppState = 'active';
  mockPost.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 200)));
});
afterEach(() => jest.useRealTimers());

test('pings at once, then at most once a minute after a reply', async () => {
  renderHook(() => useRetentionPresence(true));
  expect(mockPost).toHaveBeenCalledWith('/analytics/activity', {});
  await pass(60_000);
  expect(pings()).toBe(1);
  await pass(60_000);
  expect(pings()).toBe(2);
});

test('is silent in the background and speaks up on the way back', async () => {
  renderHook(() => useRetentionPresence(true));
  await pass(1000);
  await goTo('background');
  await pass(300_000);
  expect(pings()).toBe(1);
  await goTo('active');
  expect(pings()).toBe(2);
  await goTo('active');
  expect(pings()).toBe(2);
});

test('tries again on the next occasion after a failure', async () => {
  mockPost.mockRejectedValueOnce(new Error('offline'));
  renderHook(() => useRetentionPresence(true));
  await pass(10);
  await goTo('active');
  expect(pings()).toBe(2);
});

test('ends with the session; the next one begins with a ping', async () => {
  const { rerender } = renderHook(useRetentionPresence, { initialProps: true });
  await pass(1000);
  rerender(false);
  await pass(300_000);
  await goTo('active');
  expect(pings()).toBe(1);
  rerender(true);
  expect(pings()).toBe(2);
});
