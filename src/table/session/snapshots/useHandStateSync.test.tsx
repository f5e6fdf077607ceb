/*
 * Renders the hook inside a real table provider and watches a fake `fullSync` for requests. Table
 * memory and state are set by hand to a deal of six tiles that is still being revealed.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { GameTableProvider } from '../GameTableProvider';
import type { GameTableFullSync } from './gameTableFullSync';
import { useHandStateSync } from './useHandStateSync';

test('a dealt hand that stays short is asked for once, after it was shown', () => {
  const table = tableOnTurn([[1, 1]]);
  const request = jest.fn();
  table.link.fullSync = { request } as Partial<GameTableFullSync> as GameTableFullSync;
  table.snapshots.ownHandCount = 6;
  table.state.setState({ dealTileCount: 6 });
  const { rerender } = renderHook(
    ({ tileCount }: { tileCount: number }) =>
      useHandStateSync(useGameStore.getState().currentGame!, tileCount),
    {
      initialProps: { tileCount: 4 },
      wrapper: ({ children }: { children: ReactNode }) => (
        <GameTableProvider table={table}>{children}</GameTableProvider>
      ),
    },
  );
  expect(request).not.toHaveBeenCalled();
  // A `dealTileCount` of 0 ends the reveal, which runs the effect again with 4 of 6 tiles drawn.
  act(() => table.state.setState({ dealTileCount: 0 }));
  expect(request).toHaveBeenCalledWith('hand_render');
  // Five of six is still short, but the request just made is too recent for another.
  rerender({ tileCount: 5 });
  expect(request).toHaveBeenCalledTimes(1);
});
