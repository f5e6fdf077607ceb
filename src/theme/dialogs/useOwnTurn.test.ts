import { act, renderHook } from '@testing-library/react-native';
import { useIsOpenDialog } from './openDialogs';
import { useOwnTurn } from './useOwnTurn';

function useNews(isWanted: boolean): boolean {
  const isShown = useOwnTurn(isWanted);
  useIsOpenDialog(`news ${isWanted}`, isShown);
  return isShown;
}

test('what comes at the same moment waits for the open dialog, and then for each other, with a rest between', () => {
  jest.useFakeTimers();
  const payment = renderHook(() => useIsOpenDialog('payment', true));
  const evening = renderHook(
    ({ notice, celebration }: { notice: boolean; celebration: boolean }) => [
      useNews(notice),
      useNews(celebration),
    ],
    {
      initialProps: { notice: true, celebration: true },
    },
  );
  const shownAfter = (ms: number) => {
    act(() => jest.advanceTimersByTime(ms));
    return evening.result.current;
  };
  expect(shownAfter(600)).toEqual([false, false]);
  payment.unmount();
  expect(shownAfter(599)).toEqual([false, false]);
  expect(shownAfter(1)).toEqual([true, false]);
  evening.rerender({ notice: false, celebration: true });
  expect(shownAfter(599)).toEqual([false, false]);
  expect(shownAfter(1)).toEqual([false, true]);
  evening.rerender({ notice: true, celebration: true });
  expect(shownAfter(600)).toEqual([false, true]);
});
