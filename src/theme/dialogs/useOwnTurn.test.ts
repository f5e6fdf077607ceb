import { renderHook } from '@testing-library/react-native';
import { useIsOpenDialog } from './openDialogs';
import { useOwnTurn } from './useOwnTurn';

test('what comes at the same moment waits for the open dialog, and then for each other', () => {
  const payment = renderHook(() => useIsOpenDialog('payment', true));
  const evening = renderHook(
    ({ notice, celebration }: { notice: boolean; celebration: boolean }) => [
      useOwnTurn(notice),
      useOwnTurn(celebration),
    ],
    {
      initialProps: { notice: true, celebration: true },
    },
  );
  expect(evening.result.current).toEqual([false, false]);
  payment.unmount();
  expect(evening.result.current).toEqual([true, false]);
  evening.rerender({ notice: false, celebration: true });
  expect(evening.result.current).toEqual([false, true]);
  evening.rerender({ notice: true, celebration: true });
  expect(evening.result.current).toEqual([false, true]);
});
