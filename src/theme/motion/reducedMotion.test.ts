import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo, type EmitterSubscription } from 'react-native';
import { useReducedMotion } from './reducedMotion';

const query = jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled');
const subscribe = jest.spyOn(AccessibilityInfo, 'addEventListener');

test('follows the setting of the phone from its first answer until the view goes', async () => {
  const remove = jest.fn();
  query.mockResolvedValue(true);
  subscribe.mockReturnValue({ remove } as unknown as EmitterSubscription);

  const { result, unmount } = renderHook(useReducedMotion);
  expect(result.current).toBe(false);
  await waitFor(() => expect(result.current).toBe(true));

  const [, onChange] = subscribe.mock.calls[0] as unknown as [string, (reduced: boolean) => void];
  act(() => onChange(false));
  expect(result.current).toBe(false);

  unmount();
  expect(remove).toHaveBeenCalled();
});

test('a phone that cannot tell lets things move', async () => {
  query.mockRejectedValue(new Error('unavailable'));
  subscribe.mockImplementation(() => {
    throw new Error('unavailable');
  });
  const { result } = renderHook(useReducedMotion);
  await act(async () => undefined);
  expect(result.current).toBe(false);
});
