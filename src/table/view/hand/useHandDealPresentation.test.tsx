import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { GameTableProvider } from '../../session/GameTableProvider';
import { useHandDealPresentation } from './useHandDealPresentation';

/** Six tiles, 65 ms apart, the last one 250 ms on its way, and some slack. */
const DEAL_MS = 5 * 65 + 250 + 120;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function showHand() {
  const table = tableOnTurn([]);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <GameTableProvider table={table}>{children}</GameTableProvider>
  );
  const show = () => renderHook(useHandDealPresentation, { wrapper });
  return { deal: (tiles: number) => act(() => table.state.setState({ dealTileCount: tiles })), show };
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('each deal has its time, and an end', () => {
  const { deal, show } = showHand();
  const { result } = show();
  expect(result.current).toBe(false);
  for (let round = 0; round < 2; round++) {
    deal(6);
    pass(DEAL_MS - 1);
    expect(result.current).toBe(true);
    pass(1);
    expect(result.current).toBe(false);
  }
});

test('a hand that was dealt is not dealt again when the phone is turned', () => {
  const { deal, show } = showHand();
  const upright = show();
  deal(6);
  pass(DEAL_MS);
  upright.unmount();
  expect(show().result.current).toBe(false);
});
